import { Component } from '../../engine/Component'

/** On the root node of every item of a list: gets the row's data and shows it. */
export class RowItem<Row = unknown> extends Component {
  index = 0
  protected _data!: Row

  updateData(row: Row, index: number): void {
    this.index = index
    this._data = row
    this.initView(row)
  }

  /** Shows the row. */
  initView(_row: Row): void {}
}
