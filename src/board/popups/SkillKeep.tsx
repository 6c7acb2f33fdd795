/*
 * Lays out the popup in which a strip of gain icons runs past a window and stops at the one the
 * player keeps. The SkillKeepUI component is made first; the refs then hand it the strip, the text
 * and the button, which its `onShow` and the later animation work with. The strip starts half a
 * window left of the centre, so an icon's x on it counts from the window's left edge.
 */
import { Mask, Sprite } from '../../engine/visuals'
import { GuidePhase } from '../../framework/GuideConst'
import { GuideMark, Inset, Popup, PrimaryButton, Rays, Text } from '../../ui'
import { RoleUpgradePicture } from './OfferFace'
import { SkillKeepListItem } from './SkillKeepListItem'
import { ITEM_WIDTH, MASK_WIDTH, SkillKeepUI } from './SkillKeepUI'

export function SkillKeep() {
  const screen = new SkillKeepUI()
  // Must be set before `onShow`, which instantiates it once for each place on the strip.
  screen.itemPrefab = GainIcon
  return (
    <Popup name="SkillKeepUI" screen={screen} title="技能保留" w={700} h={700} fixed>
      <Text text="留住一项本领，下一场主线战斗开场就能用" y={262} />
      <Inset w={MASK_WIDTH} h={240} y={70} />
      {/* Higher than the strip: the drawn gain hops in it, with its name. */}
      <node name="window" w={MASK_WIDTH} h={300} y={70} parts={[new Mask()]}>
        <node name="strip" x={-MASK_WIDTH / 2} ref={(strip) => (screen.rootNode = strip)} />
      </node>
      <Sprite name="pointer" frame="ui/pointer" y={192} />
      <Text name="effect" rich wrap w={600} y={-110} ref={(label) => (screen.effectTxt = label)} />
      <PrimaryButton name="btn_sure" text="确 定" y={-230} w={260} ref={(button) => (screen.sureBtnNode = button.node)} onClick={() => screen.onClickSure()}>
        <GuideMark phase={GuidePhase.Keep_Skill} step={1} />
      </PrimaryButton>
    </Popup>
  )
}

function GainIcon() {
  // Made inside the function, so that each icon built has an item of its own for the refs below to
  // fill.
  const item = new SkillKeepListItem()
  return (
    <node name="gain" w={ITEM_WIDTH} h={ITEM_WIDTH} parts={[item]}>
      <Rays name="selected" w={220} round={8} ref={(rays) => (item.selectedEffectNode = rays)} />
      <Sprite name="ground" frame="" w={ITEM_WIDTH} h={ITEM_WIDTH} ref={(ground) => (item.qualityGround = ground)}>
        <Sprite name="icon" frame="" y={3} w={76} h={76} ref={(icon) => (item.iconSprite = icon)} />
        <RoleUpgradePicture size={76} y={3} ref={(view) => (item.roleUpIconNode = view)} />
      </Sprite>
      <Text name="name" look="heading" y={-74} ref={(label) => (item.skillNameLabel = label)} />
    </node>
  )
}
