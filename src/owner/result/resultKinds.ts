/** The `type` of the result page. */
export const RESULT = { verified: 1, recommended: 2, booked: 4, demandConfirmed: 5, takenDown: 6, activated: 7 };

/**
 * Not each number has an entry: 3, for one, is no `RESULT`. The `undefined` in the type makes
 * callers provide for a lookup that finds nothing.
 */
export const RESULT_TEXTS: Record<number, { tip: string; button: string } | undefined> = {
  [RESULT.verified]: {
    tip: '尊敬的业主，恭喜您的房屋已经成功发布到房屋平台，填写业主自荐，房屋排名更 靠前哦！',
    button: '完善房东自荐',
  },
  [RESULT.recommended]: {
    tip: '尊敬的业主，恭喜您的房屋已经发布到房屋平台，快去访问登记房源详情吧！',
    button: '查看我的房源',
  },
  [RESULT.booked]: { tip: '恭喜您完成了预约!', button: '点击浏览更多房源' },
  [RESULT.demandConfirmed]: { tip: '很高兴能为您提供房屋咨询服务，祝您有个愉快的购房体验', button: '点击浏览更多房源' },
  [RESULT.takenDown]: { tip: '尊敬的业主，您的房源已下架!', button: '浏览下架房源' },
  [RESULT.activated]: { tip: '尊敬的业主，您的房源已激活!', button: '查看我的房源' },
};
