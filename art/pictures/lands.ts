/*
 * Describes four lands and seven moods as plain data: what stands where, and how large. Small
 * functions make the parts that lands share, such as fence, beds and pond, at fixed spots, so the
 * coordinates in the lists depend on them. `landscapes.ts` turns each entry into a layer, a land
 * being painted from the sky down to `things`, and a mood as a separate picture to lie over it.
 * Drawings used several times are made once, when the module loads, and have to be declared before
 * the land that uses them.
 */
import { box, drawing, figure, gradient, icon, path, type Drawing } from '../draw'
import { landColors, type LandColors } from '../palette'

// What the lands behind the boards look like; `landscapes.ts` knows how the places count and puts them together.

/** A figure or a drawing: x of its middle, the floor below it, the size of the box that it fits into. */
export type Thing = readonly [looks: string | Drawing, x: number, floor: number, size: number]

/**
 * Sky, clouds, hills and ground come from `LandColors`. Within a list the later thing covers the
 * earlier one, so entries go roughly from far to near, with a lower floor and a larger size.
 */
export interface Landscape extends LandColors {
  /** What stands in the sky, behind the hills. */
  heaven?: readonly Thing[]
  /** Laid over every other square. */
  square: string
  /** The way to the hero's place: face and edge. */
  way: readonly [face: string, edge: string]
  /** What stands behind the fence, what lies on the ground, and what stands there. */
  behind: readonly Thing[]
  /**
   * Painted without a shadow, after `behind` and before `things`: the fence covers the feet of the
   * trees behind it, and the crops cover the beds.
   */
  laid: readonly Thing[]
  /**
   * As in `behind`, whatever is larger than 50 gets a shadow at its floor.
   */
  things: readonly Thing[]
  /** What grows beside the screen of a phone. */
  wild: readonly [large: string | Drawing, small: string | Drawing, flower: string | Drawing]
}

/**
 * Seven posts, 31 apart. The last starts at 196 and the first of the next piece at 217 + 10 = 227,
 * so the distance holds across the joint.
 */
function fence(face: string, edge: string): Thing[] {
  const posts = [10, 41, 72, 103, 134, 165, 196].map((x) => path(`M${x} 14L${x + 9} 3L${x + 18} 14V58H${x}Z`, { fill: face, edge, line: 2.5 }))
  const piece = drawing(217, 62, [18, 38].map((y) => box(0, y, 217, 9, 3, { fill: face, edge, line: 2 })).join('') + posts.join(''), { resolution: 1.5 })
  // It leaves the way free.
  return [-1, 1].flatMap((side) => [244, 461, 678].map((x): Thing => [piece, side * x, 1116, 217]))
}

/** Two beds, one above the other. */
function beds(face: string, dark: string): Thing[] {
  // The face ends 8 above the dark box, which shows as the side of the bed.
  const bed = drawing(190, 46, box(0, 6, 190, 40, 16, { fill: dark }) + box(0, 2, 190, 36, 15, { fill: face }) + path('M18 14H172M18 25H172', { fill: 'none', edge: dark, line: 3, opacity: 0.5 }), { resolution: 1.5 })
  return [[bed, 252, 1186, 190], [bed, 266, 1248, 190]]
}

/** What grows in them. */
function crops(first: readonly [string, string], second: readonly [string, string]): Thing[] {
  // Tied to `beds`: each row stands 26 above the floor of its bed, 1160 against 1186 and 1222
  // against 1248, and stays within its width. Move one and the other has to follow. The two looks
  // of a row take turns; the same name twice gives a row of one kind.
  return [...[180, 228, 276, 322].map((x, index): Thing => [first[index % 2], x, 1160, 40]), ...[194, 242, 290, 336].map((x, index): Thing => [second[index % 2], x, 1222, 36])]
}

/**
 * Always at the same spot, from 1288 to 1384, so a duck, lotus, penguin or frog placed there in
 * `things` appears on the water.
 */
function pond(light: string, deep: string, shore: string): Thing {
  const shine = path('M40 36H84M104 62H150M60 70H80', { fill: 'none', edge: '#ffffff', line: 4 })
  // The water lies 2 higher than the shore, so 4 of the shore shows at the top and 8 at the
  // bottom.
  return [drawing(190, 96, `<defs>${gradient('water', light, deep)}</defs><ellipse cx="95" cy="48" rx="94" ry="47" fill="${shore}"/><ellipse cx="95" cy="46" rx="87" ry="41" fill="url(#water)"/><g opacity=".6">${shine}</g>`, { resolution: 1.25 }), -330, 1384, 190]
}

/** The same as on the island of the hall. */
const house = figure('house-with-garden', 196, { resolution: 1.5 })

