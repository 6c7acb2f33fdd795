/*
 * Builds the hero quality rows, with attack speed growing by the same factor as attack.
 */
import { makeTable } from '../table'
import { qualityRows } from './RoleQualityConfig'

const ratios = [1, 1.08, 1.1, 1.1, 1.12, 1.12, 1.15, 1.15, 1.18, 1.2, 1.22, 1.24, 1.26, 1.28, 1.3]

export const HeroQualityConfig = makeTable('HeroQualityConfig', qualityRows(ratios, (attack) => attack), 'HeroTypeConfig')
