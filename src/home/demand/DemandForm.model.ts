import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { DemandOptions, HouseHuntingCard } from '#/core/records/demand';
import type { PlainOption } from '#/core/records/filters';
import { RENT, SALE } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { RealHouseService } from '#/services/api/RealHouseService';
import { getSellParams } from '#/ui/filter/builders';
import type { FilterOption } from '#/ui/filter/filterItem';
import type { PickerOption } from '#/ui/form/controls/CascadePicker';

/** The `houseType` under which each of a city's two cards is kept. */
export const CardKind = { secondHand: 3, rent: 4 } as const;
const DemandType = { buy: 1, rent: 4 } as const;

export type Choice = PlainOption['value'];
export type SingleField = 'buyTime' | 'houseType' | 'rentType' | 'destination';
export type MultipleField = 'houseRoom' | 'area' | 'orientation' | 'floor' | 'houseAge' | 'rentDemand';

/** What the customer answers after the budget, before any of it is answered. */
export const NO_WISHES: HouseHuntingCard = {
  houseRoom: [],
  regionCode: '',
  regionName: '',
  rentType: '',
  rentDemand: [],
  destination: '',
  area: [],
  orientation: [],
  floor: [],
  houseAge: [],
  otherDemand: '',
};

/**
 * The answers to the demand questions and the options they are chosen from, for the wizard and the card editor.
 * An option counts as chosen while the form holds its value, so lists may come, and come again, at any time.
 */
export class DemandFormModel {
  form: HouseHuntingCard;
  readonly options: Loader<DemandOptions>;
  /** The city with its districts. */
  region: PickerOption[] = [];
  private readonly answered = new Set<string>();

  constructor(
    private readonly visit: ScreenVisit,
    start: HouseHuntingCard,
  ) {
    const mobile = nimStore.currentUserInfo.phone ?? '';
    this.form = { ...NO_WISHES, cityCode: '', cityName: '', mobile, ...start };
    const requestOptions = async () => ({ data: (await RealHouseService.getHouseParams()).data ?? {} });
    this.options = new Loader(visit, requestOptions, { lazy: true });
    makeModel(this);
  }

  get buyHouse(): NonNullable<DemandOptions['buyHouseParam']> {
    return this.options.value?.buyHouseParam ?? {};
  }

  get rentHouse(): NonNullable<DemandOptions['rentHouseParam']> {
    return this.options.value?.rentHouseParam ?? {};
  }

  get isRent(): boolean {
    return this.form.tradeType !== SALE;
  }

  /** A copy of the form as it is posted. */
  record(): HouseHuntingCard {
    return { ...this.form, type: this.form.tradeType === RENT ? DemandType.rent : DemandType.buy };
  }

  /** Takes the customer's answers. */
  updateFrom(answers: HouseHuntingCard): void {
    for (const field of Object.keys(answers)) this.answered.add(field);
    this.form = { ...this.form, ...answers };
  }

  /** Takes stored values for the fields that the customer has not touched. */
  prefill(values: HouseHuntingCard): void {
    const untouched = Object.entries(values).filter(([field]) => !this.answered.has(field));
    this.form = { ...this.form, ...Object.fromEntries(untouched) };
  }

  /** Chooses a value of a question with several answers, or takes it back. */
  multipleControll(field: MultipleField, value: Choice): void {
    const chosen: Choice[] = this.form[field] ?? [];
    const others = chosen.filter((other) => !isSameChoice(other, value));
    this.updateFrom({ [field]: others.length < chosen.length ? others : [...chosen, value] });
  }

  /** Takes the two columns of the region picker. */
  getCityLabal(first: Choice, second?: Choice): void {
    const city = this.region.find(({ value }) => isSameChoice(value, first));
    const district = city?.children?.find(({ value }) => isSameChoice(value, second));
    this.updateFrom({
      regionCode: String(second || first),
      regionName: [city?.label, district?.label].filter(Boolean).join('-'),
    });
  }

  async loadRegion(cityCode: string | undefined): Promise<void> {
    const [error, filters] = (await this.visit.latest('region', to(getSellParams(cityCode, SALE)))) ?? [];
    if (error) log.info('The districts could not be loaded', error);
    if (!filters) return;
    const tree = filters.find(({ type }) => type === 'area')?.data;
    runInAction(() => {
      this.region = Array.isArray(tree) ? tree.map(cityOption) : [];
    });
  }

  /** The district of another city means nothing here, nor do its choices. */
  forgetRegion(): void {
    this.region = [];
    this.updateFrom({ regionCode: '', regionName: '' });
  }
}

/** A stored card may hold "3" where the option says 3. */
export function isSameChoice(one: Choice | undefined, other: Choice | undefined): boolean {
  return String(one) === String(other);
}

/** The customer's card of that kind and city: null where there is none, nothing after a failure. */
export async function askForCard(which: {
  houseType: Choice;
  cityCode: string;
}): Promise<HouseHuntingCard | null | undefined> {
  const [error, reply] = await to(RealHouseService.loadHouseCard(which));
  if (error) log.info('The card could not be loaded', error);
  return reply && (reply.data && Object.keys(reply.data).length > 0 ? reply.data : null);
}

interface CardChange {
  tradeType?: number;
  sparesCardPage?: boolean;
}

/** Tells the home tab and the chat's panel that a card has changed, and as a rule the card page, which then shows it. */
export function announceCardChange({ tradeType, sparesCardPage }: CardChange = {}): void {
  if (!sparesCardPage) emit('refreshHouseCard', tradeType ?? '');
  emit('refrenshHomeList', '');
  emit('refreshIMHouseCard', '');
}

/** A demand names a district, so the picker offers nothing below it. */
function cityOption({ children = [], ...city }: FilterOption): PickerOption {
  return { ...placeOption(city), children: children.map(placeOption) };
}

function placeOption({ name = '', value }: FilterOption): PickerOption {
  return { label: name, value: String(value) };
}
