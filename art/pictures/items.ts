/*
 * Builds the pictures of items, puzzle pieces, cell frames, element badges, card grounds, quality
 * labels and property signs. Most items are stacked from a few layer helpers on a square of 84,
 * while frames and grounds are drawn from boxes in the quality colours. Paths come partly from
 * config tables and partly from names written here. Numbers in those tables and paths start at 1
 * but the colour and element lists at 0, so an index is shifted by one wherever the two meet.
 */
import { AttackPropStaticConfig, CardImagePath, CardInfoPropIcon, ChipIconPath, type QualityStatic, QualityStaticConfig } from '../../common/inventory/CardConst'
import { ItemIconRootPath } from '../../common/inventory/ItemConst'
import { box, circle, drawing, figure, fitted, gradient, icon, layer, layered, path, picture, star, text, type Drawing, type Layer, type Picture, type Tint } from '../draw'
import { elementColors, elements, mixed, palette as c, qualityColors, type Element } from '../palette'

// What a player owns and what his cards lie on.

const size = 84

/** One figure that fills an item's picture. */
function thing(name: string, tint?: Tint): Layer {
  // Leaves a margin of 4 on each side, so the figure is 76 wide.
  return fitted(figure(name, size, tint && { tint }), 4, 4, size - 8, size - 8)
}

/** The same with a dark line around it: bright metal would vanish on the bright ground of a cell. */
function metal(name: string, tint: Tint): Layer {
  // Twelve offsets, one every 30 degrees on a circle of 3 around the real position (4, 4): index 0
  // gives (7, 4) and index 3 gives (4, 7). They stay between 1 and 7, so a copy 76 wide ends at 83
  // at most and is not cut off.
  const ways = Array.from({ length: 12 }, (_, index) => [4 + 3 * Math.cos((index * Math.PI) / 6), 4 + 3 * Math.sin((index * Math.PI) / 6)] as const)
  // The dark copies together form the outline, and the tinted figure has to come after them to lie
  // on top.
  const line = ways.map(([x, y]) => icon(name, x, y, size - 8, { tint: 'shadow' })).join('')
  return fitted(drawing(size, size, line + icon(name, 4, 4, size - 8, { tint })), 2, 2, size - 4, size - 4)
}

/** A small figure on the lower right corner of another. */
function badge(name: string, tint?: Tint): Layer[] {
  const ground = drawing(42, 42, circle(21, 21, 21, { fill: '#fffaf0', edge: c.wood, line: 3 }))
  // Disc and figure share the centre 63: the disc starts at 42 with a radius of 21, the figure at
  // 48 with half its width of 30.
  return [layer(ground, size - 42, size - 42), fitted(figure(name, size, tint && { tint }), size - 36, size - 36, 30, 30)]
}

