import type { CompanySwitches } from '#/core/records/city';

/** The app knows each task by this number, its `welfareAllowanceType`. */
export const TASK = {
  signIn: 1,
  realName: 2,
  recommendOwnHouse: 3,
  shareHouse: 4,
  shareAgentsHouse: 5,
  ownVideo: 6,
  identityCard: 7,
  ownPhotos: 8,
  goodRoomUpgrade: 9,
  viewGoodRoom: 10,
  houseCard: 11,
  inviteFriend: 12,
  propertyCertificate: 13,
} as const;

export type TaskType = (typeof TASK)[keyof typeof TASK];

export interface Task {
  type: TaskType;
  title: string;
  tip: string;
  award: number;
  /** How often it pays: in a day when `daily`, else ever. */
  times: number;
  daily?: boolean;
  /** What the company of a city must offer, besides coins, for anybody to do it there. */
  needs?: keyof CompanySwitches;
}

// biome-ignore format: one row for each task
export const TASKS: Task[] = [
  { type: TASK.signIn, title: '每日签到', tip: '每天来看看，津贴天天领', award: 5, times: 1, daily: true },
  { type: TASK.shareHouse, title: '分享房源', tip: '把好房分享给微信好友', award: 10, times: 3, daily: true },
  { type: TASK.shareAgentsHouse, title: '分享经纪人推荐的房源', tip: '分享经纪人为您挑选的房源', award: 10, times: 3, daily: true },
  { type: TASK.houseCard, title: '完善找房卡', tip: '说说您的需求，推荐更准', award: 50, times: 1 },
  { type: TASK.realName, title: '实名认证', tip: '认证后可在线签约', award: 100, times: 1 },
  { type: TASK.viewGoodRoom, title: '约看vu好房', tip: '预约并完成一次实地看房', award: 80, times: 3, needs: 'goodRoomSwitch' },
  { type: TASK.inviteFriend, title: '邀请好友', tip: '好友用您的推广码注册', award: 60, times: 10 },
  { type: TASK.recommendOwnHouse, title: '房源自荐', tip: '用自己的话介绍您的房子', award: 30, times: 1 },
  { type: TASK.ownPhotos, title: '上传房源照片', tip: '有照片的房源更受关注', award: 40, times: 1 },
  { type: TASK.ownVideo, title: '拍摄房源视频', tip: '带买家在线上走一遍', award: 60, times: 1 },
  { type: TASK.identityCard, title: '上传身份证', tip: '核验业主身份', award: 30, times: 1 },
  { type: TASK.propertyCertificate, title: '上传产权证', tip: '核验产权，成交更快', award: 50, times: 1 },
  { type: TASK.goodRoomUpgrade, title: '升级vu好房', tip: '获得更多曝光和专属服务', award: 200, times: 1, needs: 'goodRoomSwitch' },
];

export const taskOf = (type: TaskType) => TASKS.find((task) => task.type === type) as Task;
