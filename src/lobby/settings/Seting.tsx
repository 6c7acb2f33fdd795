/*
 * Builds the settings popup: two sound switches, a field for redeem codes, the player's id and a
 * button for the community group. The switches act on GameVars.audio directly, while the buttons
 * call SetingUI, which also fills the fields when shown.
 */
import type { Toggle } from '../../engine/Toggle'
import { Sprite } from '../../engine/visuals'
import { GameVars } from '../../framework/GameVars'
import { InputField, ListRow, Popup, PrimaryButton, SoundButton, Switch, Text } from '../../ui'
import { SetingUI } from './SetingUI'

export function Seting() {
  const screen = new SetingUI()
  // The code field spans -260 to 104 and its button 124 to 260, together the 520 of the setting
  // rows above. The limit of 32 characters is set here alone; onClickCDKey checks the characters
  // but not the length.
  return (
    <Popup name="SetingUI" screen={screen} title="设置" w={620} h={640}>
      <Setting name="music" text="音乐" icon="icon/music" y={196} onToggle={(isOn) => GameVars.audio.setMusicOn(isOn)} ref={(toggle) => (screen.musicSwitch = toggle)} />
      <Setting name="effect" text="音效" icon="icon/sound" y={76} onToggle={(isOn) => GameVars.audio.setEffectOn(isOn)} ref={(toggle) => (screen.effectSwitch = toggle)} />
      <Text look="heading" text="兑换码" x={-205} y={-46} />
      <InputField plain maxLength={32} x={-78} y={-116} w={364} ref={(box) => (screen.editBox = box)} />
      <PrimaryButton name="btn_redeem" text="兑换" x={192} y={-116} w={136} h={76} onClick={() => screen.onClickCDKey()} />
      <Text name="playerId" ref={(label) => (screen.playerIDTxt = label)} y={-198} />
      <SoundButton name="btn_group" y={-252} w={520} h={60} ref={(button) => (screen.btnGroup = button.node)} onClick={() => screen.onClickCopyQQ()}>
        <Text name="group" ref={(label) => (screen.qqGroupNumberLabel = label)} />
      </SoundButton>
    </Popup>
  )
}

interface SettingProps {
  name: string
  text: string
  icon: string
  y: number
  /**
   * Gets the new state of the switch.
   */
  onToggle: (isOn: boolean) => void
  ref: (toggle: Toggle) => void
}

/**
 * One labelled row with a switch. The name serves twice: "music" names the row, and its switch
 * becomes "switch_music".
 */
function Setting({ name, text, icon, y, onToggle, ref }: SettingProps) {
  return (
    <ListRow name={name} y={y} w={520} h={104}>
      <Sprite frame={icon} x={-200} w={64} h={64} />
      <Text look="heading" text={text} x={-145} anchor={[0, 0.5]} />
      <Switch name={`switch_${name}`} x={180} w={116} h={66} onToggle={onToggle} ref={ref} />
    </ListRow>
  )
}
