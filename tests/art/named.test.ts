/*
 * Compares the paths by which the game asks for pictures and sounds with those that allPictures
 * and soundPaths offer. The paths are composed from tables and constants, collected from quoted
 * texts in the sources, or observed on the nodes of a running client before the login. Each test
 * filters out what is on offer and expects an empty list, so a failure prints the very paths that
 * lack something.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { namesIn } from '../../art/namesIn'
import { allPictures } from '../../art/pictures'
import { BattleConfig } from '../../common/battle/BattleConst'
import { HeroBulletSkillConfig } from '../../common/battle/HeroBulletSkillConfig'
import { heroSkillIcon } from '../../common/battle/heroSkillIcon'
import { HeroSkillStudyConfig } from '../../common/battle/HeroSkillStudyConfig'
import { HeroSkillTypeConfig } from '../../common/battle/HeroSkillTypeConfig'
import { PropTypeConfig } from '../../common/battle/PropTypeConfig'
import { RoleSkillStudyConfig } from '../../common/battle/RoleSkillStudyConfig'
import { SkillTypeConfig } from '../../common/battle/SkillTypeConfig'
import { AttackPropStaticConfig, CardInfoPropIcon, QualityStaticConfig } from '../../common/inventory/CardConst'
import { HeroTypeConfig } from '../../common/inventory/HeroTypeConfig'
import { ItemIconRootPath, ItemQualityStaticConfig } from '../../common/inventory/ItemConst'
import { ItemMaterial } from '../../common/inventory/ItemMaterial'
import { RoleTypeConfig } from '../../common/inventory/RoleTypeConfig'
import { CoinMallConfig } from '../../common/shop/CoinMallConfig'
import { DiamondMallConfig } from '../../common/shop/DiamondMallConfig'
import { ItemMallConfig } from '../../common/shop/ItemMallConfig'
import { Mapconfig } from '../../common/stages/Mapconfig'
import { MonsterTypeConfig } from '../../common/stages/MonsterTypeConfig'
import { StageIconImagePath, StageMapGridImagePath, StageMapImagePath } from '../../common/stages/StageConst'
import { AUDIO_EFFECT_PATH, AudioDefine, MUSIC_PATH } from '../../src/framework/AudioConst'
import { soundPaths } from '../../src/render/sound'
import { createClient } from '../support/client'

const goodsFolder = 'RawAssets/UI/Module/MallUI/Image/'
const pictures = new Set(Object.values(allPictures()).flat().map(({ path }) => path))

/**
 * undefined means that a row wants no picture, and passes; other values must match a path letter
 * for letter. A path shared by several rows is reported once.
 */
function missing(paths: Iterable<string | undefined>): string[] {
  return [...new Set(paths)].filter((path) => path !== undefined && !pictures.has(path)) as string[]
}

test('every picture that tables and constants name exists', () => {
  const skills = [PropTypeConfig, RoleSkillStudyConfig, HeroSkillStudyConfig, HeroBulletSkillConfig]
  // Goods of the item shop are numbered after the hidden ones are taken out, so hiding a row moves
  // the numbers of those behind it. The first visible one needs picture 2.
  expect(missing([
    ...ItemMaterial.config.map(({ path }) => path && ItemIconRootPath + path),
    ...Object.keys(ItemQualityStaticConfig).map((color) => `${ItemIconRootPath}img_item_frame_${color}`),
    ...Object.values(AttackPropStaticConfig).map(({ iconPath }) => iconPath),
    ...Object.values(QualityStaticConfig).flatMap((row) => [row.avatarImgPath, row.roleQualityImgPath, row.heroQualityImgPath, row.qualityDescImgPath]),
    ...Object.values(CardInfoPropIcon),
    ...skills.flatMap(({ config }) => config.map(({ icon }) => icon && BattleConfig.SkillIconRootPath + icon)),
    ...HeroTypeConfig.config.flatMap(({ group_id }) => [...HeroSkillTypeConfig.config, ...HeroBulletSkillConfig.config].map(({ type_id }) => {
      // There may be no icon for a pair of type and group. Without the check the root path would
      // be joined to undefined and reported as a missing picture.
      const icon = heroSkillIcon(type_id, group_id)
      return icon && BattleConfig.SkillIconRootPath + icon
    })),
    ...Mapconfig.config.flatMap(({ map, grid1, grid2, icon }) => {
      // These four columns have no such check: one left undefined would give a path ending in
      // "undefined" and fail the test.
      return [StageMapImagePath + map, StageMapGridImagePath + grid1, StageMapGridImagePath + grid2, StageIconImagePath + icon]
    }),
    ...MonsterTypeConfig.config.map(({ show_prefab }) => show_prefab),
    // The pictures of goods bear the number of their place; what comes first on the item page is free.
    ...DiamondMallConfig.config.map((_, index) => `${goodsFolder}img_shangcheng_shangpin_zuanshi_${index + 1}`),
    ...CoinMallConfig.config.map((_, index) => `${goodsFolder}img_shangpin_jinbi_${index + 1}`),
    ...ItemMallConfig.config.filter((good) => good.hide_in_mall !== 1).map((_, index) => `${goodsFolder}icon_shangcheng_item_${index + 2}`),
    ...HeroTypeConfig.config.map(({ group_id }) => `ArtAssets/Avatar/Prefab/H00${group_id}`),
    ...RoleTypeConfig.config.flatMap(({ group_id, max_fight_level }) => Array.from({ length: max_fight_level + 1 }, (_, level) => {
      // One picture for each level from 0 up to max_fight_level, hence the + 1. Group 11 at level
      // 3 gives R0113.
      return `ArtAssets/Avatar/Prefab/R${String(group_id).padStart(3, '0')}${level}`
    })),
  ])).toEqual([])
})