function plainItems(): Picture[] {
  // The five colours are spread evenly from 0 to 1 by index / 4, where 4 is one less than their
  // number. Another colour would need another divisor.
  const rainbow = drawing(size, size, `<defs><linearGradient id="all" x1="0" y1="0" x2="1" y2="1">${['#ff5a7a', '#ffb300', '#43cf55', '#3aa8ff', '#a64dff'].map((color, index) => `<stop offset="${index / 4}" stop-color="${color}"/>`).join('')}</linearGradient></defs>`
    + path(star(42, 42, 40, 32, 12), { fill: 'url(#all)', edge: c.white, line: 3 }))
  const experience = drawing(size, size, `<defs>${gradient('face', '#8fe6ff', '#3aa8ff')}</defs>` + path(star(42, 44, 40, 25, 5), { fill: 'url(#face)', edge: c.blueEdge, line: 5 }) + text('EXP', 42, 55, 25, { fill: c.white, edge: c.blueEdge, line: 3 }))
  // Each key is the file name and each list runs from the lowest layer to the topmost. Some of
  // these names also occur in the patterns of index.ts, which decide what is loaded early.
  const items: Record<string, Layer[]> = {
    icon_item_diamond: [thing('gem-stone')],
    icon_item_coin: [thing('coin')],
    icon_item_exp: [layer(experience)],
    icon_item_energy: [thing('high-voltage')],
    icon_item_sunny: [fitted(figure('jar', size), 6, 2, 72, 80), fitted(figure('sun-with-face', size), 22, 31, 40, 40)],
    icon_item_key_01: [metal('old-key', 'copper')],
    icon_item_key_02: [metal('old-key', 'silver')],
    icon_item_key_03: [metal('old-key', 'gold')],
    icon_item_key_04: [layer(rainbow), fitted(figure('old-key', size, { tint: 'white' }), 12, 12, 60, 60)],
    icon_item_golden_powder: [fitted(figure('salt', size, { tint: 'gold', turn: 130 }), 8, 0, 60, 60), fitted(figure('sparkles', size), 30, 40, 44, 44)],
    icon_tongxz: [thing('identification-card'), ...badge('crown')],
    icon_item_gold_finger: [thing('backhand-index-pointing-up', 'gold')],
    icon_item_mgg: [thing('television'), fitted(figure('prohibited', size), 40, 40, 42, 42)],
    icon_item_maze_tzq: [thing('ticket'), ...badge('door')],
    icon_item_tower_tzq: [thing('ticket'), ...badge('castle')],
    icon_item_boss_tzq: [thing('ticket'), ...badge('ogre')],
    icon_item_fruit_machine_coin: [thing('coin'), ...badge('cherries')],
    icon_item_fruit_machine_score: [thing('grapes'), ...badge('star')],
    icon_item_star_coin: [thing('coin', 'silver'), fitted(figure('star', size), 18, 18, 48, 48)],
  }
  return Object.entries(items).map(([name, layers]) => layered(ItemIconRootPath + name, size, size, layers))
}

/**
 * The background counts from 1, so background 1 takes the first colour.
 */
const colorOf = ({ background }: QualityStatic) => qualityColors[background - 1]

/** A piece of a puzzle in the colour of the quality, with the element that it gives. */
function chipPictures(): Picture[] {
  // A body from 10 to 62 across and 26 to 74 down, with knobs at the top, right and left and a
  // flat lower edge. The curves reach only part of the way to their control points, so the left
  // knob ends at about x 1 and stays inside the drawing.
  const outline = 'M10 26H29C25 12 47 12 43 26H62V44C76 40 76 62 62 58V74H10V58C-2 62 -2 40 10 44Z'
  const piece = (quality: number) => drawing(size, size, path(outline, { fill: colorOf(QualityStaticConfig[quality]), edge: c.ink, line: 4 }) + `<path d="M15 31H57V37H15Z" fill="#fff" opacity=".35"/>`)
  // First the plain chip with paw prints, then one for each element. Both marks are centred on
  // (36, 52), the middle of the body and a little below its half height.
  const kinds: [string, Layer[]][] = [[ChipIconPath, [fitted(figure('paw-prints', size, { tint: 'white' }), 18, 34, 36, 36)]], ...elements.map((element, index): [string, Layer[]] => {
    return [AttackPropStaticConfig[index + 1].chipIconPath, [fitted(elementBadge(element), 16, 32, 40, 40)]]
  })]
  return kinds.flatMap(([kind, mark]) => [1, 2, 3, 4, 5].map((quality) => {
    // The piece moves by (4, -2) to sit near the middle of the square, and its marks must move
    // with it. They are copied rather than changed, because the same marks serve all five
    // qualities and the shift would otherwise add up.
    return layered(`${ItemIconRootPath}${kind}${quality}`, size, size, [layer(piece(quality), 4, -2), ...mark.map((part) => ({ ...part, x: part.x + 4, y: part.y - 2 }))])
  }))
}

