import { earningOf } from '../../coins/earnings';
import { dealsOf } from '../../estates/deals';
import { marketOf, requireEstate } from '../../market';
import { ownerOf } from '../../owner/register';
import { RENT } from '../../seed/houses/house';
import { NEW_HOMES } from '../../seed/newHomes/projects';
import type { Content } from '../contents';
import { answersAboutHouse, HOUSE_TOPICS } from './houseTopics';
import { ESTATE_TOPICS } from './placeTopics';
import { PROJECT_TOPICS } from './projectTopics';
import type { Talk } from './talk';
import { answersTo } from './topics';

/** The answers about the estate or project that the question names, else about the card at hand. */
export function answersAbout(question: string, talk: Talk): (string | Content)[] {
  const { brokerage, customer, house, card } = talk;
  const words = withoutNames(question, talk);
  // The card of a deal is without its price.
  const deal = /成交价/.test(words) && dealsOf(brokerage).find(({ guid }) => card?.traded && guid === card.guid);
  if (deal)
    return deal.tradeType === RENT
      ? [`这套最后以${deal.rentPrice}元/月租出。`]
      : [`这套挂牌${deal.listingPrice}万，最后${deal.dealPrice}万成交，单价${deal.unitPrice}元/平。`];

  const { estates, projects } = namedIn(question, talk);
  const [estate] = estates;
  if (estate && estate.guid !== house?.estateGuid) return answersTo(words, ESTATE_TOPICS, estate);
  const newHome = projects[0] ?? talk.project;
  if (newHome) {
    const earnsByShare = !!earningOf(brokerage, { shared: newHome.guid, by: customer?.guid });
    return answersTo(words, PROJECT_TOPICS, { project: newHome, question, now: brokerage.begunAt, earnsByShare });
  }
  if (!house) return [];
  const ownerUsesApp = !!ownerOf(brokerage, house);
  return answersAboutHouse(words, { ...house, ownerUsesApp }, requireEstate(brokerage, house.estateGuid));
}

/** Whether the words ask what only a particular house or project can answer. */
export function isEnquiry(words: string): boolean {
  return [...HOUSE_TOPICS, ...PROJECT_TOPICS].some(([asked]) => asked.test(words));
}

/** A title such as 【阳光春华 近学校 价格可谈】 asks about neither sunlight, schools nor the price. */
export function withoutNames(question: string, talk: Talk): string {
  return namesIn(question, talk).reduce((words, name) => words.replaceAll(name, ''), question.replace(/【.*?】/g, ''));
}

/** Of estates and projects. */
export function namesIn(words: string, talk: Talk): string[] {
  const { estates, projects } = namedIn(words, talk);
  return [...estates, ...projects].map(({ name }) => name);
}

function namedIn(question: string, { brokerage }: Talk) {
  const isNamed = ({ name }: { name: string }) => question.includes(name);
  return { estates: marketOf(brokerage).estates.filter(isNamed), projects: NEW_HOMES.filter(isNamed) };
}
