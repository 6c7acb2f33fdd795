/*
 * Builds the common dialog with a text and two answers. CommonTipsUI holds its labels and receives
 * both clicks.
 */
import { CommonTipsUI } from '../../framework/CommonTipsUI'
import { Popup, PrimaryButton, Row, SecondaryButton, Text } from '../../ui'

/** Both answers may cost something: keys, or a fight that is given up. */
export function CommonTips() {
  // Made first because the refs and clicks below reach into it. From the cancel button it gets the
  // node besides the label, so it can reach the whole button and not just the wording.
  const screen = new CommonTipsUI()
  return (
    <Popup screen={screen} name="CommonTipsUI" title="提 示" titleRef={(label) => (screen.titleTxt = label)} w={600} h={400} fixed still>
      <Text name="content" look="heading" ref={(label) => (screen.contentTxt = label)} y={42} w={500} h={190} wrap shrink />
      <Row y={-122} gap={36}>
        <SecondaryButton
          name="btn_cancel"
          mustBeSeen
          text="取 消"
          ref={(button) => (screen.cancelBtnNode = button.node)}
          labelRef={(label) => (screen.cancelBtnLabel = label)}
          onClick={() => screen.onClickCancel()}
        />
        <PrimaryButton
          name="btn_sure"
          mustBeSeen
          text="确 定"
          labelRef={(label) => (screen.sureBtnLabel = label)}
          onClick={() => screen.onClickSure()}
        />
      </Row>
    </Popup>
  )
}
