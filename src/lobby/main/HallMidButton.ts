/*
 * Keeps one hall button in step with the features behind it and opens its screen on a tap.
 * `refresh` first decides whether the button is there at all, then sets its red point and shine.
 */
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { CCHelper } from '../../framework/CCHelper'
import { featureOf } from '../../framework/features'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import type { HallButton } from './hallButtons'

/** The button of one feature. */
export class HallMidButton extends Component {
  row!: HallButton
  /** Hops when something has come. */
  face!: Node
  redPoint!: Node
  shine!: Node

  refresh(isHallShown: boolean): void {
    const { row, node, redPoint } = this
    const features = row.features.map(featureOf)
    // The row's own check wins, even when it says false; without one, a single open feature is
    // enough.
    const isOpen = row.checkIsOpen?.() ?? features.some((feature) => feature.checkIsOpen())
    node.active = isHallShown && isOpen
    if (!node.active) return
    // Remembered so that the face hops only when the point appears, not on each refresh while it
    // stays.
    const hadPoint = redPoint.active
    redPoint.active = features.some((feature) => feature.checkIsOpen() && feature.getRedPoint(row.isVisitChecked))
    if (redPoint.active && !hadPoint) CCHelper.PlayDefaultAnimation(this.face)
    this.shine.active = row.checkIsShining?.() ?? false
  }

  onClick(): void {
    UIManager.openAny(this.row.screen, UIContainerType.popUIType, this.row.data)
  }
}
