/*
 * Puts a list row's `txt` into its label.
 */
import type { Label } from '../../engine/visuals'
import { ListViewItem } from './ListViewItem'

/** A row of one text. */
export class LabelListItem extends ListViewItem<{ txt?: string } | null | undefined> {
  descLbl!: Label

  override initView(row?: { txt?: string } | null): void {
    // Items are reused for other rows, so a missing text must clear the old one.
    this.descLbl.text = row?.txt ?? ''
  }
}