/** All texts in single quotes that stand in the game's sources. */
function quotedTexts(): string[] {
  // Double quotes count as well. Only letters, digits, underscores and slashes may stand between
  // them, so 'ui/row_done' is found, while '../support/client' and whole sentences are passed
  // over.
  return ['common', 'src']
    .flatMap((folder) => namesIn(folder, { recursive: true }).map((file) => join(folder, file)))
    .filter((file) => /\.tsx?$/.test(file))
    .flatMap((file) => [...readFileSync(file, 'utf8').matchAll(/["']([\w/]+)["']/g)].map((match) => match[1]))
}

test('every picture that a screen names exists', () => {
  const texts = quotedTexts()
  const names = new Set([...pictures].map((path) => path.slice(path.lastIndexOf('/') + 1)))
  expect(missing(texts.filter((text) => /^(ui|icon|effect|login|stage)\/\w/.test(text)))).toEqual([])
  // These texts are compared with the last part of a path only, so img_lattice_jia is found
  // without its folders. A text ending in an underscore is no whole name and is skipped.
  expect(texts.filter((text) => /^(icon|img|map)_\w*\w$/i.test(text) && !text.endsWith('_') && !names.has(text))).toEqual([])
})

test('nothing that can be seen before the login has to be waited for', async () => {
  const client = await createClient()
  // The modules are loaded after createClient because destructuring takes the value that liveRoot
  // has at this moment; it has to be the client's root already.
  const { liveRoot } = await import('../../src/engine/Node')
  const { Sprite } = await import('../../src/engine/visuals')
  const { UIManager } = await import('../../src/framework/UIManager')
  const { ModuleDefine } = await import('../../src/framework/ModuleDefine')
  const { UIContainerType } = await import('../../src/framework/UIContainer')
  const seen = new Set<string>()
  // Frames add up in seen over all looks. A node without a Sprite adds an empty name, which the
  // check at the end leaves out.
  const look = () => {
    client.run(1.5)
    for (const node of liveRoot!.walk()) if (node.live) seen.add(node.get(Sprite)?.frame ?? '')
  }
  look()
  const { NoticeUI, PrivacyUI, AgeTipsUI, SelectServerUI, CommonTipsUI } = ModuleDefine
  const layer = UIContainerType.popUIType
  for (const screen of [NoticeUI, AgeTipsUI, SelectServerUI]) {
    UIManager.open(screen, layer)
    look()
  }
  UIManager.open(PrivacyUI, layer, { isPrivacyPolicy: true })
  look()
  UIManager.open(CommonTipsUI, layer, { tipsTxt: '？' })
  look()
  const first = new Set(allPictures()['first'].map(({ path }) => path))
  expect([...seen].filter((path) => path && !first.has(path))).toEqual([])
  // Had no screen been drawn, the list above would be empty as well; the count proves that there
  // was something to check.
  expect(seen.size).toBeGreaterThan(30)
})

test('every sound that tables and constants name exists', () => {
  const named = [
    ...Object.values(AudioDefine).map((name) => (name.startsWith('music') ? MUSIC_PATH : AUDIO_EFFECT_PATH) + name),
    ...SkillTypeConfig.config.flatMap(({ audio_path }) => (audio_path ? [AUDIO_EFFECT_PATH + audio_path] : [])),
  ]
  expect(named.filter((path) => !soundPaths.includes(path))).toEqual([])
})
