/*
 * Builds the help popup and gives HelpUI its title label and its scrolling text to fill.
 */
import { Inset, LongText, Popup } from '../../ui'
import { HelpUI } from './HelpUI'

export function Help() {
  const screen = new HelpUI()
  return (
    <Popup name="HelpUI" screen={screen} title="帮助" titleRef={(label) => (screen.titleTxt = label)} w={660} h={440}>
      <Inset y={-16} w={610} h={320}>
        <LongText h={290} ref={(list) => (screen.contentTxt = list)} />
      </Inset>
    </Popup>
  )
}
