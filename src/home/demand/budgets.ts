import type { HouseHuntingCard } from '#/core/records/demand';
import { RENT } from '#/core/records/house';
import { wanToYuan } from '#/services/money';
import type { PickerOption } from '#/ui/form/controls/CascadePicker';
import { NO_LIMIT } from '#/ui/house/houseCard/budgetFigures';
import { joined, withUnit } from '#/ui/row/wording';

export const PayType = { none: 0, downPayment: 1, totalPrice: 2 } as const;

const WAN = wanToYuan(1);
const UNLIMITED: PickerOption = { label: '不限', value: NO_LIMIT };
const CARD_STEPS = Array.from({ length: 20 }, (_, index) => 5 * (index + 1));

/** The total prices of a card, in 万: each lower bound with the upper bounds that can follow it. */
export const CARD_BUDGETS: PickerOption[] = CARD_STEPS.map((lower) => ({
  ...inWan(lower),
  children: [...CARD_STEPS.filter((upper) => upper > lower).map(inWan), UNLIMITED],
}));

export function cardBudgetTexts({ minBudget, maxBudget }: HouseHuntingCard): [lower: string, upper: string] {
  const upper = Number(maxBudget) >= NO_LIMIT ? UNLIMITED.label : `${maxBudget}万`;
  return [minBudget ? `${minBudget}万` : '最小', maxBudget ? upper : '最大'];
}

/** The slider of a demand's budget. */
interface BudgetScale {
  /** The labels under it, from end to end. */
  stops: number[];
  step: number;
  unit: string;
  yuanPerUnit: number;
  /** What can be bought for each yuan of the budget. */
  leverage: number;
}

const stops = (lowest: number, highest: number) => [lowest, ...[1, 2, 3, 4, 5].map((part) => (highest * part) / 5)];

const SCALES = {
  rent: { stops: stops(1000, 10_000), step: 100, unit: '元', yuanPerUnit: 1, leverage: 0 },
  downPayment: { stops: stops(5, 50), step: 1, unit: '万', yuanPerUnit: WAN, leverage: 2.5 },
  totalPrice: { stops: stops(30, 200), step: 1, unit: '万', yuanPerUnit: WAN, leverage: 1 },
} satisfies Record<string, BudgetScale>;

export function budgetScale({ tradeType, payType }: HouseHuntingCard): BudgetScale {
  if (tradeType === RENT) return SCALES.rent;
  return payType === PayType.totalPrice ? SCALES.totalPrice : SCALES.downPayment;
}

/** The budget fields of a demand, in yuan. The handles stand at the ends until one is moved. */
export function budgetAt(
  { stops, yuanPerUnit, leverage }: BudgetScale,
  [lower, upper] = [Math.min(...stops), Math.max(...stops)],
): HouseHuntingCard {
  const budget = lower * yuanPerUnit;
  return { budget, maxBudget: upper * yuanPerUnit, totalPrice: budget * leverage };
}

/** Where the handles stand. */
export function handlesOf(form: HouseHuntingCard): [number, number] {
  const { yuanPerUnit } = budgetScale(form);
  return [Number(form.budget) / yuanPerUnit, Number(form.maxBudget) / yuanPerUnit];
}

/** "10万-20万", "1000元", or nothing without a budget. */
export function budgetText(form: HouseHuntingCard): string {
  return rangeText(budgetScale(form), form.budget, form.maxBudget);
}

/** The total prices that the budget is enough for. */
export function affordableText(form: HouseHuntingCard): string {
  const scale = budgetScale(form);
  return rangeText(scale, form.totalPrice, Number(form.maxBudget) * scale.leverage);
}

function rangeText({ yuanPerUnit, unit }: BudgetScale, ...bounds: (number | '' | undefined)[]): string {
  return joined('-', ...bounds.map((yuan) => withUnit(Number(yuan) / yuanPerUnit, unit)));
}

function inWan(value: number): PickerOption {
  return { label: `${value}万`, value };
}
