/*
 * Builds the node tree of the skill bubble and fills the fields of a CardSkillTips with its parts.
 * The component is handed to the caller at once, and the caller later calls init on it to show the
 * bubble. A click on the huge outer node hides it again.
 */
import { Button } from '../../engine/Button'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { Column, Row, Text } from '../../ui'
import { CardSkillTips } from './CardSkillTips'

const WIDTH = 360

/** Lies over a whole popup; hidden until it has something to tell. */
export function SkillTips({ ref }: { ref: (tips: CardSkillTips) => void }) {
  // Made before the tree, because the refs and the click handler below all write to or call this
  // one object.
  const tips = new CardSkillTips()
  ref(tips)
  return (
    <node name="skillTips" w={3000} h={4000} active={false} parts={[tips, part(Button, { pressScale: 1, onClick: () => tips.onClickCloseTips() })]}>
      <Sprite name="bubble" frame="ui/bubble" anchor={[0, 0]} w={WIDTH} h={100} ref={(bubble) => (tips.tipsNode = bubble.node)}>
        <Sprite frame="ui/bubble_tail" x={44} y={-8} />
        <Column
          name="content"
          anchor={[0.5, 0]}
          x={WIDTH / 2}
          w={WIDTH}
          padTop={20}
          padBottom={22}
          gap={6}
          ref={(layout) => {
            // The column is anchored at its middle, so a scaleX of -1 flips the texts in place and
            // keeps them inside the bubble.
            tips.tipsLayout = layout
            tips.tipsContentNode = layout.node
          }}
        >
          <Row gap={14} h={40}>
            <Text name="tipName" look="heading" ref={(label) => (tips.skillNameTxt = label)} />
            <Text name="tipUnlock" look="bad" ref={(label) => (tips.unlockLevelTxt = label)} />
          </Row>
          <Text name="tipDesc" look="reading" wrap align="left" w={WIDTH - 48} ref={(label) => (tips.skillDescTxt = label)} />
          <Text name="tipNext" look="reading" rich wrap align="left" w={WIDTH - 48} ref={(label) => (tips.nextLevelDescTxt = label)} />
          <Text look="note" text="解锁后可在战斗中选取" wrap align="left" w={WIDTH - 48} />
        </Column>
      </Sprite>
    </node>
  )
}
