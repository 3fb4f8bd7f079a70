import { type Belonging, belongingTo, COMPANIES, type Company, HALVERN } from '../seed/companies';
import type { Call } from './operation';

/** The market's records of the city and the company that the call names. */
export function inScope<T extends Belonging>(records: readonly T[], call: Call): T[] {
  const { input } = call;
  const cityCode = input.text('cityCode');
  const company = input.text('companyGuid') ?? input.text('headCompanyGuid') ?? input.text('parentCompanyGuid');
  return inEdition(records, call).filter(
    (record) =>
      (!cityCode || record.cityCode === cityCode) &&
      (!company || company === record.companyGuid || company === record.headCompanyGuid),
  );
}

/** What is the customer's own is hers whatever city and company the call names. An edition of one company shows no other's. */
export function inEdition<T extends { cityCode?: string }>(records: readonly T[], { mode }: Call): T[] {
  const company = companyOfEdition(mode);
  return records.filter(({ cityCode }) => !company || cityCode === company.city.code);
}

/** Whose settings the call asks for. */
export function companyAsked(call: Call): Company {
  const named = COMPANIES.find((company) => inScope([belongingTo(company)], call).length > 0);
  return named ?? companyOfEdition(call.mode) ?? HALVERN;
}

export function companyOfEdition(mode: string): Company | undefined {
  return COMPANIES.find((company) => company.ownEdition === mode);
}
