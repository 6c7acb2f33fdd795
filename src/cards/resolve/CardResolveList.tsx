import { QualityStaticConfig } from '../../../common/inventory/CardConst'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { CardNotification } from '../../inventory/CardNotification'
import { Inset, Popup, PrimaryButton, Row, SecondaryButton, SoundButton } from '../../ui'
import { CardPicks } from '../picks/CardPicks'
import { CardResolveListUI } from './CardResolveListUI'

export function CardResolveList() {
  const screen = new CardResolveListUI()
  screen.btnQualitySpriteFrameList = ['ui/check_off', 'ui/check_on']
  return (
    <Popup name="CardResolveListUI" screen={screen} title="分 解" w={680} h={1180}>
      <Row name="qualities" y={476} gap={18}>
        {screen._qualityList.map((quality, button) => (
          <SoundButton name={`quality${button}`} w={190} h={88} onClick={() => screen.onClickQuality(button)} parts={[part(Sprite, { frame: 'ui/card' })]}>
            <Sprite name="picked" frame="ui/picked" w={190} h={88} ref={(frame) => screen.pickedFrames.push(frame.node)} />
            <Sprite name="check" frame="ui/check_off" x={-56} w={48} h={48} ref={(check) => screen.btnQualitySpriteList.push(check)} />
            <Sprite name="badge" frame={QualityStaticConfig[quality].qualityDescImgPath} x={28} scale={1.1} />
          </SoundButton>
        ))}
      </Row>
      <Inset name="cards" y={-4} w={632} h={840}>
        <CardPicks
          h={820}
          onPick={(index) => AppFacade.ins.sendNotification(CardNotification.ON_CLICK_RESOLVE_CAED_ITEM, index)}
          ref={(list) => (screen.roleScrollListView = list)}
        />
      </Inset>
      <Row y={-500} gap={48}>
        <SecondaryButton name="btn_cancel" text="取 消" w={270} h={104} onClick={() => screen.onClickClose()} />
        <PrimaryButton name="btn_sure" text="选好了" w={270} h={104} onClick={() => screen.onClickOk()} />
      </Row>
    </Popup>
  )
}
