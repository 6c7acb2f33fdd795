/*
 * Builds two popups: the player's profile with its list of avatars, and the form for a new name.
 * Each function makes its screen object first, then lets the refs fill that object's fields while
 * the markup is built, and sends clicks to its methods. Texts that depend on the player, such as
 * the level or the label of the use button, are left out here and set by the screens.
 */
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { PlayerHeader } from '../../account/profile/PlayerHeader'
import { part } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { Bar, InputField, Inset, Popup, PrimaryButton, Row, SoundButton, Text } from '../../ui'
import { ModityNickNameUI } from './ModityNickNameUI'
import { HeaderListItem, PlayerInfoHeaderScrollListView } from './PlayerInfoHeaderScrollListView'
import { PlayerInfoUI } from './PlayerInfoUI'

const COLUMNS = 4
const CELL = 136
/**
 * 4 columns of 136 make a width of 544; the inset around it adds 20 to the width and 12 to the
 * height as a border.
 */
const LIST = { w: COLUMNS * CELL, h: 430 }

export function PlayerInfo() {
  const screen = new PlayerInfoUI()
  // Assigned before the markup, because the scroll view below takes the list from the screen as
  // its part.
  screen.headerList = part(PlayerInfoHeaderScrollListView, {
    type: ListViewAlignmentType.Grid_Horizontal, horizontalNumber: COLUMNS, width: CELL, height: CELL, paddingTop: 8, paddingBottom: 8, itemPrefab: Avatar,
  })
  // The large avatar gets a click handler that does nothing, so a tap on it changes no choice. The
  // name is a button as a whole, with the pen only as a picture on it.
  return (
    <Popup name="PlayerInfoUI" screen={screen} title="玩家信息" w={640} h={960}>
      <PlayerHeader x={-200} y={326} scale={1.35} ref={(item) => (screen.headerItem = item)} onClick={() => {}} />
      <SoundButton name="btn_name" x={90} y={362} w={360} h={66} onClick={() => screen.onClickModityNickName()} parts={[part(Sprite, { frame: 'ui/input' })]}>
        <Text look="heading" x={-22} w={280} h={50} shrink ref={(label) => (screen.nickNameLabel = label)} />
        <Sprite frame="icon/pen" x={146} w={42} h={42} />
      </SoundButton>
      <Sprite frame="ui/star" x={-62} y={292} w={70} h={70}>
        <Text look="label" ref={(label) => (screen.levelLabel = label)} y={-2} w={50} h={34} shrink />
      </Sprite>
      <Bar x={116} y={292} w={290} h={34} color="blue" ref={(bar) => (screen.expProgressBar = bar)} />
      <Text look="heading" text="头像" y={206} />
      <Inset y={-40} w={LIST.w + 20} h={LIST.h + 12}>
        <ScrollView {...LIST} parts={[screen.headerList]}>
          <node anchor={[0.5, 1]} w={LIST.w} />
        </ScrollView>
      </Inset>
      <PrimaryButton name="btn_use" y={-364} w={320} h={104} ref={(button) => (screen.useBtn = button)} labelRef={(label) => (screen.btnLabel = label)} onClick={() => screen.onClickUse()} />
    </Popup>
  )
}

/**
 * One cell of the avatar list. Its header is handed to the HeaderListItem, which the list later
 * finds on the node in order to fill and mark it.
 */
function Avatar() {
  const item = new HeaderListItem()
  return <node parts={[item]}><PlayerHeader ref={(header) => (item.header = header)} /></node>
}

/**
 * The limit of 20 characters belongs to the input field alone. Whether a name is really short
 * enough is decided on the click, by the rules in ModityNickNameUI.
 */
export function ModityNickName() {
  const screen = new ModityNickNameUI()
  return (
    <Popup name="ModityNickNameUI" screen={screen} title="修改昵称" w={580} h={440} y={140}>
      <InputField placeholder="请输入您的新昵称" maxLength={20} y={70} w={460} h={84} ref={(box) => (screen.nickNameEditBox = box)} />
      <Row y={-24} gap={8} h={50}>
        <Sprite frame={ItemGlobal.GetItemIcon(ItemTypeId.DIAMOND) ?? ''} w={46} h={46} />
        <Text look="heading" ref={(label) => (screen.costLabel = label)} />
      </Row>
      <PrimaryButton name="btn_rename" mustBeSeen text="修 改" y={-128} w={280} h={96} onClick={() => screen.onClickModity()} />
    </Popup>
  )
}
