/*
 * Builds the seeded live broadcasts for the companies whose `live` switch is on, out of one fixed
 * programme of titles and starts. For each company and programme row it picks an agent, houses and
 * projects among the company's own records, then derives the times, cover, recording and
 * description from them. The channel number seeds both the guids and the random choices, so these
 * repeat from run to run, while the beginnings move with `now`.
 */
import { film, photo } from '../../files/addresses';
import { DAY, HOUR, MINUTE, startOfDay } from '../../time';
import type { StaffAgent } from '../agents/agents';
import { Chance, inTurn, seededGuid } from '../chance';
import { type Belonging, belongingTo, COMPANIES, type Company } from '../companies';
import { type House, isHome, SALE } from '../houses/house';
import { NEW_HOMES, type NewHome } from '../newHomes/projects';

/** A room's `categoryCode`, by the name of its category. */
const CATEGORIES = { 二手房: 1, 新房: 2, 特惠新盘: 3, 无分类: 0 };

export interface Live extends Belonging {
  guid: string;
  channelId: string;
  sessionId: string;
  name: string;
  description: string;
  category: keyof typeof CATEGORIES;
  categoryCode: number;
  cityName: string;
  agent: StaffAgent;
  beginsAt: number;
  endsAt: number;
  coverImage: string;
  recording: { url: string; poster: string };
  /** Of customers whom this brokerage does not know. */
  bookings: number;
  /**
   * Filled for the category 二手房 and empty for the others.
   */
  houses: House[];
  projects: NewHome[];
}

/** It begins so long after the brokerage; or on that day from today, at eight in the evening. */
type Start = { after: number; lasts?: number } | { day: number };

/** The first company holds them all, every other with lives the first four. */
const PROGRAMME: [name: string, category: Live['category'], start: Start][] = [
  ['在售好房连看，边看边聊', '二手房', { after: -20 * MINUTE, lasts: 7 * DAY }],
  ['午间快看：三套急售房', '二手房', { after: 8 * MINUTE }],
  ['改善三房专场', '二手房', { day: -1 }],
  ['新盘样板间实地探访', '新房', { day: -2 }],
  ['探盘进行时，在线下定享优惠', '特惠新盘', { after: -5 * MINUTE, lasts: 7 * DAY }],
  ['周末新盘开放日抢先看', '新房', { day: 2 }],
  ['首套房怎么挑？老经纪人带你看', '二手房', { day: 4 }],
  ['低总价两房，小家庭的第一站', '二手房', { day: -4 }],
  ['买房税费一次讲清', '无分类', { day: -6 }],
  ['带电梯的次新房合集', '二手房', { day: -9 }],
  ['园林与会所，住进去才知道的事', '新房', { day: -12 }],
  ['精装现房，拎包就能住', '二手房', { day: -16 }],
  ['年度热盘回顾', '特惠新盘', { day: -21 }],
];

export function seedLives(market: { agents: StaffAgent[]; houses: House[] }, now: number): Live[] {
  const ownOf = <T extends Belonging>(company: Company, records: readonly T[]) =>
    records.filter(({ companyGuid }) => companyGuid === company.guid);

  // `place` counts the companies left after the filter, so the first one with lives gets the whole
  // programme: slicing up to undefined cuts nothing off.
  return COMPANIES.filter(({ switches }) => switches.live).flatMap((company, place) =>
    PROGRAMME.slice(0, place === 0 ? undefined : 4).map(([name, category, start], serial) => {
      // Each company has a block of a hundred numbers: place 1 with serial 2 gives 3000103. A
      // programme of more than a hundred rows would run into the next block.
      const channelId = String(3_000_001 + place * 100 + serial);
      // Houses, projects and bookings draw from this one generator in turn, so an added or
      // reordered draw changes those after it.
      const chance = new Chance(`live ${channelId}`);
      const agent = inTurn(ownOf(company, market.agents), serial * 7);
      const homes = ownOf(company, market.houses).filter((house) => house.tradeType === SALE && isHome(house));
      const houses = category === '二手房' ? chance.some(homes, 3) : [];
      const projects = projectsFor(category, ownOf(company, NEW_HOMES), chance);
      // A `day` start goes to midnight of that day and then to 20:00, whatever the hour of `now`:
      // at 09:00 on 10 March, day -1 gives 9 March 20:00. An `after` start counts from `now`
      // itself.
      const beginsAt = 'day' in start ? startOfDay(now + start.day * DAY) + 20 * HOUR : now + start.after;
      // Several houses may be of one estate, hence the Set that removes repeated names before the
      // description.
      const shown = [...houses.map((house) => house.estateName), ...projects.map((project) => project.name)];
      return {
        ...belongingTo(company),
        guid: seededGuid('live', channelId),
        channelId,
        sessionId: seededGuid('session', channelId).slice(0, 10),
        name: place === 0 ? name : `${company.city.name}站：${name}`,
        description: descriptionOf(agent, [...new Set(shown)]),
        category,
        categoryCode: CATEGORIES[category],
        cityName: company.city.name,
        agent,
        beginsAt,
        endsAt: beginsAt + (('lasts' in start && start.lasts) || HOUR),
        coverImage: (houses[0] ?? projects[0])?.coverImage ?? photo('study', serial),
        recording: film(projects.length > 0 ? 3 + (serial % 2) : serial % 3),
        bookings: chance.whole(5, 380),
        houses,
        projects,
      };
    }),
  );
}

/**
 * 特惠新盘 takes up to the first two projects with a deposit activity and draws one without. 新房 draws
 * from those without, and the other categories get none.
 */
function projectsFor(category: Live['category'], projects: NewHome[], chance: Chance): NewHome[] {
  const taking = (deposits: boolean) => projects.filter(({ depositActivity }) => depositActivity === deposits);
  if (category === '特惠新盘') return [...taking(true).slice(0, 2), ...chance.some(taking(false), 1)];
  return category === '新房' ? chance.some(taking(false), 3) : [];
}

/**
 * With no places to name, as for 无分类, the sentence speaks of costs instead.
 */
function descriptionOf(agent: StaffAgent, places: string[]): string {
  const topic =
    places.length > 0 ? `带您实地走进${places.join('、')}，看户型、看采光、看周边` : '从首付到过户，把每一笔钱算给您看';
  return `${agent.departmentName}的${agent.name}${topic}。想了解什么，在直播间留言就好。`;
}
