import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Particles, type ParticleLook } from '../../engine/Particles'
import { Sprite } from '../../engine/visuals'
import { DangerButton, Popup, Row, Text } from '../../ui'
import { CardResolveUI } from './CardResolveUI'
import { ReturnedItems } from './ReturnedItems'

const boil: Clip = { name: 'boil', duration: 0.5, wrap: 'loop', tracks: [{ field: 'angle', keys: [[0, -2, 'smooth'], [0.25, 2, 'smooth'], [0.5, -2]] }] }
const bubbles: ParticleLook = {
  frames: ['ui/spark'],
  count: 8,
  time: 1.2,
  endless: true,
  life: [0.7, 1.2],
  angle: [60, 120],
  speed: [60, 130],
  gravity: 0,
  radius: 40,
  size: [26, 8],
  alpha: [1, 0],
  spin: [-90, 90],
}

export function CardResolve() {
  const screen = new CardResolveUI()
  return (
    <Popup name="CardResolveUI" screen={screen} title="分 解" w={620} h={800}>
      <Sprite frame="ui/light" y={240} w={270} h={270} />
      <Sprite name="flask" frame="ui/flask" y={234} w={190} h={190} parts={[part(Animation, { defaultClip: boil, playOnLoad: true })]} />
      <node y={300} parts={[part(Particles, { look: bubbles })]} />
      <Row name="question" y={86} gap={10}>
        <Text name="tips" look="heading" ref={(label) => (screen.tipsStr1 = label)} />
        <Text name="cardName" look="gold" ref={(label) => (screen.cardNameText = label)} />
      </Row>
      <Row name="warning" y={30} gap={0}>
        <Text text="分解后角色消失，" />
        <Text look="bad" text="不可恢复" />
        <Text text="，可获得以下资源" />
      </Row>
      <ReturnedItems y={-100} ref={(list) => (screen.awardList = list)} />
      <DangerButton name="btn_sure" mustBeSeen text="分 解" y={-278} w={320} h={108} onClick={() => screen.onClickResolve()} />
    </Popup>
  )
}
