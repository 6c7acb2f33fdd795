/*
 * Draws the landscapes, tabs and small signs of the missions. scene gives each landscape its sky,
 * clipped land and rim, and the callers pass in the land as SVG text and the figures as layers.
 * missionPictures collects everything, including two pictures whose paths lie outside "mission/":
 * icon/clover and ui/row_ready.
 */
import { box, circle, drawing, figure, fitted, gradient, halo, layer, layered, path, picture, star, type Layer, type Picture } from '../draw'
import { palette as c } from '../palette'

// Where the points of missions are gathered, below "mission/".

const CORNER = 18

/** A landscape with round corners and a line around it. */
function scene(width: number, height: number, sky: string[], land: string, edge: string, figures: Layer[] = []): Layer[] {
  // The land becomes part of the same SVG, so its own ids must differ from scene and sky; the
  // callers use near, sun and moon.
  const clip = `<clipPath id="scene"><rect x="2" y="2" width="${width - 4}" height="${height - 4}" rx="${CORNER}"/></clipPath>`
  const ground = `<defs>${gradient('sky', ...sky)}${clip}</defs><g clip-path="url(#scene)"><rect width="${width}" height="${height}" fill="url(#sky)"/>${land}</g>`
  // The rim goes last, so it covers the cut edge of the land and lies over the figures, which the
  // clip does not touch.
  return [
    layer(drawing(width, height, ground)),
    ...figures,
    layer(drawing(width, height, box(0, 0, width, height, CORNER + 2, { fill: 'none', edge, line: 4 }))),
  ]
}

/**
 * Takes the middle and the foot instead of a corner: the tulip at 480, 178 with size 42 gets its
 * corner at 459 and 136. The size can change without the figure leaving the ground.
 */
const standing = (name: string, x: number, floor: number, size: number) => fitted(figure(name, 64), x - size / 2, floor - size, size, size, { floor: true })

/** The daily missions: clovers grow towards a box. */
function garden(): Picture {
  // The hills run on to 640 and 200, past the picture's 632 by 196, so no sky shows at the sides
  // or the foot. The sun's glow is painted last and brightens both hills.
  const land = `<defs>${gradient('near', '#9edb78', '#79c463')}${halo('sun', '#fff6c0', 0.9)}</defs>`
    + '<path d="M0 104C90 60 170 66 250 96C330 52 440 50 520 92C570 76 610 80 640 92V200H0Z" fill="#b5e3c0"/>'
    + '<path d="M0 146C120 108 240 118 340 136C450 106 560 112 640 132V200H0Z" fill="url(#near)"/>'
    + '<circle cx="540" cy="92" r="110" fill="url(#sun)"/>'
  // The order of the figures is from back to front: the trees on the far hill come first, the
  // flowers near the viewer after them.
  return layered('mission/garden', 632, 196, scene(632, 196, ['#7cc9f7', '#c9ecfb'], land, '#7fb878', [
    standing('evergreen-tree', 372, 104, 44), standing('evergreen-tree', 424, 104, 66),
    standing('blossom', 84, 184, 26), standing('four-leaf-clover', 262, 186, 28), standing('blossom', 416, 184, 24),
    standing('tulip', 480, 178, 42), standing('sunflower', 616, 150, 44),
  ]))
}

/** The first seven days: an evening with stars. */
function evening(): Picture {
  // Middle and outer radius of each star. The inner radius is a third of the outer one, which
  // makes four thin points.
  const stars = [[352, 30, 7], [400, 62, 5], [452, 26, 6], [370, 96, 5], [474, 82, 5], [300, 18, 4], [610, 30, 5], [326, 66, 4]] as const
  // The moon's glow comes before the stars and the hills, so the hills hide its lower part.
  const land = `<defs>${gradient('near', '#8a5fc0', '#6f46a8')}${halo('moon', '#ffd9a0', 0.8)}</defs>`
    + '<circle cx="556" cy="96" r="130" fill="url(#moon)"/>'
    + stars.map(([x, y, size]) => path(star(x, y, size, size / 3, 4), { fill: c.white, opacity: 0.85 })).join('')
    + '<path d="M0 148C110 96 220 104 320 140C430 92 540 96 640 138V240H0Z" fill="#9a72cc" opacity=".8"/>'
    + '<path d="M0 184C130 150 250 158 350 174C460 148 560 152 640 170V240H0Z" fill="url(#near)"/>'
  return layered('mission/evening', 632, 236, scene(632, 236, ['#6a63d6', '#b27be0', '#f0a9c8'], land, '#6b4aa5'))
}

