import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { OwnerService } from '#/services/api/OwnerService';
import { inChosenCity } from '../inChosenCity';
import { monthOf, monthRange } from './months';

type Reply<Data> = Promise<{ data?: Data }>;

interface Purchase<Data> {
  /** The number of the house or the contract that it is for, by which the coin record names it. */
  goods?: string;
  /** Of the company that takes the coins; by default the chosen one. */
  cityCode?: string;
  content: object;
  send(): Reply<Data>;
}

const ENTRIES = 500;

/** Spends coins on these goods once. A lost answer was a success when the coin record has one more entry about them. */
export async function spendCoins<Data>(form: ScreenVisit, purchase: Purchase<Data>): Reply<Data> {
  const { goods = '', cityCode, content, send } = purchase;
  const { startDate } = monthRange(monthOf(new Date()));
  let before: number | undefined;

  async function countEntries(): Promise<number> {
    const query = { page: 1, itemsPerPage: ENTRIES, startDate, endDate: monthRange(monthOf(new Date())).endDate };
    const { data } = await inChosenCity((chosen) =>
      OwnerService.getWelfareAllowanceRecord({ ...query, cityCode: cityCode || chosen.cityCode }),
    );
    const entries = rowsOf(data?.list).flatMap(({ record }) => rowsOf(record));
    return entries.filter(({ remark }) => remark?.includes(goods)).length;
  }

  return sendOnce<Data>({
    form,
    about: ['coins', goods],
    content,
    async send() {
      before = await countEntries();
      return send();
    },
    // Without a count nothing was sent.
    findOut: async () => before !== undefined && (await countEntries()) > before && {},
  });
}
