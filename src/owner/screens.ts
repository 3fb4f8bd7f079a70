/*
 * Ties the route names of the owner's part of the app to the modules that draw them. Each entry is
 * a function around a dynamic import, so a module is requested when its function is called and not
 * when this list is read.
 */
import type { ScreenList } from '#/core/screenList';

/**
 * The keys are the names that navigation uses, such as `myBusinessList` in `returnTo`, so renaming
 * one means changing its callers too. `satisfies` checks the list against `ScreenList` and still
 * keeps the exact keys in its type.
 */
export const screens = {
  releaseHouse: () => import('./entrust/ReleaseHouse'),
  releaseSuccess: () => import('./entrust/ReleaseSuccess'),
  decorationBg: () => import('./entrust/DecorationBg'),
  decorationEntrust: () => import('./entrust/DecorationEntrust'),
  houseDetailEdit: () => import('./listing/HouseDetailEdit'),
  houseDetailEditSuccess: () => import('./result/HouseDetailEditSuccess'),
  faceEvaluation: () => import('./interview/FaceEvaluation'),
  myBusinessList: () => import('./houses/MyBusinessList'),
  setMoreService: () => import('./houses/SetMoreService'),
  citySaleHouseList: () => import('./houses/CitySaleHouseList'),
  uploadCertificate: () => import('./uploads/UploadCertificate'),
  imageList: () => import('./uploads/ImageList'),
  uploadVideo: () => import('./video/UploadVideo'),
  videoRecord: () => import('./video/VideoRecord'),
  citySaleHouseDetail: () => import('./jointSale/CitySaleHouseDetail'),
  saleAgreementSurvey: () => import('./jointSale/SaleAgreementSurvey'),
  commissionConfirm: () => import('./jointSale/CommissionConfirm'),
  saleAgreementDetail: () => import('./jointSale/SaleAgreementDetail'),
  dynamicHouse: () => import('./report/DynamicHouse'),
  houseSaleWeekly: () => import('./report/HouseSaleWeekly'),
} satisfies ScreenList;
