import { push } from '#/core/navigation';
import { type AppExtentionKey, nimStore } from '#/core/nimStore';
import { SALE } from '#/core/records/house';
import { isTaskOpen, type WelfareTask } from '#/core/records/rewards';
import { Constants } from '#/core/settings/Constants';
import { userInfo } from '#/services/userInfo';

/** The tasks that the coin centre carries out itself, and the one that never ends. */
export const TASK = { signIn: 1, shareHouse: 4, shareAgentsHouse: 5, houseCard: 11, inviteFriend: 12 } as const;

const FOR_SALE = { tradeType: SALE, showLive: true };
const GOOD_HOUSES = { ...FOR_SALE, title: 'vu好房', defaultTags: Constants.GOOD_ROOM_TAG };

/** Homes to look at and share: the good houses, where the city's company has some. */
export const homesToShare = () => (nimStore.companyConfig.goodRoomSwitch ? GOOD_HOUSES : FOR_SALE);

/** While one of these is set, its task's page leads back to the coin centre after a success. */
const TASK_FLAGS = [
  'showShareTip',
  'showAppointmentTip',
  'isEnterWelfareAllowanceForRecommend',
  'isEnterWelfareAllowanceForGoodHouse',
  'isEnterWelfareAllowanceForUploadCertificate',
  'isEnterWelfareAllowanceForUploadImage',
  'isEnterWelfareAllowanceForUploadVideo',
  'isEnterWelfareAllowanceForInviteFriend',
] as const satisfies AppExtentionKey[];

type TaskFlag = (typeof TASK_FLAGS)[number];

interface WelfareTaskAction {
  /** The button's label while the task is open, and once it is done. */
  rightText: string;
  successRightText: string;
  flag?: TaskFlag;
  /** Opens the task's page. `task` holds the task's type, the city and the flag. */
  open?(task: object): void;
}

/** By `welfareAllowanceType`. */
const ACTIONS: WelfareTaskAction[] = [
  { rightText: '未知', successRightText: '' },
  { rightText: '去签到', successRightText: '已签到' },
  { rightText: '去认证', successRightText: '已认证', open: (task) => push('selectDocumentType', { ...task }) },
  {
    rightText: '去完善',
    successRightText: '已完善',
    flag: 'isEnterWelfareAllowanceForRecommend',
    open: (task) => push('setMoreService', { type: 3, title: '房源自荐', ...task }),
  },
  { rightText: '去分享', successRightText: '已分享', flag: 'showShareTip' },
  { rightText: '去分享', successRightText: '已分享' },
  {
    rightText: '去拍摄',
    successRightText: '已拍摄',
    flag: 'isEnterWelfareAllowanceForUploadVideo',
    open: (task) => push('setMoreService', { type: 2, title: '房图视频', mold: 1, ...task }),
  },
  {
    rightText: '去上传',
    successRightText: '已上传',
    flag: 'isEnterWelfareAllowanceForUploadCertificate',
    open: (task) => push('setMoreService', { type: 1, title: '证件/协议', mode: 1, ...task }),
  },
  {
    rightText: '去拍摄',
    successRightText: '已拍摄',
    flag: 'isEnterWelfareAllowanceForUploadImage',
    open: (task) => push('setMoreService', { type: 2, title: '房图视频', mold: 0, ...task }),
  },
  {
    rightText: '去升级',
    successRightText: '已升级',
    flag: 'isEnterWelfareAllowanceForGoodHouse',
    open: (task) => push('citySaleHouseList', { type: 3, ...task }),
  },
  {
    rightText: '约看房',
    successRightText: '已看房',
    flag: 'showAppointmentTip',
    open: (task) => push('rentHouseList', { ...GOOD_HOUSES, ...task }),
  },
  { rightText: '去完善', successRightText: '已完善' },
  {
    rightText: '去邀请',
    successRightText: '已邀请',
    flag: 'isEnterWelfareAllowanceForInviteFriend',
    open: (task) => push('posterHouse', { type: 1, ...task }),
  },
  {
    rightText: '去上传',
    successRightText: '已上传',
    flag: 'isEnterWelfareAllowanceForUploadCertificate',
    open: (task) => push('setMoreService', { type: 1, title: '证件/协议', mode: 2, ...task }),
  },
];

export interface TaskRow {
  type: number;
  title: string;
  award?: number;
  tip?: string;
  button: string;
  isDone: boolean;
}

/** The open tasks and the invitation first, else in the server's order. A task of an unknown type is left out. */
export function taskRows(tasks: readonly WelfareTask[]): TaskRow[] {
  const standsFirst = (task: WelfareTask) =>
    task.completeCount !== task.totalCount || task.welfareAllowanceType === TASK.inviteFriend;
  return [...tasks.filter(standsFirst), ...tasks.filter((task) => !standsFirst(task))].flatMap(rowOf);
}

function rowOf(task: WelfareTask): TaskRow | never[] {
  const { welfareAllowanceType: type = -1, completeCount, totalCount, award, tip } = task;
  const action = ACTIONS[type];
  if (!action) return [];
  const isDone = !isTaskOpen(task);
  const title = (task.welfareAllowanceTypeDesc ?? '') + (totalCount ? `(${completeCount ?? 0}/${totalCount})` : '');
  return { type, title, award, tip, isDone, button: isDone ? action.successRightText : action.rightText };
}

/** Sets the task's flag, clears the others, and opens the task's page if it has one. */
export function openTaskPage(welfareAllowanceType: number, cityCode: string | undefined): void {
  const { flag, open } = ACTIONS[welfareAllowanceType] ?? {};
  setTaskFlags(flag);
  open?.({ ...(flag && { [flag]: true }), welfareAllowanceType, cityCode });
}

/** She is back, or has left the coin centre: whatever she shares or books from now on leads nowhere else. */
export function endTask(): void {
  setTaskFlags(undefined);
}

function setTaskFlags(raised: TaskFlag | undefined): void {
  for (const flag of TASK_FLAGS) userInfo.updateAppExtention(flag, flag === raised);
}
