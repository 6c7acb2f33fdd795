/*
 * Builds a sample task popup, with a list of rows and a line of item cells beneath. The rows come
 * from the tasks table, while the cells show the variants: clickable, tagged, without a click
 * handler, and empty.
 */
import { Bar, Column, Inset, ItemCell, ListRow, Popup, PrimaryButton, RedDot, SecondaryButton, Tabs, Tag, Text } from '../../ui'
import { coin, gem } from './Controls'
import { KitPage } from './KitPage'

/**
 * Progress and text are written by hand and must agree: 2/5 goes with 0.4. Exactly 1 gives the row
 * a claim button with a red dot, any other value the button that leads to the task.
 */
const tasks = [
  { name: '完成 3 次主线战斗', progress: 1, text: '3/3' },
  { name: '升级任意卡牌 5 次', progress: 0.4, text: '2/5' },
  { name: '在商店购买 1 次', progress: 0, text: '0/1' },
] as const

export function Lists(next: () => void) {
  return (
    <Popup screen={new KitPage(next)} title="任 务" h={1060}>
      <Tabs names={['日常', '成就', '七日']} y={400} w={560} />
      <Inset y={85} w={580} h={560}>
        <Column gap={10} w={560} anchor={[0.5, 1]} y={270}>
          {tasks.map(({ name, progress, text }) => (
            <ListRow w={556} h={124}>
              <ItemCell icon={gem} count="20" x={-215} w={92} h={92} />
              <Text text={name} anchor={[0, 0.5]} x={-155} y={24} />
              <Bar x={-45} y={-24} w={220} h={28} progress={progress} text={text} />
              {progress === 1 ? <PrimaryButton text="领取" x={200} w={130} h={72}><RedDot x={60} y={30} /></PrimaryButton> : <SecondaryButton text="前往" x={200} w={130} h={72} />}
            </ListRow>
          ))}
        </Column>
      </Inset>
      <ItemCell icon={gem} count="x50" x={-225} y={-290} onClick={() => {}} />
      <ItemCell icon={coin} count="x1.2万" x={-75} y={-290} onClick={() => {}}>
        <Tag text="必得" x={-34} y={50} w={64} h={32} />
      </ItemCell>
      <ItemCell icon={coin} count="x1" x={75} y={-290} />
      <ItemCell x={225} y={-290} />
      <PrimaryButton text="一键领取" y={-450} w={280} />
    </Popup>
  )
}
