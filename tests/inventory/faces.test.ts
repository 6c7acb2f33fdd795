/*
 * Puts the card faces on a stage and checks which figure, level, frame and stars they show.
 * Figures are prefabs that load in the background, so a face may be given another card before the
 * first figure has arrived. The prefabs registered here are plain nodes with a sprite, made
 * through a spy that counts how often a figure is built.
 */
import { expect, test, vi } from 'vitest'
import { addPrefabs, hasPendingLoads } from '../../src/engine/assets'
import { Node } from '../../src/engine/Node'
import { Label, Sprite } from '../../src/engine/visuals'
import { Card } from '../../src/inventory/Card'
import { CardAvatarItem } from '../../src/inventory/faces/CardAvatarItem'
import { CardBase } from '../../src/inventory/faces/CardBase'
import { CardAvatar, HeroCardFace, RoleCardFace } from '../../src/inventory/faces/CardFaces'
import { card } from '../support/items'
import { run, stage } from '../support/stage'

const [PANDA, CAT, LION, PRINCESS, WIZARD] = [10000011, 10000009, 10000041, 30000001, 30000002]

const made = vi.fn((name: string) => {
  const figure = new Node(name)
  figure.add(new Sprite())
  return figure
})
const figures = ['R0111', 'R0112', 'R0091', 'R0413', 'H001', 'H002']
addPrefabs(Object.fromEntries(figures.map((name) => [`ArtAssets/Avatar/Prefab/${name}`, () => made(name)])))

const settle = () => {
  // At least one frame runs before the first check, as a load may begin during a frame; after
  // that, frames run until nothing is pending.
  do run(1 / 60)
  while (hasPendingLoads())
}
const textOf = (face: Node, name: string) => face.child(name)?.get(Label)?.text
const figuresOf = (face: Node) => face.child('figure')!.children.map(({ name }) => name)

test('a face shows the last card that it was given, and makes its figure once', () => {
  const face = RoleCardFace({})
  stage(face)
  const view = face.get(CardBase)!
  view.init(card(1, PANDA, 9))
  // The second card comes while the panda's figure is still due. A late arrival of the panda must
  // not end up beside or instead of the cat.
  view.init(card(2, CAT, 3, 40))
  settle()
  expect([figuresOf(face), textOf(face, 'level'), face.child('frame')?.active]).toEqual([['R0091'], '等级  40', true])

  // Forgets the figures built so far, so that any call recorded below is a new one.
  made.mockClear()
  const config = Card.GetCardConfigByInfo(card(2, CAT, 13, 40))!
  const isGray = () => face.child('figure')!.children[0].get(Sprite)!.gray
  // The figure already exists, so the gray must apply at once, without a frame in between. It must
  // also go away again when the next configuration does not ask for it.
  view.initWithConfig({ ...config, grayscale: true })
  expect(isGray()).toBe(true)
  view.initWithConfig(config)
  settle()
  expect([isGray(), made.mock.calls, face.child('frame')?.active]).toEqual([false, [], false])
  expect(face.child('stars')!.children.filter(({ active }) => active)).toHaveLength(3)

  view.init(undefined)
  view.init(card(3, PRINCESS))
  // No frame has run since the two calls, and the cat's figure is still in place.
  expect(figuresOf(face)).toEqual(['R0091'])
})

test('a small card shows a role\'s level, and a hero without one', () => {
  const cell = CardAvatar({})
  stage(cell)
  const view = cell.get(CardAvatarItem)!
  const face = cell.child('card')!
  view.init(card(1, LION, 15, 61))
  settle()
  const figure = face.child('figure')!.children[0]
  // Level 61 gives the lion his third look, hence the 3 at the end of R0413.
  expect([figure.name, figure.y, figure.scale, textOf(face, 'level')]).toEqual(['R0413', -10, 2, '61级'])
  // The same cell is used again, so the level and its ground left from the lion have to be hidden,
  // not just left unset.
  view.init(card(2, WIZARD))
  settle()
  expect([figuresOf(face), face.child('level')?.active, face.child('levelGround')?.active]).toEqual([['H002'], false, false])
})

test('a hero\'s face tells his name', () => {
  const face = HeroCardFace({})
  stage(face)
  face.get(CardBase)!.init(card(1, PRINCESS))
  settle()
  expect([figuresOf(face), textOf(face, 'name')]).toEqual([['H001'], Card.GetCardNameByTypeId(PRINCESS)])
})
