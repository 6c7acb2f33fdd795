import type { Node, Point } from '../../engine/Node'
import { ScrollView } from '../../engine/ScrollView'
import { itemOf, ListView, ListViewAlignmentType } from './ListView'

const { Horizontal, Vertical, Grid_Horizontal, Grid_Vertical, Vertical_Bottom_To_Top } = ListViewAlignmentType

/**
 * A list inside a scroll view that makes just enough items to fill the view: an item that has left it on one side comes
 * back on the other with another row. The content's anchor is the side at which the list begins.
 */
export class ScrollListView<Row = unknown> extends ListView<Row> {
  protected _scrollWidth = 0
  protected _scrollHeight = 0
  /** How many items there are at most. */
  protected _initItemNum = 0
  /** How far an item goes beyond the view before it is used again. */
  protected _tempSize = 20
  protected _lastX = 0
  protected _lastY = 0
  protected _originContentPos: Point = { x: 0, y: 0 }
  private ownScrollView: ScrollView | null = null

  /** The one beside this component when none is set. */
  get scrollView(): ScrollView {
    return this.ownScrollView ?? this.node.get(ScrollView)!
  }

  set scrollView(scrollView: ScrollView) {
    this.ownScrollView = scrollView
  }

  override onLoad(): void {
    const { scrollView } = this
    // It puts the content into its first place.
    scrollView.load()
    this.rootNode = scrollView.content
    this.getScrollInfo()
    this.calcInitItemNumber()
    this._originContentPos = { x: this.rootNode.x, y: this.rootNode.y }
    this._lastX = this.rootNode.x
    this._lastY = this.rootNode.y
    scrollView.scrolled.listen(() => this.onScrolling())
    scrollView.resized.listen(() => this.fitSize())
  }

  /** In a larger view more rows are seen; a smaller one keeps its items for later. */
  private fitSize(): void {
    const { rootNode: { anchorX, anchorY }, _scrollWidth: width, _scrollHeight: height, _initItemNum: count } = this
    this.getScrollInfo()
    this._originContentPos.x += (anchorX - 0.5) * (this._scrollWidth - width)
    this._originContentPos.y += (anchorY - 0.5) * (this._scrollHeight - height)
    this.calcInitItemNumber()
    this._initItemNum = Math.max(this._initItemNum, count)
    this.updateList()
    this.updateItemListByOffset(this.scrollView.offset)
  }

  /** The view has got another size; the list goes back to its start. */
  resetSize(): void {
    this.getScrollInfo()
    this.calcInitItemNumber()
    this.scrollView.scrollToFraction(0, 0)
    this._lastX = this.rootNode.x
    this._lastY = this.rootNode.y
  }

  getScrollInfo(): void {
    const { width, height } = this.scrollView.node
    this._scrollWidth = width
    this._scrollHeight = height
  }

  calcInitItemNumber(): void {
    const { type, width, height } = this
    this._initItemNum = 5
    if (type === ListViewAlignmentType.None) return
    const isHorizontal = type === Horizontal || type === Grid_Vertical
    const cell = isHorizontal ? width : height
    const isGrid = type === Grid_Horizontal || type === Grid_Vertical
    this._tempSize = (isGrid ? Math.max(width, height) : cell) / 2
    const view = isHorizontal ? this._scrollWidth : this._scrollHeight
    this._initItemNum = this.cellsPerLine * (Math.ceil((view + 2 * this._tempSize) / cell) + 1)
  }

  /** Rows that stand beside each other across the way in which the list scrolls. */
  private get cellsPerLine(): number {
    if (this.type === Grid_Horizontal) return this.horizontalNumber
    return this.type === Grid_Vertical ? this.verticalNumber : 1
  }

  // Rows

  /** Shows the first rows; the content stays where it is. */
  override setDataList(rows: readonly Row[]): void {
    this._dataList = rows
    this.calcContentNodeSize()
    super.setDataList(rows)
  }

  /** Shows other rows without moving the list, unless it has become too short for its place. One that rolls goes on. */
  updateShowItem(rows: readonly Row[]): void {
    this.setDataList(rows)
    const { scrollView } = this
    scrollView.comeBack()
    this.updateItemListByOffset(scrollView.offset)
  }

  /** Shows changed data in the rows that are in view. */
  updateDataList(rows: readonly Row[]): void {
    this._dataList = rows
    this.calcContentNodeSize()
    this._itemList.forEach((item) => {
      const index = itemOf(item)?.index ?? -1
      const row = rows[index]
      if (row) this.updateItemData(item, row, index)
      else this.hideItemNode(item)
    })
  }

  override updateList(): void {
    this.bindItems(Math.min(this._dataList.length, this._initItemNum))
  }

  /** Only the length along which the list scrolls. */
  override calcContentNodeSize(): void {
    const { rootNode: root, type } = this
    if (type === Horizontal) root.width = this.getHorizontalTotalWidth()
    else if (type === Grid_Vertical) root.width = this.getGridVerticalTotalWidth()
    else if (type === Grid_Horizontal) root.height = this.getGridHorizontalTotalHeight()
    else if (type !== ListViewAlignmentType.None) root.height = this.getVerticalTotalHeight()
  }

  // The rows in view

