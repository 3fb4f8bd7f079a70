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
  talkingAgent: () => import('#/chat/call/voice/TalkingAgent'),
  talkingAgentNoHouse: () => import('#/chat/call/voice/TalkingAgentNoHouse'),
  talkingAgentVideo: () => import('#/chat/call/video/TalkingAgentVideo'),
  talkingAgentVideoAndroid: () => import('#/chat/call/video/TalkingAgentVideoAndroid'),
  talkingView: () => import('#/chat/call/TalkingView'),
  talkView: () => import('#/chat/call/TalkView'),
};
