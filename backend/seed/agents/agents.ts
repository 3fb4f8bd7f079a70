import type { Agent } from '#/core/records/agent';
import { face } from '../../files/addresses';
import { Chance, inTurn, seededGuid } from '../chance';
import { type Belonging, belongingTo, type Company } from '../companies';
import type { Shop } from './shops';

type Known =
  | 'guid'
  | 'accountGuid'
  | 'name'
  | 'trueName'
  | 'avatar'
  | 'sex'
  | 'mobile'
  | 'fixTel'
  | 'departmentGuid'
  | 'departmentName'
  | 'agentManifes'
  | 'serviceYear'
  | 'score'
  | 'servingCustomer'
  | 'dealCount';

export interface StaffAgent extends Required<Pick<Agent, Known>>, Belonging {
  /** The id in the back office. */
  agentId: number;
  /** What a customer types to be bound to this agent. */
  promoCode: string;
  /** Viewings of houses that have since left the market. */
  earlierViewings: number;
  /** The score before any customer of this brokerage has rated. */
  firstScore: number;
}

const AGENTS_PER_SHOP = 5;
const FIRST_AGENT_ID = 1001;

const SURNAMES = [...'王李张刘陈杨黄赵吴周徐孙罗胡朱高何郭宋唐邓曾彭肖袁雷廖'];
const GIVEN_NAMES = {
  女: '雅婷 静 思雨 丽娟 晓燕 欣怡 敏 梦瑶 雪梅 佳琪 婷 文君 玉兰 诗涵 琳 海燕 若曦'.split(' '),
  男: '志强 伟 俊杰 浩然 磊 建华 宇轩 勇 文博 明辉 涛 家豪 晓东 鹏 泽宇 国栋 凯'.split(' '),
};
const MOTTOS = [
  '把每一位客户的家，当成自己的家来找。',
  '真房源、真价格，不满意就继续看。',
  '深耕本片区，每个小区的户型都在心里。',
  '买房是大事，我帮您把每一步都问清楚。',
  '少一点套路，多一点靠谱。',
  '熟悉贷款、税费和过户流程，全程陪同办理。',
  '先听懂您的需求，再带您看对的房。',
  '成交不是终点，入住以后有事照样找我。',
];

/** `firstSerial` is the number of agents that other companies have got before. */
export function seedAgents(company: Company, shops: Shop[], firstSerial: number): StaffAgent[] {
  return Array.from({ length: shops.length * AGENTS_PER_SHOP }, (_, i) => {
    const serial = firstSerial + i;
    const agentId = FIRST_AGENT_ID + serial;
    const chance = new Chance(`agent ${serial}`);
    const shop = inTurn(shops, i);
    const sex = chance.happens(0.5) ? '女' : '男';
    // The lists have no common divisor in their lengths, so no name comes twice.
    const name = inTurn(SURNAMES, serial) + inTurn(GIVEN_NAMES[sex], serial);
    const serviceYear = chance.whole(1, 12);
    const dealCount = serviceYear * chance.whole(7, 15);
    const mobile = `1990833${agentId}`;
    const agentManifes = chance.pick(MOTTOS);
    const score = chance.whole(44, 50) / 10;
    return {
      ...belongingTo(company),
      guid: seededGuid('agent', serial),
      accountGuid: seededGuid('agent account', serial),
      agentId,
      promoCode: `88${agentId}`,
      name,
      trueName: name,
      sex,
      avatar: face(serial, sex === '女' ? 'female' : 'male'),
      mobile,
      fixTel: mobile,
      departmentGuid: shop.guid,
      departmentName: shop.name,
      agentManifes,
      serviceYear,
      score,
      firstScore: score,
      dealCount,
      servingCustomer: Math.round(dealCount * chance.between(3, 6)),
      earlierViewings: Math.round(dealCount * chance.between(8, 14)),
    };
  });
}

/** The two who run a shop that has just opened: no houses, deals or ratings yet, and the second has no phone. */
export function seedNewcomers(company: Company, shop: Shop, firstSerial: number): StaffAgent[] {
  const record = { score: 0, firstScore: 0, dealCount: 0, servingCustomer: 0, earlierViewings: 0 };
  return seedAgents(company, [shop], firstSerial)
    .slice(0, 2)
    .map((agent, i) => ({ ...agent, ...record, serviceYear: 1, ...(i === 1 && { mobile: '', fixTel: '' }) }));
}
