/** What lies so on purpose, on any screen. */
const MEANT: RegExp[] = [
  // Floats wait below the keyboard until it has gone.
  /^"(回到顶部|活动房源|关闭活动入口)" lies under the keyboard$/,
  // Its cross lies on its corner.
  /^"福利津贴" lies under "关闭福利津贴"$/,
  // A banner begins behind the header.
  /^"租个好房子" lies under "切换城市/,
  // A ticker runs in from the side.
  /^"滑动可取消关注" reaches over the side$/,
];

export function isMeant(fault: string): boolean {
  return MEANT.some((what) => what.test(fault));
}
