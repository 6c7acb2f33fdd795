import { AIObjectType } from '../../../common/battle/FighterConst'
import { Hero } from './Hero'
import { LifeTimer } from './LifeTimer'

/** The hero's copy: it fights for a while and deals a share of the damage. */
export class CloneHero extends Hero {
  override readonly kind = AIObjectType.CloneHero
  /** Handed back to its pool. */
  isRecycle = false
  readonly life = new LifeTimer(this)
  private mainHero: Hero | null = null

  getMainRole(): Hero | null {
    return this.mainHero
  }

  setMainRole(hero: Hero): void {
    this.mainHero = hero
  }

  scheduleRemove(time: number): void {
    this.life.scheduleRemove(time)
  }

  /** The picks of the battle stay with the hero. */
  protected override studyPicks(): void {}

  /** The bar below the board is the hero's own. */
  override showHp(): void {}

  override showFireBulletEffect(): void {}

  onRecycle(): void {
    this.isRecycle = true
    this.life.cancel()
  }
}
