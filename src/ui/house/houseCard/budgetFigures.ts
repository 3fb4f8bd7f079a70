import type { Amount } from '#/services/money';

/** In 万. A find-house card that goes beyond it has no upper limit. */
const HIGHEST_LIMIT = 100;

/** The budget of a find-house card: "60-90万", "80-不限", or nothing when the card has none. */
export function budgetFigures({ minBudget, maxBudget }: { minBudget?: Amount; maxBudget?: Amount }): string {
  const hasLowerEnd = minBudget != null && minBudget !== '' && Number(minBudget) >= 0;
  if (!hasLowerEnd || !Number(maxBudget)) return '';
  return `${minBudget}-${Number(maxBudget) > HIGHEST_LIMIT ? '不限' : `${maxBudget}万`}`;
}
