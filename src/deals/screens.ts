/*
 * Maps each screen key of the deal area to a function that imports its module, so a screen's code
 * is asked for when its function is called, not when this table is read.
 */
import type { ScreenList } from '#/core/screenList';

/**
 * satisfies checks the entries against ScreenList but keeps the literal keys in the type, so a
 * type derived from this table can still name each screen.
 */
export const screens = {
  dealOrderList: () => import('./list/DealOrderList'),
  dealSchedule: () => import('./schedule/DealSchedule'),
  servicePromise: () => import('./promises/ServicePromise'),
  myDeal: () => import('./promises/MyDeal'),
  serviceInformation: () => import('./promises/ServiceInformation'),
  agreementDetail: () => import('./agreement/AgreementDetail'),
  contractTransferTemp: () => import('./agreement/ContractTransferTemp'),
  onlineSign: () => import('./agreement/OnlineSign'),
  selectDocumentType: () => import('./identity/SelectDocumentType'),
  uploadSignImage: () => import('./identity/UploadSignImage'),
  priceList: () => import('./escrow/account/PriceList'),
  pricePoster: () => import('./escrow/account/PricePoster'),
  priceDetail: () => import('./escrow/account/PriceDetail'),
  priceMore: () => import('./escrow/transfers/PriceMore'),
  waitingMatter: () => import('./escrow/transfers/WaitingMatter'),
  waitingMatterDetail: () => import('./escrow/transfers/WaitingMatterDetail'),
  onlineOrderHouse: () => import('./online/OnlineOrderHouse'),
} satisfies ScreenList;
