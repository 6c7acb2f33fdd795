import { Animation } from '../engine/Animation'
import { loadPicture, loadPrefab, loadSound, type LoadCallback, type Prefab } from '../engine/assets'
import type { Node } from '../engine/Node'
import type { Sprite } from '../engine/visuals'

type MaybeNode = Node | null | undefined
/** Called on the target that is given with it. */
type Callback<Target> = (this: Target) => void

/** Plays clips and loads art. What is missing gives an empty place, never an error. */
export class CCHelper {
  /** Plays a clip by name, or the default one, and calls back at its natural end. */
  static PlayAnimation<Target>(node: MaybeNode, clipName = '', target?: Target, finished?: Callback<Target>, speed?: number): void {
    const animation = animationOf(node)
    const state = animation?.getState(clipName)
    if (!animation || !state) return
    if (speed !== undefined) state.speed = speed
    if (finished) animation.finished.once(() => finished.call(target as Target))
    animation.play(clipName)
  }

  static PlayDefaultAnimation<Target>(node: MaybeNode, target?: Target, finished?: Callback<Target>, speed?: number): void {
    CCHelper.PlayAnimation(node, '', target, finished, speed)
  }

  /** Poses the node as the clip has it at one time, without playing. */
  static PlayOneFrameAnimation(node: MaybeNode, time: number, clipName?: string): void {
    const state = animationOf(node)?.getState(clipName)
    if (!state) return
    state.time = time
    state.sample()
  }

  static StopAnimation(node: MaybeNode): void {
    animationOf(node)?.stop()
  }

  /** Shows a picture as soon as it has loaded, unless the sprite was hidden meanwhile; until then, and when it fails, the old one stays. */
  static LoadSpriteFrame(sprite: Sprite | null | undefined, path: string, done?: LoadCallback<string>): void {
    CCHelper.LoadSpriteFrameWithCheck(sprite, path, null, undefined, done)
  }

  /** The same, unless the check fails by then: rows of lists may show something else when the picture arrives. */
  static LoadSpriteFrameWithCheck<Argument>(
    sprite: Sprite | null | undefined,
    path: string,
    check: ((argument: Argument) => boolean) | null,
    argument: Argument,
    done?: LoadCallback<string>,
  ): void {
    const isHidden = sprite?.isValid && !sprite.node.active
    loadPicture(path, (error, picture) => {
      if (!sprite?.isValid) return
      if (picture !== null && (!check || check(argument))) {
        sprite.frame = picture
        if (isHidden) sprite.node.active = true
      }
      done?.(error, picture)
    })
  }

  static LoadPrefab(path: string, done?: (prefab: Prefab) => void): void {
    loadPrefab(path, (_error, prefab) => { if (prefab) done?.(prefab) })
  }

  /** Answers what the audio output takes as a sound. */
  static LoadAudioSource(path: string, done?: (sound: string) => void): void {
    loadSound(path, (_error, sound) => { if (sound !== null) done?.(sound) })
  }
}

function animationOf(node: MaybeNode): Animation | null {
  return node?.isValid ? node.get(Animation) : null
}
