import { PROMOTIONS } from '../../backend/seed/houses/house';
import { allOpenings } from '../../test/openings/all';
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

interface List {
  key: string;
  /** How it is opened, where that says more than `test/openings` does. */
  params?: object;
  /** What is asked for its rows. */
  path: string;
  /** An entry of its bar, and an option there. */
  choice: [entry: string, option: string];
  /** The fields of the request that say so. */
  fields: string;
  /** What its rows show from then on, and what they don't. */
  rows: [RegExp, RegExp?];
  order?: string;
  /** A text for its search field, and the field of the request that takes it. */
  text?: [text: string, field: string];
  /** It moves on with the customer to another city; others stay in theirs. */
  follows?: boolean;
  /** What else belongs to the city that she leaves. */
  leaves?: string;
}

const HOUSES = '/realhouse/page/v2';
const PROJECTS = '/estate/customer/page/v2';
const OFFERS = '/secondHandHouse/list';
const district: Pick<List, 'choice' | 'fields' | 'rows'> = {
  choice: ['区域', '沙湾区'],
  fields: 'area2 region',
  rows: [/沙湾区/, /市中区|五通桥区|夹江县/],
};
const rooms: Pick<List, 'choice' | 'fields' | 'rows'> = {
  choice: ['户型', '四室'],
  fields: 'rentType room',
  rows: [/4室/, /[1-35]室/],
};

const LISTS: Record<string, List[]> = {
  houses: [
    { key: 'sellHouseList', params: { defaultTags: ['VR'] }, path: HOUSES, ...district, order: '最新发布' },
    {
      key: 'rentHouseList',
      params: { rentType: 2 },
      path: HOUSES,
      ...district,
      order: '最新发布',
      text: ['沫水', 'estateName'],
      follows: true,
    },
    { key: 'rentHouseListNew', path: HOUSES, ...district, order: '最新发布', follows: true },
    {
      key: 'estateList',
      path: '/house/estate/page/v3',
      choice: ['楼龄', '5年以内'],
      fields: 'houseEstateAge',
      rows: [/202\d年/, /(19|20[01])\d年?建成/],
      order: '热度最高',
      text: ['江', 'estateName'],
    },
  ],
  projects: [
    { key: 'newEstateHome', path: PROJECTS, ...district, rows: [/沙湾区/], order: '最近开盘', follows: true },
    {
      key: 'newEstateList',
      params: { params: { tag: '低密度', title: '低密度' }, labelKey: 'sellState', labelName: '在售', labelValue: '1' },
      path: PROJECTS,
      ...district,
      choice: ['区域', '市中区'],
      rows: [/市中区/, /沙湾区|五通桥区|夹江县/],
      order: '最近开盘',
      text: ['悦', 'name'],
    },
    {
      key: 'travelEstate',
      path: '/tourism/page/v2',
      choice: ['面积', '140㎡以上'],
      fields: 'area',
      rows: [/-1\d\dm²/, /-\d\dm²/],
      order: '均价从低到高',
      text: ['云', 'name'],
    },
    { key: 'houseNewList', params: { chooseTab: { value: '2' } }, path: '/rank', ...rooms },
  ],
  'an estate': [
    { key: 'sellEstateHouseList', path: HOUSES, ...rooms, order: '最新发布' },
    { key: 'rentEstateHouseList', path: HOUSES, ...rooms, fields: 'room', order: '最新发布' },
    {
      key: 'houseListByType',
      path: '/realhouse/page?',
      choice: ['面积', '90-110㎡'],
      fields: 'maxArea minArea',
      rows: [/^(9\d|10\d|110)m²/, /^(\d|[1-8]\d|1[2-9]\d|\d{4,})m²/],
      order: '最新发布',
    },
    { key: 'houseFinishList', path: '/deal/contract/v3', ...rooms },
  ],
  others: [
    { key: 'activityOrder', path: OFFERS, ...rooms, order: '最新发布' },
    { key: 'costEffective', path: OFFERS, ...district, order: '最新发布' },
    { key: 'moreVideo', path: '/estateVideo', ...rooms, follows: true, leaves: 'estateGuid sort' },
    {
      key: 'agentList',
      path: '/agent/find',
      choice: ['综合评分从高到低', '成交量从高到低'],
      fields: 'sort',
      rows: [/店$/],
      text: ['王', 'name'],
      follows: true,
    },
  ],
};

/** What belongs to the page, the company and the rows that lead a list, and not to what she is looking for. */
const BESIDES = /^(page|itemsPerPage|estateGuids|\w*(company|agent)Guid)$/i;