  /** Shows the rows that belong to an offset of the scroll view. */
  updateItemListByOffset(offset: Point): void {
    this.updateItemListByIndex(Math.max(0, this.firstRowAt(offset)))
  }

  protected firstRowAt({ x, y }: Point): number {
    const lineWidth = this.width + this.spacingX
    const lineHeight = this.height + this.spacingY
    switch (this.type) {
      case Horizontal:
      case Grid_Vertical: return Math.floor((x - this.paddingLeft) / lineWidth) * this.cellsPerLine
      case Vertical:
      case Grid_Horizontal: return Math.floor((y - this.paddingTop) / lineHeight) * this.cellsPerLine
      case Vertical_Bottom_To_Top:
        return Math.floor((this.getVerticalTotalHeight() - y - this._scrollHeight - this.paddingTop) / lineHeight)
      default: return 0
    }
  }

  /** Shows the rows from `start` on, or the last ones when there are too few. */
  updateItemListByIndex(start: number): void {
    const rows = this._dataList
    const items = this._itemList
    const isAtEnd = start + items.length >= rows.length
    const first = Math.max(0, isAtEnd ? rows.length - items.length : start - (start % this.cellsPerLine))
    items.forEach((item, place) => {
      if (rows[first + place]) this.scrollItemToIndex(item, first + place)
      else this.hideItemNode(item)
    })
  }

  scrollItemToIndex(item: Node, index: number): void {
    this.updateItemPosition(item, index)
    this.updateItemData(item, this._dataList[index], index)
  }

  // Moving to a row

  /** Brings a row to the start of the view, at once or over some seconds. */
  scrollToIndex(index: number, time = 0): void {
    const offset = this.offsetOf(index)
    this.scrollView.scrollTo(offset.x, offset.y, time)
    if (!time) this.updateItemListByOffset(offset)
  }

  private offsetOf(index: number): Point {
    const { x, y } = this.getItemPosition(index)
    const { width, height, anchorX, anchorY } = this.rootNode
    const top = (1 - anchorY) * height - y
    switch (this.type) {
      case Horizontal:
      case Grid_Vertical: return { x: x - this.width / 2 + anchorX * width, y: height / 2 }
      case Vertical:
      case Grid_Horizontal: return { x: width / 2, y: top - this.height / 2 }
      case Vertical_Bottom_To_Top: return { x: width / 2, y: top + this.height / 2 - this._scrollHeight }
      default: return { x: 0, y: 0 }
    }
  }

  /** Puts the content at once where a row stands at the start of the view, and leaves it there. */
  setToIndex(index: number): void {
    this.scrollView.stop()
    const offset = this.offsetOf(index)
    const { width, height, anchorX, anchorY } = this.rootNode
    let { x, y } = this._originContentPos
    if (this.type === Horizontal || this.type === Grid_Vertical) {
      x = anchorX * width - this._scrollWidth / 2 - offset.x
      // The content's end stays outside the view, or at its edge.
      x += Math.max(0, this._scrollWidth / 2 - (x + (1 - anchorX) * width))
    } else if (this.type === Vertical_Bottom_To_Top) {
      y += offset.y + this._scrollHeight - height
      y += Math.max(0, this._scrollHeight / 2 - (y + (1 - anchorY) * height))
    } else if (this.type !== ListViewAlignmentType.None) {
      y += offset.y
    }
    this.rootNode.setPosition(x, y)
    this.updateItemListByOffset(offset)
  }

  // Scrolling

  onScrolling(): void {
    if (this.scrollView.horizontal) this.onScrollingHorizontalHandler()
    else if (!this.scrollView.vertical) return
    else if (this.type === Vertical_Bottom_To_Top) this.onScrollingVerticalBottomToTopHandler()
    else this.onScrollingVerticalHandler()
  }

  onScrollingHorizontalHandler(): void {
    const { x } = this.rootNode
    const edge = this._scrollWidth / 2 + this.width / 2 + this._tempSize
    if (x < this._lastX) this.recycle((item) => item.x + x < -edge, 1)
    else if (x > this._lastX) this.recycle((item) => item.x + x > edge, -1)
    this._lastX = x
  }

  onScrollingVerticalHandler(): void {
    const { y } = this.rootNode
    const edge = this.verticalEdge()
    if (y < this._lastY) this.recycle((item) => item.y + y < -edge, -1)
    else if (y > this._lastY) this.recycle((item) => item.y + y > edge, 1)
    this._lastY = y
  }

  onScrollingVerticalBottomToTopHandler(): void {
    const { y } = this.rootNode
    const edge = this.verticalEdge()
    if (y < this._lastY) this.recycle((item) => item.y + y < -edge, 1)
    else if (y > this._lastY) this.recycle((item) => item.y + y > edge, -1)
    this._lastY = y
  }

  /** How far from the middle of the view an item is used again. */
  protected verticalEdge(): number {
    return this._scrollHeight / 2 + this.height / 2 + this._tempSize
  }

  /** Moves the items that have left the view by as many rows as there are items, forwards or backwards. */
  private recycle(hasLeft: (item: Node) => boolean, direction: 1 | -1): void {
    this._itemList.forEach((item) => {
      if (!hasLeft(item)) return
      const index = (itemOf(item)?.index ?? 0) + direction * this._initItemNum
      if (this._dataList[index]) this.scrollItemToIndex(item, index)
    })
  }
}
