import type { BattleGlobal } from '../../battle/field/BattleGlobal'
import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Sprite, type Label } from '../../engine/visuals'
import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'
import { Text } from '../../ui'
import type { BattleUI } from './BattleUI'
import { ReplayedEffect } from './ReplayedEffect'

/** It ends before the board takes moves again. */
const clip: Clip = {
  name: 'triumph',
  duration: 0.98,
  tracks: [
    { node: 'rays', field: 'scale', keys: [[0, 0], [0.1, 0.2, 'quadOut'], [0.35, 1]] },
    { node: 'rays', field: 'angle', keys: [[0, 0], [0.98, 50]] },
    { node: 'rays', field: 'opacity', keys: [[0, 200], [0.65, 200], [0.9, 0]] },
    { node: 'ribbon', field: 'scale', keys: [[0, 0, 'backOut'], [0.26, 1], [0.78, 1, 'smooth'], [0.98, 0]] },
  ],
}

/** The moment after a day's last monster: the fighters cheer below a ribbon, while the board still rests. */
export class Triumph {
  private words: Label | null = null
  private show: ReplayedEffect | null = null

  constructor(private readonly ui: BattleUI) {}

  private make() {
    return (
      <node name="Triumph" y={300} parts={[part(Animation, { defaultClip: clip })]}>
        <Sprite name="rays" frame="ui/rays" color={0xffe27a} w={560} h={560} />
        <Sprite name="ribbon" frame="ui/ribbon" w={460} h={104}>
          <Text look="gold" text="" y={8} scale={1.5} ref={(label) => (this.words = label)} />
        </Sprite>
      </node>
    )
  }

  play(): void {
    GameVars.audio.playEffect(AudioDefine.EFFECT_WAVE_WON)
    for (const [, view] of this.ui.cells.all()) view.cheer()
    const { battleField } = this.ui
    // The boss that decides the battle bursts where the ribbon would lie, and the result says the rest.
    if (battleField.checkHasNextDay() || !battleField.checkIsBossDay()) this.showRibbon(battleField.getBattleGlobal())
  }

  private showRibbon(global: BattleGlobal): void {
    this.show ??= new ReplayedEffect(this.ui.bannerNode, () => this.make())
    this.show.play()
    this.words!.text = global.isMazeStage ? '胜利！' : `第${global.getCurDay()}波 胜利！`
  }
}
