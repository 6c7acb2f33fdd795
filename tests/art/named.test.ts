import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { allPictures } from '../../art/pictures'
import { BattleConfig } from '../../src/battle/BattleConst'
import { AUDIO_EFFECT_PATH, AudioDefine, MUSIC_PATH } from '../../src/framework/AudioConst'
import { AttackPropStaticConfig, CardInfoPropIcon, QualityStaticConfig } from '../../src/inventory/CardConst'
import { ItemIconRootPath, ItemQualityStaticConfig } from '../../src/inventory/ItemConst'
import { soundPaths } from '../../src/render/sound'
import { StageIconImagePath, StageMapGridImagePath, StageMapImagePath } from '../../src/stages/StageConst'
import { HeroBulletSkillConfig } from '../../src/tables/combat/HeroBulletSkillConfig'
import { HeroSkillStudyConfig } from '../../src/tables/combat/HeroSkillStudyConfig'
import { PropTypeConfig } from '../../src/tables/combat/PropTypeConfig'
import { RoleSkillStudyConfig } from '../../src/tables/combat/RoleSkillStudyConfig'
import { SkillTypeConfig } from '../../src/tables/combat/SkillTypeConfig'
import { HeroTypeConfig } from '../../src/tables/inventory/HeroTypeConfig'
import { ItemMaterial } from '../../src/tables/inventory/ItemMaterial'
import { RoleTypeConfig } from '../../src/tables/inventory/RoleTypeConfig'
import { Mapconfig } from '../../src/tables/stage/Mapconfig'
import { MonsterTypeConfig } from '../../src/tables/stage/MonsterTypeConfig'

const pictures = new Set(Object.values(allPictures()).flat().map(({ path }) => path))

function missing(paths: Iterable<string | undefined>): string[] {
  return [...new Set(paths)].filter((path) => path !== undefined && !pictures.has(path)) as string[]
}

test('every picture that tables and constants name exists', () => {
  const skills = [PropTypeConfig, RoleSkillStudyConfig, HeroSkillStudyConfig, HeroBulletSkillConfig]
  expect(missing([
    ...ItemMaterial.config.map(({ path }) => path && ItemIconRootPath + path),
    ...Object.keys(ItemQualityStaticConfig).map((color) => `${ItemIconRootPath}img_item_frame_${color}`),
    ...Object.values(AttackPropStaticConfig).map(({ iconPath }) => iconPath),
    ...Object.values(QualityStaticConfig).flatMap((row) => [row.avatarImgPath, row.roleQualityImgPath, row.heroQualityImgPath, row.qualityDescImgPath]),
    ...Object.values(CardInfoPropIcon),
    ...skills.flatMap(({ config }) => config.map(({ icon }) => icon && BattleConfig.SkillIconRootPath + icon)),
    ...Mapconfig.config.flatMap(({ map, grid1, grid2, icon }) => {
      return [StageMapImagePath + map, StageMapGridImagePath + grid1, StageMapGridImagePath + grid2, StageIconImagePath + icon]
    }),
    ...MonsterTypeConfig.config.map(({ show_prefab }) => show_prefab),
    ...HeroTypeConfig.config.map(({ group_id }) => `ArtAssets/Avatar/Prefab/H00${group_id}`),
    ...RoleTypeConfig.config.flatMap(({ group_id, max_fight_level }) => Array.from({ length: max_fight_level + 1 }, (_, level) => {
      return `ArtAssets/Avatar/Prefab/R${String(group_id).padStart(3, '0')}${level}`
    })),
  ])).toEqual([])
})

/** All texts in single quotes that stand in the game's sources. */
function quotedTexts(): string[] {
  return readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file))
    .flatMap((file) => [...readFileSync(join('src', file), 'utf8').matchAll(/["']([\w/]+)["']/g)].map((match) => match[1]!))
}

test('every picture that a screen names exists', () => {
  const texts = quotedTexts()
  const names = new Set([...pictures].map((path) => path.slice(path.lastIndexOf('/') + 1)))
  expect(missing(texts.filter((text) => /^(ui|icon|effect|login|stage)\/\w/.test(text)))).toEqual([])
  expect(texts.filter((text) => /^(icon|img|map)_\w*\w$/i.test(text) && !text.endsWith('_') && !names.has(text))).toEqual([])
})

test('every sound that tables and constants name exists', () => {
  const named = [
    ...Object.values(AudioDefine).map((name) => (name.startsWith('music') ? MUSIC_PATH : AUDIO_EFFECT_PATH) + name),
    ...SkillTypeConfig.config.flatMap(({ audio_path }) => (audio_path ? [AUDIO_EFFECT_PATH + audio_path] : [])),
  ]
  expect(named.filter((path) => !soundPaths.includes(path))).toEqual([])
})