/** The frames of item cells, which stretch. */
function framePictures(): Picture[] {
  // Only the first four quality colours get a frame, numbered from 1.
  return qualityColors.slice(0, 4).map((color, index) => {
    // The coloured box is 3 shorter than the dark one below it, which leaves a dark lip along the
    // lower edge. The pale face lies 6 inside the coloured box on all sides.
    const cell = box(0, 0, 96, 96, 22, { fill: mixed(color, '#000000', 0.35) })
      + box(0, 0, 96, 93, 22, { fill: color })
      + `<defs>${gradient('face', mixed(color, '#ffffff', 0.82), mixed(color, '#ffffff', 0.5))}</defs>`
      + box(6, 6, 84, 81, 17, { fill: 'url(#face)' })
    return picture(`${ItemIconRootPath}img_item_frame_${index + 1}`, drawing(96, 96, cell), [30, 30, 30, 32])
  })
}

/** A round badge in the element's colour with its sign. */
function elementBadge(element: Element): Drawing {
  // The same three colours serve the disc and the signs: details such as the inner flame or the
  // eyes take the face or shade colour and so look cut out of the white.
  const [face, shade, edge] = elementColors[element]
  // The signs are drawn for a square of 48 around the centre (24, 24). The record type demands a
  // sign for every element, so a new element does not compile without one.
  const signs: Record<Element, string> = {
    fire: path('M24 7C26 15 36 19 35 30C34 38 29 41 24 41C18 41 13 37 13 30C13 25 16 23 17 18C20 20 21 22 21 25C24 20 25 14 24 7Z', { fill: c.white }) + path('M24 26C26 30 29 31 29 35C29 38 27 40 24 40C21 40 19 38 19 35C19 32 23 30 24 26Z', { fill: face }),
    water: path('M24 8C29 16 35 22 35 29C35 36 30 40 24 40C18 40 13 36 13 29C13 22 19 16 24 8Z', { fill: c.white }) + path('M18 29C18 33 20 35 23 36', { fill: 'none', edge: face, line: 3 }),
    soil: path('M7 37L19 14L26 26L30 20L41 37Z', { fill: c.white }) + path('M19 14L24 23L20 26L14 24Z', { fill: face }),
    poison: path('M24 9C33 9 37 15 37 22C37 27 34 29 33 31V37H15V31C14 29 11 27 11 22C11 15 15 9 24 9Z', { fill: c.white }) + circle(18.5, 22, 3.8, { fill: shade }) + circle(29.5, 22, 3.8, { fill: shade }) + path('M24 27L26 31H22Z', { fill: shade }) + path('M21 34V37M27 34V37', { fill: 'none', edge: shade, line: 2 }),
    dark: path('M30 9C19 9 11 16 11 25C11 34 18 40 27 40C32 40 36 38 38 35C29 36 23 31 23 23C23 17 26 12 30 9Z', { fill: c.white }) + path(star(32, 20, 6, 2.6, 4), { fill: c.white }),
    light: path(star(24, 24, 18, 12, 8), { fill: c.white }) + circle(24, 24, 8, { fill: face }),
  }
  return drawing(48, 48, `<defs>${gradient('ground', face, shade)}</defs>` + circle(24, 24, 24, { fill: 'url(#ground)', edge, line: 3.5 }) + signs[element], { resolution: 3 })
}

