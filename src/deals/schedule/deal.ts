/*
 * Brings the two kinds of deal into one shape, so that the page need not ask where a deal came
 * from. The mappers differ in what they leave out: the online one has no document link, the
 * back-office one no contract, company or city. Readers take those gaps as signs, for instance to
 * hide the tab bar.
 */
import type { ContractStep, DealSchedule, OfflineContract } from '#/core/records/deal';
import { RENT } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import type { AnyDeal } from '../blocks/dealTexts';

/** What the schedule shows, of an online deal and of one in the back office alike. */
export interface Deal extends Omit<DealSchedule, 'step'> {
  house: AnyDeal;
  isLease: boolean;
  steps: ContractStep[];
  funds?: { total?: number; commissionName?: string; commission?: number };
  /** The contract of a back-office deal. */
  documentUrl?: string;
}

const OWNER = 1;
const BUYER_OR_TENANT = 0;

/**
 * Funds depend on who is looking. With a price of 90, an owner's commission of 1 and a client's of
 * 2, code 1 sees 90 and 1, code 0 sees 90 and 2, and another or missing code gets no funds at all.
 */
export function onlineDeal({ step, contract, companyGuid, cityCode }: DealSchedule): Deal {
  const { price: total, personTypeCode, ownerComm, custComm, contractTrade } = contract ?? {};
  const deal = {
    contract,
    companyGuid,
    cityCode,
    house: contract ?? {},
    isLease: contractTrade === RENT,
    steps: rowsOf(step),
  };
  if (personTypeCode === OWNER) return { ...deal, funds: { total, commissionName: '业主佣金', commission: ownerComm } };
  if (personTypeCode !== BUYER_OR_TENANT) return deal;
  return { ...deal, funds: { total, commissionName: '客户佣金', commission: custComm } };
}

export function backOfficeDeal(detail: OfflineContract): Deal {
  return {
    house: detail.HouseInfo ?? {},
    isLease: detail.HouseInfo?.Trade === '出租',
    steps: rowsOf(detail.WarrantSteps),
    funds: { total: detail.Price, commissionName: detail.CommissionName, commission: detail.Commission },
    documentUrl: detail.ContractHtmlUrl,
  };
}

/**
 * A lease shows no steps even if its record has some.
 */
export function showsSteps(deal: Deal | undefined): boolean {
  return !!deal && !deal.isLease && deal.steps.length > 0;
}
