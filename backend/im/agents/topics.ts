import type { Content } from '../contents';

const TOPICS_AT_ONCE = 2;
/** "首付和税费是多少" asks two things. */
const BETWEEN_CLAUSES = /[和及跟，,、；;？?。]/;

/** A time for these is none for a viewing. */
export const PAPERWORK = /签|合同|[定订]金|过户|付款|交房/;

/** That she wants to see it, or names a time for that. */
export const TO_SEE = new RegExp(
  `看房|带看|能看|可以看|去看|^(?!.*(?:${PAPERWORK.source}|[加上]班|出差|有事|没[空时])).*(?:(?<!大)约|周末|明天|几点)`,
);

/** A text stands for a text message. */
export type Answer = string | (string | Content)[];

/** What customers ask about, and what the agent says. Of several that fit a clause, the upper one is meant. */
export type Topic<Subject> = [asked: RegExp, answer: (subject: Subject) => Answer];

/** The topics of one subject, as topics of another that leads to it: a house stands in an estate. */
export function via<From, To>(leadsTo: (subject: From) => To, topics: Topic<To>[]): Topic<From>[] {
  return topics.map(([asked, answer]) => [asked, (subject) => answer(leadsTo(subject))]);
}

/** Empty when the question touches none of the topics. */
export function answersTo<Subject>(question: string, topics: Topic<Subject>[], subject: Subject): (string | Content)[] {
  const meant = question
    .split(BETWEEN_CLAUSES)
    .flatMap((clause) => topics.find(([asked]) => asked.test(clause))?.[1] ?? []);
  return [...new Set(meant)].slice(0, TOPICS_AT_ONCE).flatMap((answer) => answer(subject));
}
