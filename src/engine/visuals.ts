import { Component } from './Component'
import type { Node } from './Node'
import { pictureSize } from './pictures'
import { sizeLater } from './textSize'

// What a node looks like, as plain data: the drawing side reads it, everything else only sets it.
// Colours are numbers such as 0xff8800. Paths name a picture of the atlases.

/** How a picture that shows a share of itself is cut. */
export type FillMode = 'none' | 'horizontal' | 'vertical' | 'radial'

/**
 * One picture, stretched to its node's size; a node without a size takes the picture's.
 * A picture with fixed borders keeps them.
 */
export class Sprite extends Component {
  /** The size taken from the picture, as long as nobody sets another. */
  private ownSize: { width: number; height: number } | null = { width: 0, height: 0 }
  private values = { frame: '', color: 0xffffff, gray: false, fillMode: 'none' as FillMode, fill: 1, outline: false, tiled: false }

  get frame(): string { return this.values.frame }
  set frame(value: string) {
    this.change('frame', value)
    if (this.loaded) this.takeSize()
  }
  get color(): number { return this.values.color }
  set color(value: number) { this.change('color', value) }
  get gray(): boolean { return this.values.gray }
  set gray(value: boolean) { this.change('gray', value) }
  get fillMode(): FillMode { return this.values.fillMode }
  set fillMode(value: FillMode) { this.change('fillMode', value) }
  /** The share shown, 0 to 1, from the left, the bottom or clockwise from the top. */
  get fill(): number { return this.values.fill }
  set fill(value: number) { this.change('fill', value) }
  get outline(): boolean { return this.values.outline }
  set outline(value: boolean) { this.change('outline', value) }
  get tiled(): boolean { return this.values.tiled }
  set tiled(value: boolean) { this.change('tiled', value) }

  override onLoad(): void {
    this.takeSize()
  }

  private takeSize(): void {
    const { node, ownSize } = this
    if (!ownSize || !this.frame) return
    const isFree = node.width === ownSize.width && node.height === ownSize.height
    this.ownSize = isFree ? pictureSize(this.frame) ?? ownSize : null
    if (this.ownSize) node.setSize(this.ownSize.width, this.ownSize.height)
  }

  private change<K extends keyof Sprite['values']>(key: K, value: Sprite['values'][K]): void {
    if (this.values[key] === value) return
    this.values[key] = value
    this.redraw()
  }
}

/** Nodes whose pictures fill every window and let nothing shine through. */
export const covers = new Set<Node>()

/** Says so of its node. What was drawn before it is left out. */
export class Cover extends Component {
  override onEnable(): void {
    covers.add(this.node)
  }

  override onDisable(): void {
    covers.delete(this.node)
  }
}

export type Align = 'left' | 'center' | 'right'

/** One text. With `rich` it understands <color=#ff0000>, <size=30>, <outline color=#000000width=2> and <b>. */
export class Label extends Component {
  private values = {
    text: '',
    font: 'text',
    size: 28,
    color: 0xffffff,
    outline: 0,
    outlineColor: 0x3a2a1a,
    align: 'center' as Align,
    spacing: 0,
    lineHeight: 0,
    wrap: false,
    shrink: false,
    rich: false,
  }

  get text(): string { return this.values.text }
  set text(value: string) { this.change('text', value) }
  /** A font by name: 'text', 'title', or a number font of the atlas. */
  get font(): string { return this.values.font }
  set font(value: string) { this.change('font', value) }
  get size(): number { return this.values.size }
  set size(value: number) { this.change('size', value) }
  get color(): number { return this.values.color }
  set color(value: number) { this.change('color', value) }
  /** Width of the line around the letters; 0 for none. */
  get outline(): number { return this.values.outline }
  set outline(value: number) { this.change('outline', value) }
  get outlineColor(): number { return this.values.outlineColor }
  set outlineColor(value: number) { this.change('outlineColor', value) }
  get align(): Align { return this.values.align }
  set align(value: Align) { this.change('align', value) }
  get spacing(): number { return this.values.spacing }
  set spacing(value: number) { this.change('spacing', value) }
  /** Distance from line to line; 0 takes it from the size. */
  get lineHeight(): number { return this.values.lineHeight }
  set lineHeight(value: number) { this.change('lineHeight', value) }
  /** Breaks lines at the node's width and gives the node the text's height; without it the node takes the text's size. */
  get wrap(): boolean { return this.values.wrap }
  set wrap(value: boolean) { this.change('wrap', value) }
  /** Makes the letters smaller until the text fits the node's size, which stays as it is. */
  get shrink(): boolean { return this.values.shrink }
  set shrink(value: boolean) { this.change('shrink', value) }
  get rich(): boolean { return this.values.rich }
  set rich(value: boolean) { this.change('rich', value) }

  private change<K extends keyof Label['values']>(key: K, value: Label['values'][K]): void {
    if (this.values[key] === value) return
    this.values[key] = value
    this.redraw()
    sizeLater(this)
  }
}

/** Shows only what of the subtree lies within its node's box; touches outside it do not reach the subtree. */
export class Mask extends Component {}

/** Dims its node's box but for one hole with soft edges. */
export class HoleMask extends Component {
  private values = { color: 0x000000, alpha: 0.7, x: 0, y: 0, width: 0, height: 0, round: 0, feather: 0 }

  get color(): number { return this.values.color }
  set color(value: number) { this.change('color', value) }
  /** Darkness outside the hole, 0 to 1. */
  get alpha(): number { return this.values.alpha }
  set alpha(value: number) { this.change('alpha', value) }
  /** Centre of the hole, relative to the node's anchor. */
  get holeX(): number { return this.values.x }
  set holeX(value: number) { this.change('x', value) }
  get holeY(): number { return this.values.y }
  set holeY(value: number) { this.change('y', value) }
  get holeWidth(): number { return this.values.width }
  set holeWidth(value: number) { this.change('width', value) }
  get holeHeight(): number { return this.values.height }
  set holeHeight(value: number) { this.change('height', value) }
  /** Radius of the corners; half the size makes a circle. */
  get round(): number { return this.values.round }
  set round(value: number) { this.change('round', value) }
  /** Width of the soft edge, outside the hole. */
  get feather(): number { return this.values.feather }
  set feather(value: number) { this.change('feather', value) }

  private change(key: keyof HoleMask['values'], value: number): void {
    if (this.values[key] === value) return
    this.values[key] = value
    this.redraw()
  }
}
