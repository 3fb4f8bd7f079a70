/*
 * Answers questions about a new-home project: opening day, prices, discounts, management and house
 * types. Each answer is written from an Enquiry, which carries the project together with the
 * question and the time. Questions about house types go through aboutTypes, which deals with a
 * type named in the question and with a project that has no types yet, so the functions it wraps
 * can count on at least one. Questions about the neighbourhood are handed to SITE_TOPICS with the
 * project as the site.
 */
import { highestFirst } from '../../lists';
import { type HouseType, houseTypesOf, informationOf } from '../../seed/newHomes/details';
import { type NewHome, SELL_STATES, withOpeningDay } from '../../seed/newHomes/projects';
import { picture } from '../contents';
import { loanFor } from './houseTopics';
import { SITE_TOPICS } from './placeTopics';
import { type Answer, type Topic, via } from './topics';

interface Enquiry {
  project: NewHome;
  /** As it was written: it may name a house type by its area. */
  question: string;
  now: number;
  /** Whether a share of the project earns whoever asks a red envelope. */
  earnsByShare: boolean;
}

const NOT_ANNOUNCED = '这个盘还没开售，户型和价格一公布我马上告诉您。';

export const PROJECT_TOPICS: Topic<Enquiry>[] = [
  [/开盘/, opening],
  [/首付|贷款|月供/, downPayment],
  [/优惠|折扣|活动|便宜/, discounts],
  [/看房|带看|去看/, ({ project }) => `好的，售楼部在${project.address}，每天9点到18点接待。您定个时间，我来接您。`],
  [/在售|还有房/, aboutTypes(onSale)],
  [/得房率/, aboutTypes(roomiest)],
  [/采光|通风|朝向/, aboutTypes(brightest)],
  [/方正|格局/, aboutTypes(squarest)],
  [/户型|面积|多大/, aboutTypes(favourite)],
  [
    /多少钱|价/,
    ({ project: { averagePrice, totalPrices } }) =>
      averagePrice ? `均价${averagePrice}元/平，总价${totalPrices}万起。` : NOT_ANNOUNCED,
  ],
  [/物业|车位|停车/, management],
  ...via(({ project }: Enquiry) => project, SITE_TOPICS),
];

export function projectIntroduction({ name, area3, sellStateDesc, tags }: NewHome): string {
  return `${name}在${area3}，目前${sellStateDesc}，特点是${tags.join('、')}。`;
}

function opening({ project, now }: Enquiry): string {
  // The part before the space is the day; the time of day is dropped.
  const day = withOpeningDay(project, now).firstSellTime?.split(' ')[0];
  if (!day) return '开盘时间还没定，一有消息我马上告诉您。';
  // Zero days on sale already counts as open; a negative number means the day is still ahead.
  return project.daysOnSale < 0 ? `预计${day}开盘，现在可以先登记。` : `${day}已经开盘，目前${project.sellStateDesc}。`;
}

/**
 * The text on both sides of the number keeps areas apart: 建面89m is not found in 建面189m² or in
 * 建面890m². The question must therefore arrive with its title still in it.
 */
const namedIn = (question: string, types: HouseType[]) =>
  types.find(({ buildingArea }) => question.includes(`建面${buildingArea}m`));

function downPayment({ project, question }: Enquiry): string {
  const types = houseTypesOf(project);
  // When no type is named, the smallest serves as the example. A project without types leaves this
  // undefined and gets the not-announced reply.
  const type = namedIn(question, types) ?? types[0];
  return type ? `${nameOf(type)}总价约${type.price}万，${loanFor(type.price)}` : NOT_ANNOUNCED;
}

