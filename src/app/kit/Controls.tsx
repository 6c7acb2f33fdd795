/*
 * Builds the page that shows the common controls side by side, with fixed sample values. States
 * that a button would otherwise reach only in use are painted on through refs: showPressed and
 * showGray change the sprites of a button that is already built. The icon names further down serve
 * the task list page too.
 */
import { Button } from '../../engine/Button'
import type { Node } from '../../engine/Node'
import { Sprite } from '../../engine/visuals'
import {
  Bar, Counter, DangerButton, HelpButton, InputField, PriceButton, PrimaryButton, RedDot, RoundButton, Row, SecondaryButton, Switch, Tabs, Tag, Text,
} from '../../ui'
import { Group, Page } from './KitPage'

/**
 * The groups stand at fixed heights, from 445 down to -480, so a taller group needs its neighbours
 * moved. The red dot on the tabs is switched on by index, counted from zero: redDots[1] belongs to
 * the second name.
 */
export function Controls(next: () => void) {
  return (
    <Page title="控 件" next={next}>
      <Group title="按钮：平时、有红点、按下、不可用" y={445} h={220}>
        <PrimaryButton text="领 取" x={-225} y={50} />
        <SecondaryButton text="取 消" x={0} y={50} />
        <DangerButton text="放 弃" x={225} y={50} />
        <PriceButton icon={gem} text="128" x={-225} y={-50}>
          <RedDot x={100} y={34} />
        </PriceButton>
        <PrimaryButton text="按 下" x={0} y={-50} ref={showPressed} />
        <PrimaryButton text="未解锁" x={225} y={-50} ref={({ node }) => showGray(node)} />
      </Group>
      <Group title="圆按钮" y={225} h={110}>
        <Row gap={8}>
          <RoundButton glyph="pause" />
          <RoundButton glyph="plus" color="green" />
          <RoundButton glyph="gear" color="orange" />
          <RoundButton glyph="close" color="red" />
          <RoundButton glyph="home" color="gray" />
          <RoundButton glyph="left" />
          <RoundButton glyph="right" />
          <HelpButton />
        </Row>
      </Group>
      <Group title="标签页" y={70} h={96}>
        <Tabs names={['日常', '成就', '每周']} y={-6} w={640} ref={({ redDots }) => (redDots[1].active = true)} />
      </Group>
      <Group title="进度条：空、部分、满" y={-115} h={170}>
        <Bar x={-165} y={48} w={300} text="0/10" />
        <Bar x={165} y={48} w={300} progress={0.08} color="orange" text="8%" />
        <Bar x={-165} w={300} progress={0.6} color="blue" back="slate" text="经验" />
        <Bar x={165} w={300} progress={1} color="gold" text="已完成" />
        <Bar x={-165} y={-48} w={300} h={24} progress={0.7} back="dark" />
        <Bar x={165} y={-48} w={300} h={24} progress={0.4} color="red" back="dark" />
      </Group>
      <Group title="计数与倒计时" y={-300} h={90}>
        <Counter icon={gem} text="1280" x={-220} onAdd={() => {}} />
        <Counter icon={coin} text="36.5万" x={0} />
        <Counter icon={clock} text="02:45:10" x={220} />
      </Group>
      <Group title="开关、输入、角标" y={-480} h={160}>
        <Switch x={-260} y={34} />
        <Switch x={-130} y={34} checked />
        <InputField x={130} y={34} w={380} placeholder="请输入名字" />
        <Row gap={12} y={-40} x={-130}>
          <Tag text="新" />
          <Tag text="限时" color="orange" />
          <Tag text="-50%" color="purple" />
          <Tag text="已领取" color="gray" />
        </Row>
        <Text look="note" text="说明文字" x={220} y={-40} />
      </Group>
    </Page>
  )
}

/**
 * Exported for the task list page. Being constants below Controls, these names can be read only
 * once the module has run, which holds because pages are built later, on call.
 */
export const gem = 'icon/gem'
export const coin = 'icon/coin'
const clock = 'icon/clock'

/**
 * Imitates a press without a touch, by swapping the frame and shrinking to 97 percent. The sprite
 * must sit on the button's own node, or the assignment throws.
 */
function showPressed({ node }: Button): void {
  node.get(Sprite)!.frame = 'ui/button/primary_pressed'
  node.scale = 0.97
}

function showGray(node: Node): void {
  // A button is a small tree, so the walk covers nested sprites such as icons as well; components
  // that are not sprites are left as they are.
  for (const { components } of node.walk()) for (const part of components) if (part instanceof Sprite) part.gray = true
}
