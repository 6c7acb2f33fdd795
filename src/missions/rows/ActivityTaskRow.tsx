/*
 * Lays out a mission row and hands each label, bar and button to the item that fills them later.
 * The item is made by the caller, and its class decides whether the line with the limit appears.
 * Pictures for a single award are left out, because WeekListItem overrides showAwards() and never
 * touches those fields.
 */
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { Bar, PrimaryButton, RedDot, Row, Text } from '../../ui'
import { MonthListItem, type WeekListItem } from './ActivityTaskItems'
import { taskRowSize } from './TaskRow'

/**
 * Taller than a common row; a list of these rows needs this height instead of its default.
 */
export const activityRowHeight = 176

/** One mission in a list, with all of its awards. */
export function ActivityTaskRow({ item }: { item: WeekListItem }) {
  // Has to be set before initView() runs, since showAwards() passes the awards to it.
  item.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <RewardCell scale={0.9} /> })
  // The limit is built for MonthListItem alone, whose initView() writes to limitNumLbl. The
  // description reaches from -291 to 139, just short of the button, whose left edge is at 222 - 74
  // = 148.
  return (
    <node name="task" parts={[item]}>
      <Sprite name="row" frame="ui/row" w={taskRowSize.width} h={activityRowHeight} ref={(face) => (item.face = face)}>
        <node name="content" ref={(node) => (item.content = node)}>
          <Text name="desc" ref={(label) => (item.descLbl = label)} shrink align="left" anchor={[0, 0.5]} x={-291} y={60} w={430} h={36} />
          <Row name="awards" gap={6} anchor={[0, 0.5]} x={-291} y={-22} h={112} parts={[item.awardList]} />
          <Bar x={40} y={-42} w={190} h={36} ref={(bar) => (item.progressBar = bar)} labelRef={(label) => (item.progressLbl = label)} />
          {item instanceof MonthListItem && (
            <Row name="limit" gap={2} x={40} y={2} h={30}>
              <Text look="note" text="获得奖励上限:" />
              <Text look="note" ref={(label) => (item.limitNumLbl = label)} />
            </Row>
          )}
        </node>
        <PrimaryButton name="btn_ok" x={222} y={-16} w={148} h={88} ref={(button) => (item.okBtn = button)} labelRef={(label) => (item.btnLbl = label)} onClick={() => item.onClickOk()}>
          <RedDot x={66} y={36} ref={(dot) => (item.redPoint = dot)} />
        </PrimaryButton>
      </Sprite>
    </node>
  )
}
