/*
 * Makes up the past of a house that is on offer: its viewings, and a timeline that merges them
 * with price changes and the listing itself. `seedViewings` walks forward from the listing date to
 * `now` with draws seeded by the house's serial, and `timelineOf` takes its result, so viewings
 * come first. Both return the latest first.
 */
import { highestFirst } from '../../lists';
import { DAY, HOUR, timeText } from '../../time';
import type { StaffAgent } from '../agents/agents';
import { Chance, seededGuid } from '../chance';
import { type House, SALE } from './house';

const LIKED = [
  '采光好，客厅敞亮',
  '户型方正，房间都好用',
  '小区安静，绿化不错',
  '离学校和菜市近',
  '保养得好，不用大动',
];
const DISLIKED = ['厨房偏小', '次卧有点窄', '车位比较紧张', '楼层不是最理想的', '储物空间少了些'];
const BARGAINS = ['与心理价位接近', '希望再优惠一点', '略高于预算，还想比较一下', '价格可以接受'];
const APPRAISALS = [
  '同小区里性价比靠前，业主好沟通，建议尽早来看。',
  '实地比照片更敞亮，适合一家人长住。',
  '位置和楼层都不错，细节稍作整理就很好住。',
  '配套成熟，生活方便，最近问的客户比较多。',
  '客户对户型很满意，约了家人周末再来看一次。',
  '楼间距宽，下午也有太阳，屋里比想象中安静。',
  '楼道干净，物业管得细，带老人孩子住都方便。',
];

/** The viewings that the house's shop has led since it was listed, the latest first. */
export function seedViewings(house: House, agents: StaffAgent[], now: number) {
  const chance = new Chance(`viewings ${house.serial}`);
  const colleagues = agents.filter((agent) => agent.departmentGuid === house.agent.departmentGuid);
  const viewings: { agent: StaffAgent; createTime: string }[] = [];
  // A house with a hot count above 300 is viewed at least once a week; others can wait up to 18
  // days.
  const nextDay = () => chance.whole(1, house.hotCount > 300 ? 7 : 18) * DAY;
  // Starts from midnight of the listing day plus one gap, so no viewing falls on that day itself.
  // A day must be wholly over before `now` to count.
  for (let day = new Date(house.onSaleTime).setHours(0, 0, 0, 0) + nextDay(); day + DAY < now; day += nextDay()) {
    // Counts in half hours from 9:00 to 19:00: a draw of 25 means 12:30.
    viewings.push({ agent: chance.pick(colleagues), createTime: timeText(day + (chance.whole(18, 38) * HOUR) / 2) });
  }
  // Numbered while the oldest is still first, and reversed only afterwards. As `now` moves on,
  // earlier viewings keep their guid and their feedback.
  return viewings
    .map(({ agent, createTime }, i) => ({
      guid: seededGuid('viewing', house.serial, i),
      createTime,
      agentVO: {
        ...agent,
        takeLookTime: createTime.split(' ')[0],
        countTakeLook: viewings.filter((one) => one.agent === agent).length,
      },
      ...feedback(new Chance(`feedback ${house.serial} ${i}`)),
      // In turn, so that no two viewings in a row end in the same words.
      agentAppraisingHouse: APPRAISALS[(house.serial + i) % APPRAISALS.length],
    }))
    .reverse();
}

/** What has happened to the house, the latest first. */
export function timelineOf(house: House, viewings: ReturnType<typeof seedViewings>) {
  const { formerPrices = [] } = house;
  // One longer than `formerPrices`, with today's price at the end, so `prices[i + 1]` is what
  // followed price `i`. After 210万 and 205万 with 200万 now, the changes read 210 to 205 and 205 to
  // 200.
  const prices = [...formerPrices.map(({ asked }) => asked), askedFor(house)];
  const changes = formerPrices.map(({ asked, until }, i) => ({
    pushDate: until,
    content: `报价由${asked}调整为${prices[i + 1]}`,
  }));
  const events = [
    ...viewings.map(({ createTime, agentVO }) => ({
      pushDate: createTime,
      content: `经纪人${agentVO.name}带客户实地看房`,
    })),
    { pushDate: house.onSaleTime, content: `经纪人${house.agent.name}完成实勘，房源通过核验` },
    {
      pushDate: house.onSaleTime,
      content: `挂牌${house.tradeType === SALE ? '出售，报价' : '出租，租金'}${prices[0]}`,
    },
  ];
  return highestFirst([...changes, ...events], ({ pushDate }) => pushDate);
}

export function askedFor({ tradeType, price, rentPrice }: House): string {
  return tradeType === SALE ? `${price}万` : `${rentPrice}元/月`;
}

function feedback(chance: Chance) {
  return {
    customersBargain: chance.pick(BARGAINS),
    customersSatisfaction: chance.pick(LIKED),
    customersDissatisfaction: chance.pick(DISLIKED),
  };
}
