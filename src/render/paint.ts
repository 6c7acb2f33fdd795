import { Texture } from 'pixi.js'
import { numberFontPath } from '../../art/format'
import type { Component } from '../engine/Component'
import { guarded } from '../engine/guard'
import type { Node } from '../engine/Node'
import { Particles, Trail } from '../engine/Particles'
import { HoleMask, Label, Mask, Sprite } from '../engine/visuals'
import { alignments, isNumberFont } from './fonts'
import { dimAround, softEdge } from './holeShape'
import { NodeView } from './NodeView'
import { paintParticles, paintTrail } from './particles'
import { findPicture, type Picture } from './pictures'
import { looks } from './pieceLooks'
import { bordered, filled, join, quad, stretched, tiled, type Box } from './shapes'
import { drawText, releaseText } from './textPictures'

/** Nodes whose looks change by themselves. */
const lively = new Map<Node, NodeView>()

/** Lets `dt` seconds pass for everything that flies. */
export function paintLively(dt: number): void {
  for (const [node, view] of lively) if (node.live) paint(node, view, dt)
}

/** Turns the visible components of a node into the pieces of its view. */
export function paint(node: Node, view: NodeView, dt = 0): void {
  const box = boxOf(node)
  const components = node.components.filter(({ enabled }) => enabled)
  // A text that has not changed keeps its picture: none goes before the next frame is drawn.
  dropTexts(view)
  view.beginPieces()
  for (const component of components) guarded(paintPart, component, view, box, dt)
  view.endPieces()
  clip(view, components.some((component) => component instanceof Mask) ? box : null)
}

function paintPart(component: Component, view: NodeView, box: Box, dt: number): void {
  if (component instanceof Particles || component instanceof Trail) lively.set(component.node, view)
  if (component instanceof Sprite) paintSprite(component, view, box)
  else if (component instanceof Label) paintLabel(component, view, box)
  else if (component instanceof HoleMask) paintHole(component, view, box)
  else if (component instanceof Particles) paintParticles(component, view, dt)
  else if (component instanceof Trail) paintTrail(component, view, dt)
}

/** Gives back what the view of an ended node holds. */
export function forget(node: Node, view: NodeView): void {
  lively.delete(node)
  dropTexts(view)
  view.clip?.destroy()
}

/** Gives back its texts alone: it must be painted before it is seen again. */
export function dropTexts(view: NodeView): void {
  view.texts.forEach(releaseText)
  view.texts = []
}

/** The node's own box, relative to its anchor, y growing downwards. */
function boxOf({ width, height, anchorX, anchorY }: Node): Box {
  return { x: -anchorX * width, y: (anchorY - 1) * height, width, height }
}

function paintSprite(sprite: Sprite, view: NodeView, box: Box): void {
  const picture = findPicture(sprite.frame)
  if (!picture) return
  const place = sprite.tiled ? tiled : picture.borders ? bordered : stretched
  if (sprite.outline && !sprite.gray) paintOutline(picture, view, box)
  for (const { texture, cutout } of picture.layers) {
    const piece = view.addPiece(texture)
    piece.setShape(filled(place(cutout, picture, box), box, sprite.fillMode, sprite.fill))
    piece.tint = sprite.color
    if (sprite.gray) piece.look = looks.gray
  }
}

/** The lines around a picture from the outermost on, by how far they reach in design units: seen on every ground. */
const outlines = [{ reach: 7, color: 0x7a431b }, { reach: 4.5, color: 0xffffff }] as const
const directions = Array.from({ length: 16 }, (_, turn) => (turn / 8) * Math.PI)

/** Its shape all around it. */
function paintOutline(picture: Picture, view: NodeView, box: Box): void {
  const scale = box.width / picture.width
  for (const { reach, color } of outlines) {
    for (const { texture, cutout } of picture.layers) {
      const piece = view.addPiece(texture)
      piece.setShape(join(directions.map((angle) => {
        return stretched(cutout, picture, { ...box, x: box.x + Math.cos(angle) * reach * scale, y: box.y + Math.sin(angle) * reach * scale })
      })))
      piece.tint = color
      piece.look = looks.shape
    }
  }
}

/** Letters that are pictures stand side by side, as high as the label's letters. */
function paintNumber(label: Label, view: NodeView, box: Box): void {
  const letters = [...label.text].map((letter) => findPicture(numberFontPath(label.font, letter)))
  const widths = letters.map((picture) => (picture ? (picture.width * label.size) / picture.height + label.spacing : 0))
  const width = widths.reduce((sum, next) => sum + next, -label.spacing)
  let x = box.x + (box.width - width) * alignments[label.align]
  letters.forEach((picture, index) => {
    const place = { x, y: box.y + (box.height - label.size) / 2, width: widths[index] - label.spacing, height: label.size }
    for (const { texture, cutout } of picture?.layers ?? []) {
      const piece = view.addPiece(texture)
      piece.setShape(stretched(cutout, picture!, place))
      piece.tint = label.color
    }
    x += widths[index]
  })
}

function paintLabel(label: Label, view: NodeView, box: Box): void {
  if (isNumberFont(label.font)) return paintNumber(label, view, box)
  const text = drawText(label)
  if (!text) return
  view.texts.push(text)
  const piece = view.addPiece(text.texture)
  piece.look = looks.text
  piece.setShape(quad({
    x: box.x - text.margin + (box.width - text.width + text.margin * 2) * alignments[label.align],
    y: box.y + (box.height - text.height) / 2,
    width: text.width,
    height: text.height,
  }, ...text.area))
}

function paintHole(mask: HoleMask, view: NodeView, box: Box): void {
  const piece = view.addPiece(softEdge())
  piece.setShape(dimAround(mask, box))
  piece.tint = mask.color
  piece.alpha = mask.alpha
}

function clip(view: NodeView, box: Box | null): void {
  if (!box) {
    view.mask = null
    view.clip?.destroy()
    view.clip = null
    return
  }
  if (!view.clip) {
    view.clip = new NodeView()
    view.addChild(view.clip)
    view.mask = view.clip
  }
  view.clip.beginPieces()
  view.clip.addPiece(Texture.WHITE).setShape(quad(box))
  view.clip.endPieces()
}
