import { Popup, PrimaryButton, Row, Text } from '../../ui'
import { CardResetUI } from './CardResetUI'
import { ReturnedItems } from './ReturnedItems'

export function CardReset() {
  const screen = new CardResetUI()
  return (
    <Popup name="CardResetUI" screen={screen} title="重 置" w={620} h={620}>
      <Text name="cost" look="heading" y={190} ref={(label) => (screen.costText = label)} />
      <Row name="card" y={138} gap={6}>
        <Text name="cardName" look="gold" ref={(label) => (screen.cardNameText = label)} />
        <Text look="heading" text="的等级" />
      </Row>
      <Text look="reading" text="重置后角色等级返回1级并返还升级消耗的以下资源" y={74} />
      <ReturnedItems y={-50} ref={(list) => (screen.awardList = list)} />
      <PrimaryButton name="btn_sure" mustBeSeen text="重 置" y={-212} w={320} h={104} onClick={() => screen.onClickReset()} />
    </Popup>
  )
}
