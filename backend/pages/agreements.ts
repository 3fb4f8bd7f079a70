/*
 * Serves the agreements as pages in the wording of the company whose edition the address names.
 * pageOf turns each function from company to agreement into a page, and clausesOf lays out the
 * text, with a list of facts where the caller has some.
 */
import { COMPANIES, type Company } from '../seed/companies';
import { type Agreement, citySale, earnestMoney, privacy, termsOfUse, welfareRules } from '../seed/content/agreements';
import { type Html, html } from './html';
import type { Pages } from './pageHost';

/** Each has one form for each edition, named by the address's last word; without one it is the main edition's. */
export const agreementPages: Pages = {
  '/api/content/customer/useAgreement/:edition?': pageOf(termsOfUse),
  '/api/content/agent/agreement/privacy/:edition?': pageOf(privacy),
  '/api/content/customer/citySellActivityAgreement/:edition?': pageOf(citySale),
  '/api/content/customer/earnestMoney/:edition?': pageOf(earnestMoney),
  '/api/content/customer/welfareRule/:edition?': pageOf(welfareRules),
};

/**
 * Headings take their number from a string of ten characters, so an agreement can have ten clauses
 * at most.
 */
export function clausesOf({ title, preamble, clauses }: Agreement, facts: [string, string][] = []): Html {
  return html`<h1>${title}</h1>
    <p class="lead">${preamble}</p>
    ${facts.map(([label, value]) => html`<div class="fact"><span>${label}</span>${value}</div>`)}
    ${clauses.map(
      ([heading, ...paragraphs], i) =>
        html`<h2>${'一二三四五六七八九十'[i]}、${heading}</h2>${paragraphs.map((text) => html`<p>${text}</p>`)}`,
    )}`;
}

function pageOf(agreementOf: (company: Company) => Agreement): Pages[string] {
  return ({ params: { edition } }) => {
    // Without an edition this finds the company that has no ownEdition; with abc it looks for
    // app_client_abc. An unknown edition finds no company and gives no page.
    const company = COMPANIES.find(({ ownEdition }) => ownEdition === (edition ? `app_client_${edition}` : undefined));
    if (!company) return undefined;
    const agreement = agreementOf(company);
    return {
      title: agreement.title,
      body: html`<main class="prose">${clausesOf(agreement)}<p class="signed">${company.name}</p></main>`,
    };
  };
}