/** What the weeks and months are about. */
function banners(): Picture[] {
  const hills = (far: string, near: string) => `<path d="M0 120C120 70 250 84 350 112C450 70 560 74 640 104V190H0Z" fill="${far}"/><path d="M0 152C130 124 260 130 360 144C470 122 560 126 640 138V190H0Z" fill="${near}"/>`
  const rainbow = ['#ff8f80', '#ffc25c', '#fff08a', '#9fe08a', '#8fc8ff', '#c6a2f2']
    .map((color, band) => circle(520, 186, 150 - band * 11, { fill: 'none', edge: color, line: 11, opacity: 0 })).join('')
  // The key hangs in the air and is therefore placed by its corner; the figures of the other two
  // banners are placed by their foot.
  return [
    layered('mission/keys', 632, 186, scene(632, 186, ['#8ad3fa', '#e3f6ff'], `<g opacity=".8">${rainbow}</g>${hills('#b5e3c0', '#8fd07a')}`, '#6fb3dd', [fitted(figure('key', 160, { turn: -12 }), 470, 16, 116, 112)])),
    layered('mission/training', 632, 186, scene(632, 186, ['#ffd08a', '#fff0c9'], hills('#f2c67c', '#a9cf70'), '#e0a24c', [
      standing('flexed-biceps', 466, 150, 64), standing('rooster', 540, 162, 92), standing('fire', 602, 158, 40),
    ])),
    layered('mission/gifts', 632, 186, scene(632, 186, ['#c9a4f5', '#f7dcff'], hills('#e3bdf0', '#b98ae0'), '#9a6cc9', [
      standing('balloon', 52, 96, 60), standing('balloon', 366, 92, 46), standing('wrapped-gift', 130, 112, 82), standing('wrapped-gift', 222, 108, 62),
      standing('confetti-ball', 306, 112, 56),
    ])),
  ]
}

/** Tabs like windows into the sky: the chosen one is lit. */
function activityTabs(): Picture[] {
  // The parameter path hides the imported function of that name, so no outline can be drawn with
  // path() in here.
  const tab = (path: string, top: string, bottom: string, edge: string) => {
    const face = `<defs>${gradient('face', top, bottom)}</defs>` + box(0, 0, 96, 96, 24, { fill: 'url(#face)', edge, line: 4 })
    return picture(path, drawing(96, 96, face), [30, 30, 30, 30])
  }
  // Both tabs have the same size, radius and borders, so choosing one changes nothing but its
  // colours.
  return [tab('mission/tab', '#f2faff', '#d3ebfa', '#a9d0ea'), tab('mission/tab_selected', '#7cc6ff', c.blue, c.blueEdge)]
}

export function missionPictures(): Picture[] {
  // ui/row_ready has the size, radius and borders of the rank rows in the lobby pictures: 72 by
  // 72, 18, and 26, 26, 26, 28.
  return [
    garden(),
    evening(),
    ...banners(),
    ...activityTabs(),
    layered('mission/prize', 92, 92, [fitted(figure('fox', 120), 0, 0, 92, 92)]),
    layered('icon/clover', 64, 64, [fitted(figure('four-leaf-clover', 84), 2, 2, 60, 60)]),
    picture('ui/row_ready', drawing(72, 72, box(0, 3, 72, 69, 18, { fill: c.orangeEdge }) + `<defs>${gradient('face', '#fffbe0', '#ffefb0')}</defs>` + box(0, 0, 72, 69, 18, { fill: 'url(#face)', edge: c.orange, line: 4 })), [26, 26, 26, 28]),
  ]
}
