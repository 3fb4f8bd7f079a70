import type { ComponentType } from 'react';
import type { RouteKey, RouteParams } from '#/core/routes';

export type ScreenLoader<Params> = () => Promise<{
  default: ComponentType<Params>;
  /** Small scenes that look like the screen and ask no server. A likely screen's are drawn unseen before the tap. */
  rehearsal?: ComponentType[];
}>;

/** The code of each screen, loaded when it is first opened. A key without a line shows `ScreenToCome`. */
export const screens: { [Key in RouteKey]?: ScreenLoader<RouteParams[Key]> } = {
  // Pages shown by every room
  articleView: () => import('#/ui/web/ArticleViewScreen'),
  myWebView: () => import('#/ui/web/MyWebViewScreen'),
  // Account, login and personal centre
  otherMobileLogin: () => import('#/account/login/OtherMobileLogin'),
  register: () => import('#/account/register/Register'),
  bindingMobile: () => import('#/account/login/BindingMobile'),
  login: () => import('#/account/login/OneTapLogin'),
  resetPassword: () => import('#/account/security/ResetPassword'),
  verificationMobile: () => import('#/account/security/VerificationMobile'),
  bindingNewMobile: () => import('#/account/security/BindingNewMobile'),
  cancelAccount: () => import('#/account/security/CancelAccount'),
  cancelAgreement: () => import('#/account/security/CancelAgreement'),
  setting: () => import('#/account/mine/Setting'),
  customerView: () => import('#/account/profile/CustomerView'),
  customerAvatarEdit: () => import('#/account/profile/CustomerAvatarEdit'),
  customerFieldEdit: () => import('#/account/profile/CustomerFieldEdit'),
  settingView: () => import('#/account/settings/SettingView'),
  aboutUs: () => import('#/account/settings/AboutUs'),
  feedback: () => import('#/account/settings/Feedback'),
  houseViewLog: () => import('#/account/houses/HouseViewLog'),
  attentionHouse: () => import('#/account/houses/AttentionHouse'),
  myAgentList: () => import('#/account/agents/MyAgentList'),
  agentInvite: () => import('#/account/agents/AgentInvite'),
  evaluateAgent: () => import('#/account/evaluation/EvaluateAgent'),
  serviceEvaluation: () => import('#/account/evaluation/ServiceEvaluation'),
  agentCommentList: () => import('#/account/evaluation/AgentCommentList'),
  houseComplaint: () => import('#/account/complaints/HouseComplaint'),
  personReportList: () => import('#/account/complaints/PersonReportList'),
  // Home, search and house lists
  // Every start shows it, so it comes with the first bundle.
  homePage: async () => require('#/home/homeTab/HomePage'),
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
  mapHouse: () => import('#/home/map/MapHouse'),
  newSearchPage: () => import('#/home/map/nameSearch/NewSearchPage'),
  // House and estate detail
  houseDetail: () => import('#/detail/house/HouseDetail'),
  roomDetail: () => import('#/detail/room/RoomDetail'),
  estateDetail: () => import('#/detail/estate/EstateDetail'),
  imageListViewer: () => import('#/detail/viewers/ImageListViewer'),
  vrTour: () => import('#/detail/viewers/VrTour'),
  houseFinishList: () => import('#/detail/deals/HouseFinishList'),
  takeLookFeedback: () => import('#/detail/feedback/TakeLookFeedback'),
  houseMapAround: () => import('#/detail/surroundings/HouseMapAround'),
  mapPublicSupport: () => import('#/detail/surroundings/MapPublicSupport'),
  mapSearchPlace: () => import('#/detail/commute/MapSearchPlace'),
  mapToSetAdressLine: () => import('#/detail/commute/MapToSetAdressLine'),
  compareHouse: () => import('#/detail/compare/houses/CompareHouse'),
  compareHouseSelect: () => import('#/detail/compare/houses/CompareHouseSelect'),
  estateComparison: () => import('#/detail/compare/estates/EstateComparison'),
  addEstateList: () => import('#/detail/compare/estates/AddEstateList'),
  estateComparisonInfo: () => import('#/detail/compare/estates/table/EstateComparisonInfo'),
  riskWarning: () => import('#/detail/risk/RiskWarning'),
  timeLine: () => import('#/detail/timeline/TimeLine'),
  // Messages, chat and calls
  msgChat: () => import('#/chat/conversation/MsgChat'),
  cloudHistoryMsg: () => import('#/chat/conversation/CloudHistoryMsg'),
  addSentences: () => import('#/chat/phrases/AddSentences'),
  managerSentences: () => import('#/chat/phrases/ManagerSentences'),
  message: () => import('#/chat/MessageTab'),
  messageList: () => import('#/chat/MessageTab'),
  talkingAgent: () => import('#/chat/call/voice/TalkingAgent'),
  talkingAgentNoHouse: () => import('#/chat/call/voice/TalkingAgentNoHouse'),
  talkingAgentVideo: () => import('#/chat/call/video/TalkingAgentVideo'),
  talkingAgentVideoAndroid: () => import('#/chat/call/video/TalkingAgentVideoAndroid'),
  talkingView: () => import('#/chat/call/TalkingView'),
  talkView: () => import('#/chat/call/TalkView'),
};
