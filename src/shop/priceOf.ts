import { MallDBData } from '../../common/shop/MallDBData'

/** What a product costs, as buttons write it. */
export const priceOf = (product: number) => `${MallDBData.GetDiamondStoreConfig().get(product)?.price ?? ''}元`
