import { setTimeout as pause } from 'node:timers/promises';
import { Phone } from '../../scripts/phone/Phone';

/** Some screens add their lower parts after a pause. */
const REST_MS = 2000;
const INVITATION_MS = 30_000;
/** Their height in the list for sale, which has two columns. */
const TEN_ROWS = 1640;
const FIELD = '输入消息';
const NEWS = '新消息';

const COUNTS = ['created', 'changed', 'dropped', 'commits'] as const;

/**
 * The native views that an iPhone has to make, change and drop, and how often it lays them out, beside what the screen
 * in front has in the end. Unlike times, these counts hardly vary with the machine.
 */
export async function phone(): Promise<string[]> {
  const phone = await Phone.start('ios');
  const table = [row('views', [...COUNTS, 'in the end'])];
  /** Up to this text on this screen, and the rest after it. */
  const count = async (moment: string, screen: string, text: string, act?: () => Promise<unknown>) => {
    const before = act && (await workAtRest(phone));
    await act?.();
    await phone.shows(text, screen);
    const after = await workAtRest(phone);
    table.push(row(moment, [...COUNTS.map((name) => after[name] - (before?.[name] ?? 0)), phone.standing]));
  };
  const countOpening = (moment: string, key: 'sellHouseList' | 'houseDetail' | 'msgChat') =>
    count(moment, key, phone.openings[key]?.[0] ?? '', () => phone.open(key));

  await count('start up to the first house', 'homePage', '元/平');
  await count('a tab changed', 'message', '王雅婷', () => phone.tap('消息'));
  await phone.tap('首页');
  // Else this invitation would come in the middle of another count.
  await pause(INVITATION_MS);
  await phone.tap('关闭');

  await countOpening('the list for sale opened', 'sellHouseList');
  await count('ten rows scrolled', 'sellHouseList', '', () => phone.swipe('区域', TEN_ROWS));
  await phone.tap('户型');
  await phone.tap('一室');
  await count('one filter', 'sellHouseList', '1室', () => phone.tap('确定'));
  await countOpening('a house page', 'houseDetail');
  await countOpening('a chat opened', 'msgChat');
  // The first one brings the keyboard and the button.
  await phone.type(FIELD, '好');
  await count('one letter typed', 'msgChat', '', () => phone.type(FIELD, '好的'));
  await count('one message received', 'msgChat', NEWS, () => phone.control('im/say', { text: NEWS }));
  await phone.close();
  return table;
}

async function workAtRest(phone: Phone): Promise<Phone['work']> {
  let { work } = phone;
  for (let commits = -1; commits !== work.commits; work = phone.work) {
    commits = work.commits;
    await pause(REST_MS);
  }
  return work;
}

function row(moment: string, cells: (string | number)[]): string {
  return moment.padEnd(30) + cells.map((cell) => String(cell).padStart(12)).join('');
}
