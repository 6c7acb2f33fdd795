import { figureFolder } from '../../../common/figureFolder'
import type { Prefab } from '../../engine/assets'
import { Figure } from '../../engine/Figure'
import { hasPicture } from '../../engine/pictures'
import { RoleFigure } from './RoleFigure'

/** The figure of a role, hero, monster or boss: there is one for every picture of the folder. */
export function findFigure(name: string): Prefab | null {
  const picture = figureFolder + name
  if (!hasPicture(picture)) return null
  if (name.startsWith('R')) return () => <RoleFigure name={name} picture={picture} />
  const isEnemy = name.startsWith('M') || name.startsWith('B')
  return () => (
    <node name={name}>
      <node name="Pos">
        <Figure picture={picture} first={isEnemy ? 'Run' : 'Stand'} />
      </node>
    </node>
  )
}
