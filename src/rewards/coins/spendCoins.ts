import type { ScreenVisit } from '#/core/screen';
import { EARLIER_STANDS, sendOnce } from '#/core/sendOnce';
import { to } from '#/core/to';
import { OwnerService } from '#/services/api/OwnerService';

type Reply<Data> = Promise<{ data?: Data }>;

/** What coins were last spent on. */
let latest: unknown;

/**
 * Spends coins on these goods once. Only the balance tells whether a lost answer was a success, so whatever else is
 * bought waits until that is known.
 */
export async function spendCoins<Data>(
  form: ScreenVisit,
  goods: unknown,
  content: object,
  send: () => Reply<Data>,
): Reply<Data> {
  const before = await loadBalance();
  const spending = sendOnce({
    form,
    about: ['coins'],
    content: [goods, content],
    send() {
      latest = goods;
      return send();
    },
    findOut: async () => (await loadBalance()) < before && {},
  });
  const [failure, reply] = await to(spending);
  if (failure === EARLIER_STANDS && latest !== goods) return spendCoins(form, goods, content, send);
  if (failure) throw failure;
  return reply;
}

async function loadBalance(): Promise<number> {
  const { data } = await OwnerService.getUserCorvelCoin();
  return data?.balance ?? Promise.reject({ msg: '网络错误' });
}
