import { setTimeout as pause } from 'node:timers/promises';
import { Phone } from '../../scripts/phone/Phone';

/** Some screens add their lower parts after a pause. */
const REST_MS = 1500;
const INVITATION_MS = 30_000;
/** Their height in the list for sale, which has two columns. */
const TEN_ROWS = 1640;
const FIELD = '输入消息';

const COUNTS = ['created', 'changed', 'dropped', 'commits'] as const;

/**
 * The native views that an iPhone has to make, change and drop, and how often it lays them out, beside what the screen
 * in front has in the end. Unlike times, these counts hardly vary with the machine.
 */
export async function phone(): Promise<string[]> {
  const phone = await Phone.start('ios');
  const table = [row('views', [...COUNTS, 'in the end'])];
  const count = async (moment: string, act?: () => Promise<unknown>) => {
    const before = act && (await workAtRest(phone));
    await act?.();
    const after = await workAtRest(phone);
    table.push(row(moment, [...COUNTS.map((name) => after[name] - (before?.[name] ?? 0)), phone.standing]));
  };

  await count('start up to the first house');
  await count('a tab changed', () => phone.tap('消息'));
  await phone.tap('首页');
  // Else this invitation would come in the middle of another count.
  await pause(INVITATION_MS);
  await phone.tap('关闭');

  await count('the list for sale opened', () => phone.open('sellHouseList'));
  await count('ten rows scrolled', () => phone.swipe('区域', TEN_ROWS));
  await phone.tap('户型');
  await phone.tap('一室');
  await count('one filter', () => phone.tap('确定'));
  await count('a house page', () => phone.open('houseDetail'));
  await count('a chat opened', () => phone.open('msgChat'));
  // The first one brings the keyboard and the button.
  await phone.type(FIELD, '好');
  await count('one letter typed', () => phone.type(FIELD, '好的'));
  await count('one message received', () => phone.control('im/say', { text: '新消息' }));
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
