import type { ComponentType } from 'react';
import type { RouteKey, RouteParams } from '#/core/routes';
import HomePage from '#/home/homeTab/HomePage';

export type ScreenLoader<Params> = () => Promise<{ default: ComponentType<Params> }>;

/** The code of each screen, loaded when it is first opened. A key without a line shows `ScreenToCome`. */
export const screens: { [Key in RouteKey]?: ScreenLoader<RouteParams[Key]> } = {
  // Pages shown by every room
  articleView: () => import('#/ui/web/ArticleViewScreen'),
  myWebView: () => import('#/ui/web/MyWebViewScreen'),
  // Account, login and personal centre
  otherMobileLogin: () => import('#/account/login/OtherMobileLogin'),
  register: () => import('#/account/login/Register'),
  bindingMobile: () => import('#/account/login/BindingMobile'),
  login: () => import('#/account/login/OneTapLogin'),
  resetPassword: () => import('#/account/security/ResetPassword'),
  verificationMobile: () => import('#/account/security/VerificationMobile'),
  bindingNewMobile: () => import('#/account/security/BindingNewMobile'),
  cancelAccount: () => import('#/account/security/CancelAccount'),
  cancelAgreement: () => import('#/account/security/CancelAgreement'),
  setting: () => import('#/account/mine/Setting'),
  // Home, search and house lists
  // Every start shows it, so it comes with the first bundle.
  homePage: async () => ({ default: HomePage }),
  location: () => import('#/home/Location'),
  searchPage: () => import('#/home/search/SearchPage'),
  sellHouseList: () => import('#/home/saleList/SellHouseList'),
  rentHouseList: () => import('#/home/tradeList/RentHouseList'),
  rentHouseListNew: () => import('#/home/rentHome/RentHouseListNew'),
  estateList: () => import('#/home/estateList/EstateList'),
  demandHouse: () => import('#/home/demand/DemandHouse'),
  houseCardList: () => import('#/home/houseCard/HouseCardList'),
  editHouseCard: () => import('#/home/houseCard/EditHouseCard'),
  activityHouse: () => import('#/home/activity/ActivityHouse'),
  freeDesign: () => import('#/home/freeDesign/FreeDesign'),
  // House and estate detail
  houseDetail: () => import('#/detail/house/HouseDetail'),
  imageListViewer: () => import('#/detail/viewers/ImageListViewer'),
  vrTour: () => import('#/detail/viewers/VrTour'),
  houseFinishList: () => import('#/detail/deals/HouseFinishList'),
  takeLookFeedback: () => import('#/detail/feedback/TakeLookFeedback'),
  // Messages, chat and calls
  msgChat: () => import('#/chat/conversation/MsgChat'),
  cloudHistoryMsg: () => import('#/chat/conversation/CloudHistoryMsg'),
  addSentences: () => import('#/chat/phrases/AddSentences'),
  managerSentences: () => import('#/chat/phrases/ManagerSentences'),
  message: () => import('#/chat/MessageTab'),
  messageList: () => import('#/chat/MessageTab'),
};
