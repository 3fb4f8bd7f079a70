/*
 * Holds the brokerage's promises to its customers as fixed data, in two groups that carry their
 * own glyph and tint. The rows run through `promise` once, when the module loads, which adds a
 * guid to the texts.
 */
import type { Tint } from '../../files/addresses';
import { seededGuid } from '../chance';

/**
 * Only the title goes into the guid. Two promises with one title would share it, and a reworded
 * title gets another, while the remaining texts can change freely.
 */
const promise = (title: string, glyph: string, articleTitle: string, description: string, terms: string) => ({
  ...{ title, glyph, articleTitle, description, terms },
  guid: seededGuid('promise', title),
});

// biome-ignore format: one row for each promise
export const PROMISE_GROUPS = [
  { title: '房源保障', glyph: 'home-3', tint: 'purple' as Tint, promises: [
    promise('真实房源', 'safety-certificate', '真实房源，假一赔百', '房源真实存在、真实在售，图片和价格属实。', '在本应用发布的房源。核实为虚假房源的，每套赔付一百元。'),
    promise('产权核验', 'file-certificate', '签约之前，先查产权', '签约前核验产权、抵押和查封情况，并书面告知。', '因未告知抵押或查封而无法过户的，由我们先行垫付已付的定金。'),
    promise('漏水保固', 'umbrella', '交房一年，漏水保修', '交房后一年内发现漏水，我们补偿维修费用。', '建成三十年以内的住宅。补偿以实际维修费为准，不超过已付的服务费。'),
    promise('隐情告知', 'eye-2', '重大隐情，原价回购', '影响居住的重大情况，签约前如实告知。', '我们应当知道而未告知的，您可以在交房后两年内要求按成交价回购。'),
  ] },
  { title: '交易保障', glyph: 'shield', tint: 'orange' as Tint, promises: [
    promise('资金存管', 'bank', '房款存管，三方同意才划转', '房款存入银行存管账户，不经任何个人之手。', '线上签约的二手房买卖。存管期间资金受损的，由我们全额垫付。'),
    promise('不吃差价', 'currency-cny', '三方见面，不吃差价', '买卖双方见面签约，成交价公开透明。', '经纪人赚取差价的，退还差价，并按差价的十倍补偿。'),
    promise('过户时效', 'time', '保证时效，绝不白跑', '材料由专人预审，过户一次办成。', '因我们的疏漏让您白跑的，每次补偿两百元。'),
    promise('退单退费', 'refund-cny', '交易不成，退还佣金', '合同解除、未能过户的，服务费全额退还。', '线上签约的买卖合同。一方故意违约的除外。'),
  ] },
];