function discounts({ project, earnsByShare }: Enquiry): string {
  const { traits, onlineOrderConfigVo, depositActivity, sellState } = project;
  // Comes before the offers are gathered, since a sold-out project may still carry traits or
  // deposit campaigns that would otherwise be advertised.
  if (sellState === SELL_STATES.售罄) return '这个盘已经售罄，没有优惠了，我可以帮您看看附近的新盘。';
  // Conditions that do not hold leave false or an empty value in the list, and the filter drops
  // them before the rest are joined.
  const offers = [
    traits.includes('groupBuy') && '团购优惠',
    onlineOrderConfigVo && `线上订房${onlineOrderConfigVo.activitySlogan}`,
    depositActivity && '线上交定金锁定房源',
    earnsByShare && '分享领红包',
  ].filter(Boolean);
  return offers.length > 0
    ? `有的，现在有${offers.join('、')}，在楼盘页就能参加。`
    : '眼下没有公开的优惠，您看中了我去找案场经理争取。';
}

function management({ project, now }: Enquiry): string {
  const facts = informationOf(project, now).realHouseEstateMgtVo;
  if (!facts) return '物业和车位的情况还没公布，一有消息我马上告诉您。';
  return `物业是${facts.managementCompany}，每平每月${facts.managementPrice}元；车位${facts.carport}个，配比${facts.carportRatio}。`;
}

/** A project's house types, from the smallest to the largest. */
type Types = [HouseType, ...HouseType[]];

/**
 * Wraps an answer about all the types into one that takes an Enquiry. A type named in the question
 * goes first, whatever the topic: asked about the light in the 建面89m² type, the agent describes
 * that type and does not pick the brightest.
 */
function aboutTypes(answer: (types: Types) => Answer) {
  return ({ project, question }: Enquiry): Answer => {
    const [smallest, ...others] = houseTypesOf(project);
    const named = smallest && namedIn(question, [smallest, ...others]);
    if (named) return aboutType(named);
    // Spreading the list again shows the compiler that it has a first element, as Types demands.
    return smallest ? answer([smallest, ...others]) : NOT_ANNOUNCED;
  };
}

function aboutType(type: HouseType): Answer {
  const { orientationDesc, price, parsingAdvantage, coverImage } = type;
  return [`${nameOf(type)}朝向${orientationDesc}，总价约${price}万。${parsingAdvantage}`, picture(coverImage)];
}

function onSale(types: Types): string {
  if (types[0].sellStateDesc === '售罄') return '所有户型都已售罄，有退房我第一时间告诉您。';
  return `${types.map(({ buildingArea }) => buildingArea).join('、')}平的户型都还在售，总价${types[0].price}万起。`;
}

function roomiest(types: Types): string {
  return `各户型得房率都在82%左右，${nameOf(types.at(-1) ?? types[0])}的过道占比最小，用起来最实在。`;
}

function brightest(types: Types): string {
  // The position in the list is the score: 南北 gets 1, 南 gets 0 and any other orientation -1, so a
  // type open to both sides wins over one that faces south.
  const [best = types[0]] = highestFirst(types, ({ orientationDesc }) => ['南', '南北'].indexOf(orientationDesc));
  return `${nameOf(best)}朝向${best.orientationDesc}，采光和通风是几个户型里最好的。`;
}

function squarest(types: Types): Answer {
  // The search runs from the smallest type up and takes the first whose tag or description
  // mentions 方正; if none does, the smallest is taken.
  const best = types.find(({ tag, parsingAdvantage }) => `${tag}${parsingAdvantage}`.includes('方正')) ?? types[0];
  return [`${nameOf(best)}最方正，您看看户型图。`, picture(best.coverImage)];
}

function favourite(types: Types): Answer {
  // Takes the middle of the list by size, the larger of the two when the count is even: of four
  // types the third, of a single type that one.
  const best = types[Math.floor(types.length / 2)] ?? types[0];
  return [`问得最多的是${nameOf(best)}，总价约${best.price}万。${best.parsingAdvantage}`, picture(best.coverImage)];
}

function nameOf({ buildingArea, room, hall }: HouseType): string {
  return `${buildingArea}平的${room}室${hall}厅`;
}