/** What cards lie on: a small cell, a role's face and a hero's face for each of six colours. */
function cardPictures(): Picture[] {
  // Stacks an edge, a coloured box 5 shorter so that the edge shows as a lip below, the face, and
  // a white shine that fades outwards. The inner corners are 5 smaller than the outer ones, so the
  // corner given must be larger than that.
  const ground = (color: string, corner: number, index: number) => {
    // The sixth colour is drawn apart, with a face of three fixed colours and a fixed edge instead
    // of shades mixed from its own colour.
    const isLegend = index === 5
    const edge = isLegend ? '#8d5bd6' : mixed(color, '#1c1033', 0.38)
    const colors = isLegend ? ['#fff3c9', '#ffc9ea', '#bfa4ff'] : [mixed(color, '#ffffff', 0.66), mixed(color, '#ffffff', 0.18)]
    return `<defs>${gradient('face', ...colors)}<radialGradient id="shine" cx=".5" cy=".42" r=".5"><stop offset="0" stop-color="#fff" stop-opacity=".75"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>`
      + box(0, 0, 136, 136, corner, { fill: edge })
      + box(0, 0, 136, 131, corner, { fill: isLegend ? '#c79bff' : color })
      + box(6, 6, 124, 119, corner - 5, { fill: 'url(#face)' })
      + box(6, 6, 124, 119, corner - 5, { fill: 'url(#shine)' })
  }
  // The three names get the same drawing for a given colour; only their paths differ, ending in
  // the number of the colour.
  return qualityColors.flatMap((color, index) => ['Img_Card_Avatar_D_', 'Img_Role_D_', 'Img_Hero_D_'].map((name) => {
    return picture(`${CardImagePath}${name}${index + 1}`, drawing(136, 136, ground(color, 24, index)), [30, 30, 30, 34])
  }))
}

function qualityPictures(): Picture[] {
  const labels = Object.values(QualityStaticConfig).map((quality) => {
    const { name, background, qualityDescImgPath } = quality
    // Background 6 takes a fixed purple instead of its entry among the quality colours, and the
    // edges of box and text are mixed from that.
    const color = background === 6 ? '#a06bf0' : colorOf(quality)
    // Names of more than two characters get the wider label; the text is centred in either.
    const width = name.length > 2 ? 96 : 72
    return picture(qualityDescImgPath, drawing(width, 38, box(0, 0, width, 38, 14, { fill: color, edge: mixed(color, '#1c1033', 0.4), line: 3 }) + text(name, width / 2, 28, 25, { fill: c.white, edge: mixed(color, '#1c1033', 0.55), line: 2.5 })))
  })
  // The gold line is narrower and lies 1.5 further in than the dark one beneath it, which stays
  // visible as an outline. Neither box is filled, so what lies under the frame can be seen.
  const frame = `<defs>${gradient('gold', '#fff2a8', '#ffc021', '#d98a0e')}</defs>${box(2, 2, 136, 136, 26, { fill: 'none', edge: c.goldEdge, line: 9 })}${box(3.5, 3.5, 133, 133, 25, { fill: 'none', edge: 'url(#gold)', line: 6 })}`
  const gem = (x: number, y: number) => path(`M${x} ${y - 9}L${x + 9} ${y}L${x} ${y + 9}L${x - 9} ${y}Z`, { fill: '#ff5a7a', edge: '#fff2a8', line: 3 })
  // The gems are centred 12 from the edges and reach 9 further, so they end at 21, inside the
  // margins of 34, and keep their shape when the frame is stretched.
  return [...labels, picture('ui/quality_frame', drawing(140, 140, frame + gem(12, 12) + gem(128, 12) + gem(12, 128) + gem(128, 128)), [34, 34, 34, 34])]
}

function propertyPictures(): Picture[] {
  const { attack, attackSpeed, attackRange, levelLimit, passiveSkill } = CardInfoPropIcon
  // The values of the config are picture paths and serve as keys here. Two equal paths would leave
  // one picture, with the later sign.
  const signs = { [attack]: 'crossed-swords', [attackSpeed]: 'stopwatch', [attackRange]: 'bullseye', [levelLimit]: 'trophy', [passiveSkill]: 'open-book' }
  // Inside this callback "path" is the picture's path and hides the imported drawing function of
  // that name.
  return Object.entries(signs).map(([path, shown]) => picture(path, figure(shown, 44)))
}

export function itemPictures(): Picture[] {
  // The order of the elements has to match the numbers in the config, which start at 1; otherwise
  // a badge would be stored under the path of another element.
  const badges = elements.map((element, index) => picture(AttackPropStaticConfig[index + 1].iconPath, elementBadge(element)))
  return [...plainItems(), ...chipPictures(), ...framePictures(), ...badges, ...cardPictures(), ...qualityPictures(), ...propertyPictures()]
}
