import type { Amount } from '#/services/money';

/** The upper bound in 万 that stands for none. */
export const NO_LIMIT = 9999;
/** The `houseType` of a card for renting. Its bounds are in yuan a month, and the lower one is its `budget`. */
const RENT_CARD = 4;

type Budget = { houseType?: Amount | boolean } & { [Bound in 'budget' | 'minBudget' | 'maxBudget']?: Amount };

/** The budget of a find-house card: "60-90万", "80-不限", "800-1500元/月", or nothing when the card has none. */
export function budgetFigures(card: Budget): string {
  const { minBudget, maxBudget } = card;
  if (!Number(maxBudget)) return '';
  if (Number(card.houseType) === RENT_CARD) {
    return card.budget ? `${card.budget}-${maxBudget}元/月` : `${maxBudget}元/月以内`;
  }
  const hasLowerEnd = minBudget != null && minBudget !== '' && Number(minBudget) >= 0;
  return hasLowerEnd ? `${minBudget}-${Number(maxBudget) >= NO_LIMIT ? '不限' : `${maxBudget}万`}` : '';
}
