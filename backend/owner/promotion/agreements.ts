/*
 * Builds the papers an owner signs for the two services, and tells from her signature whether a
 * house takes part. Both kinds of paper pass through paperOf, which adds what they share: the
 * company, the number of the house and the two parties. The two checks build the same paper as the
 * signing does and ask whether the customer has signed it, so no separate mark has to be kept in
 * step.
 */
import type { Owner } from '../../accounts/customerState';
import { legalNameOf } from '../../accounts/realName';
import { hasSigned, openPaper, type Paper } from '../../deals/signing/papers';
import { type Company, companyOfCity, HALVERN } from '../../seed/companies';
import { type Agreement, citySale } from '../../seed/content/agreements';
import type { House } from '../../seed/houses/house';
import type { Entrustment, JointSale, ServiceAgreement } from '../entrustment';

// A house takes part in a service from the moment at which its owner has signed for it.

export function isInJointSale(owner: Owner, { house, jointSale }: Entrustment): boolean {
  return !!jointSale && hasSigned(jointSalePaper(owner, house, jointSale), owner.customer);
}

export function isGoodHouse(owner: Owner, { house, goodHouse }: Entrustment): boolean {
  return !!goodHouse && hasSigned(goodHousePaper(owner, house, goodHouse), owner.customer);
}

export function jointSalePaper(owner: Owner, house: House, jointSale: JointSale): Paper {
  const { HouseAddress, HouseUsage, Price, MinPrice, Commission } = jointSale.terms;
  // The terms hold both prices as text in yuan, so they are printed here without conversion.
  return paperOf(owner, house, jointSale, citySale, [
    ['房源地址', HouseAddress],
    ['房源用途', HouseUsage],
    ['售价', `${Price}元`],
    ['售底价', `${MinPrice}元`],
    ['佣金', `成交价的${Commission}%`],
  ]);
}

export function goodHousePaper(owner: Owner, house: House, agreement: ServiceAgreement): Paper {
  return paperOf(owner, house, agreement, goodHouseTerms, [['小区', house.estateName]]);
}

/**
 * The house number comes before the facts of the service. A seeded signature is given to both
 * parties with the same moment.
 */
function paperOf(
  owner: Owner,
  house: House,
  { paperId, createdAt, seededSignature: signedAt }: ServiceAgreement,
  termsOf: (company: Company) => Agreement,
  facts: Paper['facts'],
): Paper {
  // A city without a company of its own gets HALVERN, so that the paper has a second party and its
  // terms a name.
  const company = companyOfCity(house.cityCode) ?? HALVERN;
  return openPaper(owner.brokerage, paperId, {
    agreement: termsOf(company),
    facts: [['房源编号', house.houseNo], ...facts],
    parties: [
      { role: '委托人', name: legalNameOf(owner), customerGuid: owner.customer.guid, signedAt },
      { role: '经纪机构', name: company.name, signedAt },
    ],
    createdAt,
  });
}

function goodHouseTerms(company: Company): Agreement {
  return {
    title: 'vu好房VIP协议',
    preamble: `业主委托${company.name}，将房屋作为vu好房优先推广。`,
    clauses: [
      ['服务', '房源在列表中带有vu好房标识，由专属经纪人跟进，每周向业主反馈浏览和带看情况。'],
      ['业主的承诺', '房屋权属清楚，配合实勘和带看；调整售价或不再出售时，及时通知经纪人。'],
      ['期限与费用', '服务期为九十日，不另收费用。'],
    ],
  };
}