/**
 * The trees show the depth: about 30 in size at a floor of 188, 74 at 222 and 110 at 248. The ones
 * near 1080 stand just behind the fence, whose floor is 1116.
 */
const farm: Landscape = {
  ...landColors.map_01,
  square: '#00000008',
  way: ['#f1dcab', '#d8b87a'],
  behind: [
    [house, -60, 192, 56], ['evergreen-tree', -212, 186, 36], ['evergreen-tree', -164, 188, 30], ['evergreen-tree', -124, 186, 26], ['evergreen-tree', 110, 188, 28], ['evergreen-tree', 152, 187, 34], ['evergreen-tree', 200, 186, 38],
    ['evergreen-tree', -254, 222, 74], ['evergreen-tree', 246, 222, 74], ['deciduous-tree', -322, 248, 110], ['deciduous-tree', 318, 246, 114], ['evergreen-tree', -362, 294, 80], ['evergreen-tree', 360, 290, 80],
    ['tulip', -290, 298, 40], ['blossom', -232, 258, 22], ['mushroom', 230, 254, 24], ['sunflower', 290, 298, 44],
    ['deciduous-tree', -330, 1074, 96], ['deciduous-tree', 312, 1078, 96], ['evergreen-tree', 364, 1082, 80],
  ],
  laid: [...fence('#fff7ea', '#c68d5b'), ...beds('#a8673a', '#7d4a26'), pond('#a8ecff', '#5fc3ee', '#5aa64b')],
  things: [
    ...crops(['carrot', 'leafy-green'], ['strawberry', 'tomato']),
    [house, -256, 1258, 168], ['duck', -314, 1354, 46], ['tulip', -142, 1250, 36], ['herb', 140, 1270, 28], ['blossom', -300, 1416, 28],
    ['sheaf-of-rice', 310, 1358, 74], ['sunflower', 280, 1412, 50], ['tulip', 330, 1420, 44],
    ['deciduous-tree', -300, 1560, 130], ['sunflower', -200, 1540, 50], ['evergreen-tree', 300, 1560, 120], ['mushroom', 210, 1530, 40],
  ],
  wild: ['deciduous-tree', 'evergreen-tree', 'tulip'],
}

/**
 * The darker triangle covers the right part of the light one and makes a second side.
 */
const pyramid = drawing(120, 76, path('M60 2L118 76H2Z', { fill: '#f1c987' }) + path('M60 2L118 76H76Z', { fill: '#d9a566' }), { resolution: 1 })
/**
 * One drawing serves palms from 74 to 150.
 */
const palm = figure('palm-tree', 164, { resolution: 1.5 })
const camel = figure('two-hump-camel', 172, { resolution: 1.5 })

/**
 * The pyramids stand in `heaven` so that the hills, painted later, hide their feet: the larger one
 * has its floor at 168, while the far hill there reaches up to about 148.
 */
const oasis: Landscape = {
  ...landColors.map_02,
  heaven: [[pyramid, -96, 168, 120], [pyramid, -14, 164, 80]],
  square: '#8a4a0009',
  way: ['#fbeccb', '#d9a868'],
  behind: [
    [camel, 98, 206, 42], [camel, 140, 208, 38], [camel, 178, 206, 34], ['cactus', -160, 208, 30],
    [palm, -226, 226, 74], ['cactus', 244, 226, 56], [palm, -318, 252, 124], [palm, 322, 250, 118], ['cactus', -356, 300, 70], ['rock', 356, 292, 56],
    ['bone', -270, 290, 34], ['spiral-shell', 286, 294, 28],
    [palm, -326, 1080, 108], ['cactus', 308, 1084, 74], [palm, 360, 1086, 92],
  ],
  laid: [...fence('#e0a468', '#8f5a2c'), ...beds('#c98a4e', '#95602e'), pond('#8ff0e6', '#35b9c9', '#7cb35a')],
  things: [
    ...crops(['watermelon', 'melon'], ['pineapple', 'pineapple']),
    [figure('hut', 130), -250, 1256, 156], ['amphora', -150, 1258, 50], ['lotus', -304, 1366, 34], ['cactus', 146, 1268, 28],
    [palm, 312, 1386, 104], ['amphora', 256, 1400, 46], ['rock', 338, 1420, 40], ['spiral-shell', -286, 1424, 28],
    [palm, -300, 1580, 150], ['cactus', 290, 1570, 110], ['bone', -190, 1540, 40],
  ],
  wild: [palm, 'cactus', 'rock'],
}

/**
 * A name alone can't carry a tint, since names are turned into figures without one; a tinted tree
 * therefore has to be a drawing. Where the list says `evergreen-tree`, the tree keeps its own
 * colours.
 */
