/*
 * Starts the kit in a browser and keeps one page on the screen. The address hash is the only
 * record of which page that is: next changes it, the hashchange event calls showPage, and showPage
 * swaps the children of the page node.
 */
import '../page.css'
import { Node } from '../../engine/Node'
import { fillView } from '../../engine/view'
import { loadRest, openScreen } from '../../render/browser'
import { runFrames } from '../../render/frameLoop'
import { registerPrefabs } from '../prefabs'
import { Cards } from './Cards'
import { Controls } from './Controls'
import { effectPages } from './Effects'
import { Lists } from './Lists'
import { Words } from './Words'

// Shows every piece of the screen kit in every state, one page at a time: kit.html#1, kit.html#2 …

const kitPages = [Controls, Lists, Words, Cards, ...effectPages]

registerPrefabs()
const screen = await openScreen(document.getElementById('game')!)
await loadRest(screen)
const root = new Node('kit')
const page = new Node('page')
root.addChild(page)
root.becomeRoot()
fillView(page)
screen.show(root)

function showPage(): void {
  // The hash counts from 1, so #3 takes index 2. An empty hash means 1; a number out of range, or
  // no number, falls back to the first page.
  const chosen = kitPages[Number(location.hash.slice(1) || 1) - 1] ?? kitPages[0]
  page.destroyChildren()
  page.addChild(chosen(next))
}

function next(): void {
  const current = Number(location.hash.slice(1) || 1)
  // After the last page comes the first: with 10 pages, 10 % 10 + 1 is 1.
  location.hash = String((current % kitPages.length) + 1)
}

addEventListener('hashchange', showPage)
showPage()
runFrames((dt) => screen.play(dt))
