import type { ScreenList } from '#/core/screenList';

export const screens = {
  msgChat: () => import('./conversation/MsgChat'),
  cloudHistoryMsg: () => import('./conversation/CloudHistoryMsg'),
  addSentences: () => import('./phrases/AddSentences'),
  managerSentences: () => import('./phrases/ManagerSentences'),
  message: () => import('./MessageTab'),
  messageList: () => import('./MessageTab'),
  talkingAgent: () => import('./call/voice/TalkingAgent'),
  talkingAgentNoHouse: () => import('./call/voice/TalkingAgentNoHouse'),
  talkingAgentVideo: () => import('./call/video/TalkingAgentVideo'),
  talkingAgentVideoAndroid: () => import('./call/video/TalkingAgentVideoAndroid'),
  talkingView: () => import('./call/TalkingView'),
  talkView: () => import('./call/TalkView'),
} satisfies ScreenList;
