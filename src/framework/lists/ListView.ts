import { instantiate } from '../../engine/assets'
import { Node, type Point } from '../../engine/Node'
import { ListViewItem } from './ListViewItem'
import { RowList } from './RowList'

export const ListViewAlignmentType = {
  /** Every item stays where it is. */
  None: 0,
  Horizontal: 1,
  Vertical: 2,
  /** Rows of `horizontalNumber` cells, one below the other. */
  Grid_Horizontal: 3,
  /** Columns of `verticalNumber` cells, side by side. */
  Grid_Vertical: 4,
  /** The first row stands at the bottom. */
  Vertical_Bottom_To_Top: 5,
} as const
export type ListViewAlignmentType = (typeof ListViewAlignmentType)[keyof typeof ListViewAlignmentType]

/**
 * Places its items itself, and gives its root node the size of the list. Like parts of all items are drawn one after another:
 * the list moves the children of every item into layers that all items share. So an item's root node must have no looks of its
 * own, and its `ListViewItem` keeps its parts in fields: it does not find them below its node.
 * An empty row is a gap: it has a place and nothing in it.
 */
export class ListView<Row = unknown> extends RowList<Row> {
  type: ListViewAlignmentType = ListViewAlignmentType.None
  horizontalNumber = 0
  verticalNumber = 0
  /** Size of a cell. */
  width = 0
  height = 0
  paddingLeft = 0
  paddingRight = 0
  paddingTop = 0
  paddingBottom = 0
  spacingX = 0
  spacingY = 0
  /** The layers, by the place of a child in its item. */
  protected readonly _showList: Node[] = []

  // Rows

  override setDataList(rows: readonly Row[]): void {
    super.setDataList(rows)
    this.calcContentNodeSize()
  }

  clear(): void {
    this._itemList.forEach((item) => this.hideItemNode(item))
  }

  override updateList(): void {
    this.bindItems(this._dataList.length)
  }

  /** Shows the first `count` rows and hides the items of all others. */
  protected bindItems(count: number): void {
    for (let index = 0; index < Math.max(count, this._itemList.length); index++) {
      const row = index < count ? this._dataList[index] : undefined
      const item = this._itemList[index]
      if (row) this.bindItem(item, row, index)
      else if (item) this.hideItemNode(item)
    }
  }

  private bindItem(known: Node | undefined, row: Row, index: number): void {
    if (known) {
      this.updateItemPosition(known, index)
      this.showItemNode(known)
    }
    const item = known ?? this.addItem(index)
    this._itemList[index] = item
    this.updateItemData(item, row, index)
  }

  // Items

  addItem(index: number): Node {
    const item = instantiate(this.itemPrefab)
    const view = itemOf(item)
    if (view) view._bakChildren = [...item.children]
    this.rootNode.addChild(item)
    this.addToShowList(index, item)
    return item
  }

  /** Places a new item and moves its children into the layers, where they stay at their place on the screen. */
  addToShowList(index: number, item: Node): void {
    const { x, y } = this.getItemPosition(index, item)
    item.setPosition(x, y)
    const view = itemOf(item)
    if (!view) return
    view._bakLayers = view._bakChildren.map((child, place) => {
      const layer = this.layerAt(place)
      layer.addChild(child)
      child.setPosition(x + child.x, y + child.y)
      return layer
    })
  }

  private layerAt(place: number): Node {
    const known = this._showList[place]
    if (known) return known
    const layer = new Node(`Attr_${place}`)
    this._showList[place] = layer
    this.rootNode.addChild(layer)
    return layer
  }

  updateItemPosition(item: Node, index: number): void {
    const { x, y } = this.getItemPosition(index, item)
    const dx = x - item.x
    const dy = y - item.y
    if (dx === 0 && dy === 0) return
    item.setPosition(x, y)
    for (const child of itemOf(item)?._bakChildren ?? []) child.setPosition(child.x + dx, child.y + dy)
  }

  showItemNode(item: Node): void {
    setShown(item, true)
  }

  hideItemNode(item: Node): void {
    setShown(item, false)
  }

  // Places, as centres of cells relative to the root's anchor

