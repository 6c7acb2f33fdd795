/*
 * Builds the bar of a stage's days and an empty list of boxes, and hands the caller a view whose
 * init fills both.
 */
import { part, type Place } from '../../engine/jsxRuntime'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { Bar } from '../../ui'
import { BarBox } from './BarBox'
import { type DayBox, StageDayAwardItem } from './StageDayAwardItem'
import { StageDayAwardView } from './StageDayAwardView'

/** The bar of a stage's days with the boxes on it. */
export function DayAwards({ ref, w = 470, ...props }: Omit<Place, 'parts' | 'children'> & { ref: (view: StageDayAwardView) => void }) {
  const view = new StageDayAwardView()
  view.boxList = part(CustomLayout<DayBox>, { itemPrefab: () => <BarBox item={new StageDayAwardItem()} /> })
  // The caller gets the view before the bar below has set stageProgressBar, so init must wait
  // until the tree is built.
  ref(view)
  return (
    <node name="dayAwards" {...props} parts={[view]}>
      <Bar color="gold" back="slate" w={w} h={30} ref={(bar) => (view.stageProgressBar = bar)} />
      <node name="boxes" parts={[view.boxList]} />
    </node>
  )
}
