type Row = [screen: string, fault: RegExp];

/** What lies so on purpose, on any screen. */
const MEANT: RegExp[] = [
  // Floats wait below the keyboard until it has gone.
  /^"(回到顶部|活动房源|关闭活动入口)" lies under the keyboard$/,
  // Its cross lies on its corner.
  /^"福利津贴" lies under "关闭福利津贴"$/,
  // A ticker runs in from the side.
  /^"滑动可取消关注" reaches over the side$/,
];

/** TEMPORARY: known faults that wait to be mended. Whoever mends one takes its row out; at the end none is left. */
const KNOWN: Row[] = [
  ['videoList', /^"(热度值 \d+|王雅婷)" lies under |^"收起房源" reaches over the side$/],
  ['rentHouseListNew', /^"租个好房子" lies under "切换城市/],
];

export function isAllowed(screen: string, fault: string): boolean {
  return MEANT.some((what) => what.test(fault)) || KNOWN.some(([key, what]) => key === screen && what.test(fault));
}