/** What the requests for the rows of a list say, newest last, each as `field=value` texts. */
function listenTo({ page }: AppDriver, path: string) {
  const asked: string[][] = [];
  page.on('request', (request) => {
    if (!request.url().includes(path)) return;
    const query: object = request.postDataJSON() ?? Object.fromEntries(new URL(request.url()).searchParams);
    const said = Object.entries(query).filter(([field, value]) => !BESIDES.test(field) && String(value) !== '');
    asked.push(said.map(([field, value]) => `${field}=${value}`));
  });
  return asked;
}

/** The fields that only one of two requests has, or both with other values. */
function difference(one: string[], other: string[]): string {
  const changed = [...one.filter((each) => !other.includes(each)), ...other.filter((each) => !one.includes(each))];
  return [...new Set(changed.map((each) => each.split('=')[0]))].sort().join(' ');
}

interface Door {
  key: string;
  params: object;
  /** What the same list is opened with when nothing narrows it. */
  whole?: object;
  /** What on the screen says so: an entry of the bar, "更多", the text of a search, or a name with its "✕". */
  says: string[];
}

const ANY_ROOMS = [1, 2, 3, 4, 5, 6];
const FOR_SALE = { tradeType: 2 };
const ON_SALE = { labelKey: 'sellState', labelName: '在售', labelValue: '1' };
const OPENING = { labelKey: 'sort', labelName: '最近开盘', labelValue: '4', firstTime: 3 };

const DOORS: Record<string, Door[]> = {
  houses: [
    {
      key: 'rentHouseList',
      params: { rentType: 1, room: ANY_ROOMS, lat: 29.56, lng: 103.76 },
      says: ['取消附近', '整租·多选'],
    },
    { key: 'rentHouseList', params: { rentType: 2, room: ANY_ROOMS }, says: ['合租·多选'] },
    { key: 'rentHouseList', params: { houseType: [3], room: [1] }, says: ['更多', '一室'] },
    { key: 'rentHouseList', params: { rentLeaseTerms: [0, 1, 2] }, says: ['更多'] },
    { key: 'rentHouseList', params: { defaultTags: ['省心租'] }, says: ['更多'] },
    { key: 'rentHouseList', params: { searchKey: '海棠' }, says: ['清除'] },
    {
      key: 'rentHouseList',
      params: { ...FOR_SALE, title: 'vu好房', defaultTags: Object.keys(PROMOTIONS) },
      whole: FOR_SALE,
      says: ['取消vu好房'],
    },
    { key: 'rentHouseListNew', params: { searchKey: '海棠' }, says: ['清除'] },
    { key: 'sellHouseList', params: { defaultTags: ['VR'] }, says: ['更多'] },
    { key: 'sellHouseList', params: { defaultPropertyType: 10 }, says: ['更多'] },
    { key: 'sellHouseList', params: { searchKey: '海棠' }, says: ['清除'] },
  ],
  projects: [
    { key: 'newEstateList', params: { params: { activityEstate: true, title: '红包楼盘' } }, says: ['取消红包楼盘'] },
    { key: 'newEstateList', params: { params: { tag: '近学校', title: '近学校' } }, says: ['更多'] },
    { key: 'newEstateList', params: ON_SALE, says: ['更多'] },
    { key: 'newEstateList', params: OPENING, says: ['取消最近开盘'] },
    { key: 'newEstateList', params: { searchKey: '悦' }, says: ['清除'] },
    { key: 'sellEstateHouseList', params: { room: [4, 5, 6] }, says: ['多选'] },
    { key: 'houseListByType', params: { searchKey: '海棠' }, says: ['清除'] },
  ],
};

const PATHS = Object.fromEntries(Object.values(LISTS).flatMap((lists) => lists.map(({ key, path }) => [key, path])));

for (const [name, doors] of Object.entries(DOORS)) {
  test(`what a list was opened with can be seen and dropped: ${name}`, async ({ app, server }) => {
    test.setTimeout(doors.length * 60_000);
    const openings = allOpenings(server) as Record<string, [string, object?]>;
    await app.start();
    await app.settle();
    for (const { key, params, whole, says } of doors) {
      await test.step(`${key} ${says}`, async () => {
        const asked = listenTo(app, PATHS[key] ?? '');
        const open = (more?: object) => app.open(key, { ...openings[key]?.[1], ...more });
        await open(whole);
        await expect.poll(() => asked.length).toBeGreaterThan(0);
        await app.settle();
        const [all = []] = asked.slice(-1);
        const narrowed = expect.poll(() => narrowing(all, asked.at(-1) ?? []));

        await open(params);
        await narrowed.not.toBe('');
        for (const each of says) await takeBack(app, key, each);
        await narrowed.toBe('');
      });
    }
  });
}

/** The difference without orders and wide-open bounds, which leave out nothing. */
function narrowing(one: string[], other: string[]): string {
  const narrows = (said: string) => !/^(sort=|m(in|ax)(Price|Area)=(0|9{5,})$)/.test(said);
  return difference(one.filter(narrows), other.filter(narrows));
}

