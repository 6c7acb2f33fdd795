import { ItemTypeId } from '../inventory/ItemConst'

/** The login gifts; each is named by the item that says that it was bought. */
export const FirstRechargeIdx = {
  Idx1: ItemTypeId.FIRST_RECHARGE_1,
  Idx2: ItemTypeId.FIRST_RECHARGE_2,
  Idx3: ItemTypeId.FIRST_RECHARGE_3,
} as const
export type FirstRechargeIdx = (typeof FirstRechargeIdx)[keyof typeof FirstRechargeIdx]

export const FirstRechargeAwardState = { CanNotGet: 1, CanGet: 2, Geted: 3 } as const
export type FirstRechargeAwardState = (typeof FirstRechargeAwardState)[keyof typeof FirstRechargeAwardState]

export const FIRST_RECHARGE_DAYS = [1, 2, 3] as const

export interface FirstRechargeTier {
  readonly itemTypeId: FirstRechargeIdx
  /** The product that brings it. */
  readonly mallIdx: number
  readonly descSpriteName: string
}

export const FirstRechargeStaticConfig: readonly FirstRechargeTier[] = [
  { itemTypeId: FirstRechargeIdx.Idx1, mallIdx: 10024, descSpriteName: 'zi_schl_ph' },
  { itemTypeId: FirstRechargeIdx.Idx2, mallIdx: 10025, descSpriteName: 'zi_schl_lj' },
  { itemTypeId: FirstRechargeIdx.Idx3, mallIdx: 10026, descSpriteName: 'zi_schl_ls' },
]

/** The product that brings all three. */
export const FirstRechargeAllIndex = 10027

export const FirstRechargeDescPath = 'RawAssets/UI/Module/FirstRechargeUI/Image/'
