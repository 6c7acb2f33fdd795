/*
 * Builds live nodes while a JSX expression is evaluated; there is no intermediate element tree and
 * no later update. Inner expressions run first, so a parent receives children that are already
 * finished nodes. Plain functions are called with their props and answer for their own node, while
 * a component class gets a fresh node to sit on. Each prop then goes to the node through the
 * setter table, or else onto the component.
 */
import type { Component } from './Component'
import { Node } from './Node'

// Screens are written as trees: <node>, component classes and functions that return a node.

/** What every element takes: its node's name, place and children. */
export interface Place {
  name?: string
  x?: number
  y?: number
  w?: number
  h?: number
  angle?: number
  scale?: number
  scaleX?: number
  scaleY?: number
  /** Anchor as [x, y]; [0.5, 0.5] when left out. */
  anchor?: readonly [number, number]
  opacity?: number
  active?: boolean
  /** More components of the same node. */
  parts?: readonly Component[]
  children?: Children
}
/**
 * Null, undefined and false add nothing, so a condition can stand directly among the children.
 */
export type Children = Node | null | undefined | false | readonly Children[]

type ComponentClass = new () => Component
type OwnFields<C> = { [K in keyof C as K extends keyof Component ? never : K]?: C[K] }

export declare namespace JSX {
  type Element = Node
  type ElementType = 'node' | ComponentClass | ((props: never) => Node)
  interface ElementChildrenAttribute { children: unknown }
  interface IntrinsicElements { node: Place & { ref?: (node: Node) => void } }
  /** A component class as element takes its own public fields, the node's place, and `ref`, which receives the component. */
  type LibraryManagedAttributes<C, P> = C extends new () => infer I ? Place & OwnFields<I> & { ref?: (component: I) => void } : P
}

/**
 * The `-?` demands a setter for every field of `Place`, so a field added there without one does
 * not compile.
 */
const placeSetters: { [K in keyof Place]-?: (node: Node, value: never) => void } = {
  name: (node, value: string) => { node.name = value },
  x: (node, value: number) => { node.x = value },
  y: (node, value: number) => { node.y = value },
  w: (node, value: number) => { node.width = value },
  h: (node, value: number) => { node.height = value },
  angle: (node, value: number) => { node.angle = value },
  scale: (node, value: number) => { node.scale = value },
  scaleX: (node, value: number) => { node.scaleX = value },
  scaleY: (node, value: number) => { node.scaleY = value },
  anchor: (node, value: readonly [number, number]) => node.setAnchor(value[0], value[1]),
  opacity: (node, value: number) => { node.opacity = value },
  active: (node, value: boolean) => { node.active = value },
  parts: (node, value: readonly Component[]) => value.forEach((part) => node.add(part)),
  children: (node, value: Children) => addChildren(node, value),
}

export function jsx(type: JSX.ElementType, props: Record<string, unknown>): Node {
  // The function gets every prop, `ref` and place included; none is applied to its node here.
  if (typeof type === 'function' && !isComponentClass(type)) return type(props as never)
  const node = new Node(typeof type === 'string' ? '' : type.name)
  const component = typeof type === 'string' ? null : node.add(new type())
  for (const [key, value] of Object.entries(props)) {
    // Skipping undefined keeps the default of the node or component; null is assigned.
    if (value === undefined || key === 'ref') continue
    // Place names win: a component's own field called `w` or `name` cannot be set this way.
    if (key in placeSetters) placeSetters[key as keyof Place](node, value as never)
    else if (component) (component as unknown as Record<string, unknown>)[key] = value
  }
  const ref = props['ref'] as ((target: Node | Component) => void) | undefined
  // Runs after props and children are set, but before the node joins a parent.
  ref?.(component ?? node)
  return node
}

export const jsxs = jsx
export const jsxDEV = jsx

export function Fragment(): never {
  throw new Error('A tree has one root node')
}

/** Sets fields of a component in one expression, for `parts`. */
export function part<C extends Component>(type: new () => C, fields: OwnFields<C> = {}): C {
  return Object.assign(new type(), fields)
}

function isComponentClass(type: ComponentClass | ((props: never) => Node)): type is ComponentClass {
  // Arrow functions have no prototype, and `in` would throw on undefined.
  return type.prototype !== undefined && 'onLoad' in type.prototype
}

/**
 * Flattens nested lists in order: [a, [b, null], false, c] adds a, b, c.
 */
function addChildren(node: Node, children: Children): void {
  if (Array.isArray(children)) children.forEach((child: Children) => addChildren(node, child))
  else if (children instanceof Node) node.addChild(children)
}