const fir = figure('evergreen-tree', 90, { tint: 'silver' })
const peak = figure('snow-capped-mountain', 190, { tint: 'silver', resolution: 1 })
/**
 * The white strokes come after the house, so they lie on its roof and along its foot.
 */
const cabin = drawing(120, 120, icon('house', 10, 12, 100) + path('M20 56L60 25L100 56', { fill: 'none', edge: '#ffffff', line: 15 }) + path('M12 108Q60 98 108 108', { fill: 'none', edge: '#ffffff', line: 12 }), { resolution: 2 })

/**
 * All peaks share the floor of 182, above the horizon at 204, and the hills in front cover it. The
 * one at 520 lies wholly outside a phone's 360 on each side and shows on wider screens.
 */
const winter: Landscape = {
  ...landColors.map_03,
  heaven: [[peak, -210, 182, 150], [peak, -90, 182, 110], [peak, 200, 182, 160], [peak, 320, 182, 120], [peak, -420, 182, 170], [peak, 520, 182, 170]],
  square: '#1d5a8a0a',
  way: ['#e9dcc6', '#b9a68a'],
  behind: [
    [cabin, -40, 196, 54], [fir, -200, 190, 38], [fir, -150, 190, 30], [fir, 110, 190, 30], [fir, 160, 190, 38],
    [fir, -254, 224, 76], [fir, 246, 224, 76], [fir, -322, 250, 120], [fir, 318, 250, 120], ['evergreen-tree', -362, 296, 84], ['evergreen-tree', 360, 294, 84],
    ['rock', -280, 290, 34], ['ice', 284, 292, 34],
    [fir, -326, 1078, 104], [fir, 312, 1080, 100], ['evergreen-tree', 364, 1082, 80],
  ],
  laid: [...fence('#b98a62', '#7b5334'), ...beds('#8f6a4c', '#6a4a33'), pond('#d8f6ff', '#86cdee', '#ffffff')],
  things: [
    ...crops(['leafy-green', 'garlic'], ['onion', 'leafy-green']),
    [cabin, -252, 1262, 168], ['penguin', -310, 1366, 54], ['wood', -148, 1258, 42], ['ice', -286, 1424, 34],
    ['snowman', 312, 1386, 104], ['sled', 252, 1412, 62],
    [fir, -300, 1570, 140], [fir, 300, 1570, 130], ['snowman', -190, 1550, 70],
  ],
  wild: [fir, 'evergreen-tree', 'rock'],
}

const castle = figure('castle', 300)
/**
 * Tinted drawings, for the same reason as the silver fir; both serve all sizes and the `wild`
 * groups too.
 */
const darkTree = figure('deciduous-tree', 90, { tint: 'shadow' })
const darkFir = figure('evergreen-tree', 90, { tint: 'shadow' })
/**
 * Every third star is larger, four of the twelve.
 */
const stars = drawing(360, 160, [[20, 30], [70, 90], [110, 20], [150, 60], [196, 16], [230, 84], [280, 40], [330, 96], [340, 14], [40, 140], [180, 130], [300, 146]]
  .map(([x, y], index) => `<circle cx="${x}" cy="${y}" r="${index % 3 === 0 ? 2.6 : 1.6}" fill="#fff6cf"/>`).join(''), { resolution: 1.5 })

/**
 * Two star fields, 360 wide at -180 and 180, fill the width of a phone side by side; the other two
 * lie mostly above its upper edge, for long phones and tablets. The moon follows them and so
 * covers stars behind it.
 */
const night: Landscape = {
  ...landColors.map_04,
  heaven: [[stars, -180, 130, 360], [stars, 180, 110, 360], [stars, -40, -60, 360], [stars, 340, -40, 360], ['crescent-moon', 120, 136, 50]],
  square: '#1400300d',
  way: ['#b9abd3', '#7d6ba3'],
  behind: [
    [castle, -60, 202, 80], [darkFir, -212, 192, 36], [darkFir, -160, 192, 30], [darkFir, 66, 192, 28], [darkFir, 160, 192, 34], [darkFir, 206, 192, 40],
    [darkFir, -254, 224, 76], [darkFir, 246, 224, 76], [darkTree, -322, 250, 112], [darkTree, 318, 248, 114], ['headstone', -352, 298, 56], ['headstone', 352, 296, 56],
    ['candle', -292, 298, 36], ['brown-mushroom', 294, 296, 34],
    [darkTree, -330, 1076, 100], [darkTree, 314, 1080, 100], [darkFir, 364, 1082, 80],
  ],
  laid: [...fence('#5a4a80', '#33264d'), ...beds('#5f4460', '#402c46'), pond('#9df0c0', '#3f9f8c', '#4a3c6c')],
  things: [
    ...crops(['jack-o-lantern', 'jack-o-lantern'], ['brown-mushroom', 'jack-o-lantern']),
    [figure('derelict-house', 130), -252, 1258, 160], ['candle', -150, 1256, 44], ['frog', -312, 1364, 40], ['brown-mushroom', -286, 1424, 32],
    ['headstone', 314, 1378, 76], ['crystal-ball', 256, 1404, 50], ['candle', 342, 1420, 44],
    [darkTree, -300, 1570, 140], [darkFir, 300, 1570, 130], ['jack-o-lantern', -196, 1546, 50],
  ],
  wild: [darkTree, darkFir, 'headstone'],
}

