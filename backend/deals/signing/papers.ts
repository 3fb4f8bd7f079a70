import { accountsOf } from '../../accounts/accounts';
import type { Owner } from '../../accounts/customerState';
import { barToSigning, legalNameOf, passesAlone } from '../../accounts/realName';
import { type Brokerage, lastingState } from '../../brokerage';
import { newGuid } from '../../guid';
import { OWN_ORIGIN } from '../../origin';
import type { Agreement } from '../../seed/content/agreements';
import { actedAloneAt } from '../counterpart';

export interface Party {
  /** As the paper calls them: "买方", "委托人", "经纪机构". */
  role: string;
  name: string;
  /** Absent for the agency and for people without an account. */
  customerGuid?: string;
  signedAt?: number;
}

export interface Signer extends Party {
  /** The random part of this signer's link. */
  key: string;
  /** A picture, as a data address. Absent when the signature was not drawn here. */
  signature?: string;
}

export interface Draft {
  agreement: Agreement;
  /** Printed above the clauses. */
  facts?: [label: string, value: string][];
  parties: Party[];
  createdAt?: number;
}

/** A document at the e-signing service. Signatures are only ever added. */
export interface Paper extends Required<Omit<Draft, 'parties'>> {
  id: string;
  signers: Signer[];
  isWithdrawn?: boolean;
}

const papersOf = lastingState('papers', (): Paper[] => []);

/** Lays a paper out for signing. Asked again with the same id, it gives the paper that stands. */
export function openPaper(brokerage: Brokerage, id: string, draft: Draft): Paper {
  const standing = findPaper(brokerage, id);
  if (standing) return standing;
  const { agreement, facts = [], parties, createdAt = brokerage.now() } = draft;
  const paper = { id, agreement, facts, createdAt, signers: parties.map((party) => ({ ...party, key: newGuid() })) };
  papersOf(brokerage).push(paper);
  return paper;
}

/** Look a paper up for each request: that is when the signatures of absent parties arrive. */
export function findPaper(brokerage: Brokerage, id: string | undefined): Paper | undefined {
  const paper = papersOf(brokerage).find((paper) => paper.id === id);
  if (paper) countersign(brokerage, paper);
  return paper;
}

export function findByLink(brokerage: Brokerage, key: string | undefined) {
  const hasKey = (signer: Signer) => signer.key === key;
  const paper = findPaper(brokerage, papersOf(brokerage).find(({ signers }) => signers.some(hasKey))?.id);
  const signer = paper?.signers.find(hasKey);
  return paper && signer && { paper, signer };
}

export function signerOf(paper: Paper, customer: { guid: string }): Signer | undefined {
  return paper.signers.find(({ customerGuid }) => customerGuid === customer.guid);
}

export function hasSigned(paper: Paper, customer: { guid: string }): boolean {
  return signerOf(paper, customer)?.signedAt !== undefined;
}

/** When the last party signed; nothing while a signature is missing. */
export function completedAt({ signers }: Paper): number | undefined {
  const moments = signers.flatMap(({ signedAt }) => signedAt ?? []);
  return moments.length === signers.length ? Math.max(...moments) : undefined;
}

/** The page on which this customer signs; nothing for somebody who is no party. */
export function signingAddress(paper: Paper, customer: { guid: string }): string | undefined {
  const signer = signerOf(paper, customer);
  return signer && `${OWN_ORIGIN}/pages/sign/${signer.key}`;
}

/** The paper with the signatures it has so far, only to be read. */
export function documentAddress(paper: Paper, customer: { guid: string }): string | undefined {
  const signer = signerOf(paper, customer);
  return signer && `${OWN_ORIGIN}/pages/document/${signer.key}`;
}

/** Takes no more signatures. A paper that everybody has signed stands. */
export function withdrawPaper(paper: Paper) {
  if (completedAt(paper) === undefined) paper.isWithdrawn = true;
}

/** Why this party may not sign yet. */
export function objectionTo(brokerage: Brokerage, signer: Signer): string | undefined {
  const owner = customerBehind(brokerage, signer);
  return owner && barToSigning(owner)?.[0];
}

/** The first signature of a party stands. Tells whether the party has now signed. */
export function sign(brokerage: Brokerage, key: string, signature: string): boolean {
  const { paper, signer } = findByLink(brokerage, key) ?? {};
  if (!signer || paper?.isWithdrawn) return false;
  if (signer.signedAt !== undefined) return true;
  if (objectionTo(brokerage, signer)) return false;
  const owner = customerBehind(brokerage, signer);
  // The paper may be older than the real-name check.
  Object.assign(signer, { name: owner ? legalNameOf(owner) : signer.name, signature, signedAt: brokerage.now() });
  return true;
}

function customerBehind(brokerage: Brokerage, { customerGuid }: Signer): Owner | undefined {
  const customer = accountsOf(brokerage).find(({ guid }) => guid === customerGuid);
  return customer && { brokerage, customer };
}

/** Those whom nobody plays follow the latest signature; nobody goes first by themselves. */
function countersign(brokerage: Brokerage, { signers, isWithdrawn }: Paper) {
  const drawn = signers.flatMap(({ signature, signedAt }) => (signature && signedAt) || []);
  if (isWithdrawn || drawn.length === 0) return;
  for (const signer of signers) {
    const signedAt = actedAloneAt(brokerage, signer.customerGuid, Math.max(...drawn));
    if (signer.signedAt !== undefined || signedAt === undefined) continue;
    const owner = customerBehind(brokerage, signer);
    if (!owner || passesAlone(owner)) signer.signedAt = signedAt;
  }
}
