import type { AdSceneId } from './AdConst'

/** What is known about the adverts of the channel. */
export class AdData {
  private static instance: AdData | null = null

  static GetInstance(): AdData {
    return (this.instance ??= new AdData())
  }

  /** The placement of a scene's advert; empty where the channel has none. */
  getAdId(_sceneId: AdSceneId): string {
    return ''
  }
}
