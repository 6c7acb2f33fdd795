import { instantiate } from '../../engine/assets'
import type { Node } from '../../engine/Node'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import type { Mail } from './MailData'

/** Its rows stay whole: each of them has a list of its own. */
export class MailListView extends ScrollListView<{ mailData: Mail }> {
  override addItem(index: number): Node {
    const item = instantiate(this.itemPrefab)
    this.rootNode.addChild(item)
    const { x, y } = this.getItemPosition(index, item)
    item.setPosition(x, y)
    return item
  }
}