async function takeBack(app: AppDriver, key: string, name: string) {
  const panel = app.page.getByRole('dialog', { name: '筛选' });
  const button = app.screen(key).last().getByRole('button', { name, exact: true }).first();
  await button.tap();
  if (name === '更多') {
    await expect(panel.getByRole('checkbox', { checked: true }).first()).toBeAttached();
    await panel.getByRole('button', { name: '重置' }).tap();
    await panel.getByRole('button', { name: '确定' }).tap();
  } else if (!/^(取消|清除)/.test(name)) await panel.getByRole('button', { name, exact: true }).first().tap();
}

for (const [place, [name, lists]] of Object.entries(LISTS).entries()) {
  test(`what the bar says is what the list asks for and shows: ${name}`, async ({ app, page, server }) => {
    test.setTimeout(lists.length * 90_000);
    await page.setViewportSize(place % 2 ? { width: 360, height: 640 } : { width: 390, height: 844 });
    const openings = allOpenings(server) as Record<string, [string, object?]>;
    await app.start();
    for (const list of lists) {
      await app.settle();
      await test.step(list.key, () => tryOut(app, { params: openings[list.key]?.[1], ...list }));
      await moveTo(app, '乐山');
    }
  });
}

async function moveTo(app: AppDriver, city: string) {
  await app.open('location');
  await app.button('location', new RegExp(`^${city}`)).tap();
  await expect(app.screen('location')).toBeHidden();
}

async function tryOut(app: AppDriver, { key, params, path, choice, fields, rows, order, text, follows, leaves }: List) {
  const { page } = app;
  const [entry, option] = choice;
  const screen = app.screen(key);
  const panel = page.getByRole('dialog', { name: '筛选' });
  const inBar = (label: string) => screen.getByRole('button', { name: label, exact: true, expanded: false }).first();

  const asked = listenTo(app, path);
  await app.open(key, params);
  await expect(inBar(entry)).toBeVisible();
  await app.settle();
  const subject = asked.at(-1) ?? [];
  expect(subject).not.toEqual([]);

  let chosen: string[] = [];
  /** For each request since the last step, the fields in which it differs from the first. Covered lists may ask too. */
  const changes = () => asked.map((request) => difference(subject, request));
  const expectAsked = async (step: () => Promise<unknown>, ...besides: string[]) => {
    asked.length = 0;
    await step();
    await expect.poll(changes, key).toContain([...chosen, ...besides].join(' ').split(' ').sort().join(' '));
  };
  const choose = async () => {
    await inBar(entry).tap();
    await panel.getByText(option, { exact: true }).last().tap();
  };

  // Closed beside the panel, or by "确定".
  await choose();
  await page.touchscreen.tap(180, (page.viewportSize()?.height ?? 0) - 8);
  await expect(panel).toBeHidden();
  await expect(inBar(entry)).toBeVisible();
  expect(changes()).not.toContain(fields);
  chosen = [fields];
  await expectAsked(async () => {
    await choose();
    await panel.getByRole('button', { name: '确定' }).tap();
  });
  await expect(inBar(option)).toBeVisible();
  const [shown, gone] = rows;
  await expect(screen.getByTestId('list').getByText(shown).last()).toBeAttached();
  if (gone) await expect(screen.getByTestId('list').getByText(gone)).toHaveCount(0);

  if (order) {
    chosen.push('sort');
    await expectAsked(async () => {
      await inBar('排序').tap();
      await panel.getByText(order, { exact: true }).tap();
    });
  }

  if (text) {
    chosen.push(text[1]);
    await screen.getByRole('textbox').first().tap();
    await expectAsked(async () => {
      await page.keyboard.type(text[0]);
      await page.keyboard.press('Enter');
    });
    chosen.pop();
    await expectAsked(() => screen.getByRole('button', { name: '清除' }).tap());
  }

  // A pull and another city leave everything as it is, but for the district, where the list moves on at all.
  await expectAsked(() => screen.getByRole('button', { name: '刷新' }).press('Enter'));
  const leavesDistrict = follows && entry === '区域';
  if (leavesDistrict) chosen.shift();
  const move = () => moveTo(app, '成都');
  if (follows) await expectAsked(move, 'cityCode', ...(leaves ? [leaves] : []));
  else await move();
  await expect(inBar(leavesDistrict ? entry : option)).toBeVisible();
  if (follows) return;

  // A second tap on the entry takes the choice back.
  chosen.shift();
  await expectAsked(async () => {
    await inBar(option).tap();
    await panel.getByRole('button', { name: option, exact: true }).first().tap();
  });
  await expect(inBar(entry)).toBeVisible();
}