  getItemPosition(index: number, item?: Node): Point {
    switch (this.type) {
      case ListViewAlignmentType.Horizontal: return this.getHorizontalItemPosition(index)
      case ListViewAlignmentType.Vertical: return this.getVerticalItemPosition(index)
      case ListViewAlignmentType.Vertical_Bottom_To_Top: return this.getVerticalBottomToTopItemPosition(index)
      case ListViewAlignmentType.Grid_Horizontal: return this.getHorizontalGridItemPosition(index)
      case ListViewAlignmentType.Grid_Vertical: return this.getVerticalGridItemPosition(index)
      default: return { x: item?.x ?? 0, y: item?.y ?? 0 }
    }
  }

  getHorizontalItemPosition(index: number): Point {
    return { x: this.columnCentre(index) - this.rootNode.anchorX * this.getHorizontalTotalWidth(), y: 0 }
  }

  getVerticalItemPosition(index: number): Point {
    return { x: 0, y: (1 - this.rootNode.anchorY) * this.getVerticalTotalHeight() - this.rowCentre(index) }
  }

  getVerticalBottomToTopItemPosition(index: number): Point {
    return { x: 0, y: this.rowCentre(index) - this.rootNode.anchorY * this.getVerticalTotalHeight() }
  }

  getHorizontalGridItemPosition(index: number): Point {
    const { anchorX, anchorY } = this.rootNode
    return {
      x: this.columnCentre(index % this.horizontalNumber) - anchorX * this.getGridHorizontalTotalWidth(),
      y: (1 - anchorY) * this.getGridHorizontalTotalHeight() - this.rowCentre(Math.floor(index / this.horizontalNumber)),
    }
  }

  getVerticalGridItemPosition(index: number): Point {
    const { anchorX, anchorY } = this.rootNode
    return {
      x: this.columnCentre(Math.floor(index / this.verticalNumber)) - anchorX * this.getGridVerticalTotalWidth(),
      y: (1 - anchorY) * this.getGridVerticalTotalHeight() - this.rowCentre(index % this.verticalNumber),
    }
  }

  /** From the left edge of the list. */
  private columnCentre(column: number): number {
    return this.paddingLeft + column * (this.width + this.spacingX) + this.width / 2
  }

  /** From the edge at which the list begins, its top or its bottom. */
  private rowCentre(row: number): number {
    return this.paddingTop + row * (this.height + this.spacingY) + this.height / 2
  }

  // Sizes

  calcContentNodeSize(): void {
    const { rootNode: root, type } = this
    if (type === ListViewAlignmentType.Horizontal) {
      root.setSize(this.getHorizontalTotalWidth(), this.height + this.paddingTop + this.paddingBottom)
    } else if (type === ListViewAlignmentType.Vertical) {
      root.setSize(this.width + this.paddingLeft + this.paddingRight, this.getVerticalTotalHeight())
    } else if (type === ListViewAlignmentType.Grid_Horizontal) {
      root.setSize(this.getGridHorizontalTotalWidth(), this.getGridHorizontalTotalHeight())
    } else if (type === ListViewAlignmentType.Grid_Vertical) {
      root.setSize(this.getGridVerticalTotalWidth(), this.getGridVerticalTotalHeight())
    }
  }

  getHorizontalTotalWidth(): number {
    return this.widthOf(this._dataList.length)
  }

  getVerticalTotalHeight(): number {
    return this.heightOf(this._dataList.length)
  }

  getGridHorizontalTotalWidth(): number {
    return this.widthOf(this.horizontalNumber)
  }

  getGridHorizontalTotalHeight(): number {
    return this.heightOf(Math.ceil(this._dataList.length / this.horizontalNumber))
  }

  getGridVerticalTotalWidth(): number {
    return this.widthOf(Math.ceil(this._dataList.length / this.verticalNumber))
  }

  getGridVerticalTotalHeight(): number {
    return this.heightOf(this.verticalNumber)
  }

  private widthOf(columns: number): number {
    return lengthOf(columns, this.width, this.spacingX) + this.paddingLeft + this.paddingRight
  }

  private heightOf(rows: number): number {
    return lengthOf(rows, this.height, this.spacingY) + this.paddingTop + this.paddingBottom
  }
}

/** So many cells with the gaps between them. */
function lengthOf(count: number, size: number, spacing: number): number {
  return count > 0 ? count * size + (count - 1) * spacing : 0
}

export function itemOf(node: Node): ListViewItem | null {
  return node.get(ListViewItem)
}

function setShown(item: Node, isShown: boolean): void {
  for (const child of itemOf(item)?._bakChildren ?? []) child.active = isShown
  item.active = isShown
}
