/*
 * Builds the popup for one codex card and connects it to a CardBooksItemInfoUI. Title, award icon
 * and award number start empty, since the screen fills them in when it is shown. CardDetails is
 * given the view that leaves out the gains of a further level.
 */
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { Popup, RedDot, SoundButton, Text } from '../../ui'
import { CardDetails, facePlace } from '../details/CardDetails'
import { SkillTips } from '../details/SkillTips'
import { cardPlace } from '../info/cardPlace'
import { CardBooksItemDetailsView } from './CardBooksItemDetailsView'
import { CardBooksItemInfoUI } from './CardBooksItemInfoUI'

/**
 * The offsets move the details so that their point facePlace falls on cardPlace, then 40 lower.
 */
export function CardBooksItemInfo() {
  const screen = new CardBooksItemInfoUI()
  return (
    <Popup name="CardBooksItemInfoUI" screen={screen} title="" titleRef={(label) => (screen.nameTxt = label)} w={680} h={1020}>
      <CardDetails view={new CardBooksItemDetailsView()} x={cardPlace.x - facePlace.x} y={cardPlace.y - facePlace.y - 40} ref={(details) => (screen.cardDetailsView = details)} />
      <SoundButton name="btn_award" y={-408} w={220} h={120} onClick={() => screen.onClickGetAward()} ref={(button) => (screen.btnGetAward = button.node)} parts={[part(Sprite, { frame: 'ui/card' })]}>
        <Sprite name="icon" frame="" x={-54} w={76} h={76} ref={(icon) => (screen.awardItemIcon = icon)} />
        <Text name="award" look="gold" x={42} w={110} h={50} shrink ref={(label) => (screen.awardItemNum = label)} />
        <RedDot x={100} y={50} ref={(dot) => (screen.awardRedPoint = dot)} />
      </SoundButton>
      <SkillTips ref={(tips) => (screen.skillTips = tips)} />
    </Popup>
  )
}
