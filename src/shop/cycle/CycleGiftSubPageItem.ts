/*
 * Dresses one gift panel by its place in the list, which picks title, sign and background, and
 * passes the page's goods on to the inner list.
 */
import type { Label, Sprite } from '../../engine/visuals'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import type { ListView } from '../../framework/lists/ListView'
import type { CycleGiftPage, CycleGood } from '../CycleGfitData'

/** By the place of the page. */
const looks = [
  { title: '每日礼包', sign: 'shop/day', ground: 'shop/panel_green' },
  { title: '每周礼包', sign: 'shop/week', ground: 'shop/panel_blue' },
  { title: '每月礼包', sign: 'shop/month', ground: 'shop/panel_purple' },
]

/** The gifts of a day, a week or a month. */
export class CycleGiftSubPageItem extends CustomLayoutItem<CycleGiftPage> {
  titelTxt!: Label
  sign!: Sprite
  ground!: Sprite
  listView!: ListView<CycleGood>

  override initView({ goodsList }: CycleGiftPage): void {
    // Only three places have a look; at a fourth the destructuring would throw.
    const { title, sign, ground } = looks[this.index]
    // One character to a line, so the title runs downwards.
    this.titelTxt.text = [...title].join('\n')
    this.sign.frame = sign
    this.ground.frame = ground
    this.listView.setDataList(goodsList)
  }
}
