import { type Belonging, belongingTo, COMPANIES, type Company, HALVERN } from '../seed/companies';
import type { Call } from './operation';

/** The records of the city and the company that the call names. An edition of one company gets no other's. */
export function inScope<T extends Belonging>(records: readonly T[], { input, mode }: Call): T[] {
  const cityCode = input.text('cityCode');
  const companies = [
    input.text('companyGuid') ?? input.text('headCompanyGuid') ?? input.text('parentCompanyGuid'),
    companyOfEdition(mode)?.guid,
  ];
  return records.filter(
    (record) =>
      (!cityCode || record.cityCode === cityCode) &&
      companies.every((guid) => !guid || guid === record.companyGuid || guid === record.headCompanyGuid),
  );
}

/** Whose settings the call asks for. */
export function companyAsked(call: Call): Company {
  const named = COMPANIES.find((company) => inScope([belongingTo(company)], call).length > 0);
  return named ?? companyOfEdition(call.mode) ?? HALVERN;
}

export function companyOfEdition(mode: string): Company | undefined {
  return COMPANIES.find((company) => company.ownEdition === mode);
}
