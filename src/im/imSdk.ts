import { replaceCallApplyForSessionMsg } from './call/callRequestCard';
import { call, callAllow, callReject } from './call/calls';
import { loginIM, loginOut, reLogin } from './login';
import { getHistory } from './messages/history';
import * as sending from './messages/sending';
import { getFriends } from './sessions/agentSessions';
import * as currentSession from './sessions/currentSession';
import { loadUnread, syncFridends } from './sessions/unread';

/** What screens may ask of messaging. The outcome shows in `imStore`; no operation throws. */
export const imSdk = {
  loginIM,
  reLogin,
  loginOut,

  getFriends,
  syncFridends,
  loadUnread,

  setCurrentSession: currentSession.setCurrentSession,
  setMassMsgCurrentSession: currentSession.setMassMsgCurrentSession,
  coverCurrentSession: currentSession.coverCurrentSession,
  clearCurrentSession: currentSession.clearCurrentSession,
  isChatOnScreen: currentSession.isChatOnScreen,
  getHistory,

  resend: sending.resend,
  sendTextMsg: sending.sendTextMsg,
  sendAudioMsg: sending.sendAudioMsg,
  sendImageMsg: sending.sendImageMsg,
  sendHouseMsg: sending.sendHouseMsg,
  sendHouseCardText: sending.sendHouseCardText,
  sendActionMsg: sending.sendActionMsg,

  call,
  callAllow,
  callReject,
  replaceCallApplyForSessionMsg,
};