/**
 * Each key becomes part of two picture names, one for the stage and one for the trees of the hall.
 * `map_01` has to stay, as the sunset trees are made from it.
 */
export const lands: Readonly<Record<string, Landscape>> = { map_01: farm, map_02: oasis, map_03: winter, map_04: night }

/** What a kind of fight changes in all lands. */
export interface Mood {
  /** From the upper edge of the sky to the lower edge of the land, each colour with its opacity. */
  light: readonly string[]
  /**
   * Painted over the light, so they keep their full colours, and without shadows.
   */
  things: readonly Thing[]
}

/** On the posts beside the way to the hero. */
function beside(looks: string | Drawing, size: number): Thing[] {
  // Works in each land because the fence leaves the same gap in all of them. Only the place is
  // mirrored, not the drawing.
  return [[looks, -146, 1100, size], [looks, 146, 1100, size]]
}

/**
 * Shared by both boss moods; its floor of 206 sets it at the horizon.
 */
const volcano = figure('volcano', 206, { resolution: 1.5 })
/** What hangs from the roof of a cave: how long, one beside the other. */
const spikes = [70, 34, 96, 46, 80, 40, 128, 60].map((length, index) => `Q${index * 64 + 24} ${300 + length * 0.3} ${index * 64 + 32} ${300 + length}Q${index * 64 + 40} ${300 + length * 0.3} ${index * 64 + 64} 292`)
/**
 * Eight spikes of 64 make the width of 512, and the edge starts and ends at 292, so the three
 * copies in the maze join without a step. The longest spike reaches 300 + 128 = 428, just within
 * the height of 430; a longer one needs a taller drawing.
 */
const ceiling = drawing(512, 430, `<defs>${gradient('rock', '#0d0a1c', '#17122c', '#2c2450')}</defs><path d="M0 0V292${spikes.join('')}V0Z" fill="url(#rock)"/>`, { resolution: 0.75 })

/** By the name of the fights' kind. */
export const moods: Readonly<Record<string, Mood>> = {
  boss: {
    light: ['#8a2a7ad0', '#ff6a4ab8', '#ffb45a78', '#ff9a5a38', '#b0507030', '#80306048'],
    things: [[volcano, -50, 206, 110], ...beside('fire', 46)],
  },
  worldBoss: {
    light: ['#5a0a1ee0', '#c0241cc8', '#ff8a3a78', '#6a1a3a50', '#4a102a58', '#3a082070'],
    things: [[volcano, -50, 206, 110], [volcano, 178, 198, 70], ['fire', -256, 1130, 60], ['fire', 300, 1142, 50], ...beside('fire', 46)],
  },
  maze: {
    light: ['#0a4a5ae0', '#2a8f96f0', '#2a809078', '#1a5a6a58', '#0a3a4a60', '#0a2a3a80'],
    things: [[ceiling, -512, 176, 512], [ceiling, 0, 176, 512], [ceiling, 512, 176, 512], ['bat', 120, 142, 66], ['gem-stone', -226, 300, 44], ['gem-stone', 222, 306, 36], ...beside('fire', 46)],
  },
  tower: {
    light: ['#0a2a7ab0', '#2a5ab090', '#5a9ad060', '#3a6ab040', '#1a3a8040', '#102a6a60'],
    things: [[figure('japanese-castle', 90), -56, 208, 112], ...beside('red-paper-lantern', 50)],
  },
  coin: { light: ['#ffb02a60', '#ffc84a50', '#ffe08a40', '#ffd86a20', '#ffb83a20', '#f0a02a30'], things: [...beside('money-bag', 50), ['coin', -182, 1112, 28], ['coin', 184, 1112, 28]] },
  sunny: { light: ['#ffe86a30', '#fff08a30', '#fff6b040', '#fff08a18', '#ffe86a10', '#ffe05a20'], things: [['sun', 140, 166, 70], ...beside('sunflower', 54)] },
  goldenPowder: { light: ['#a04ae070', '#c87af060', '#f0b0ff50', '#e090ff28', '#c070f020', '#a050e038'], things: [...beside('sparkles', 54)] },
}
