import { sendOnce } from '#/core/sendOnce';
import { OwnerService } from '#/services/api/OwnerService';

/**
 * Spends coins once. Only the balance tells whether a lost answer was a success, so whatever else is bought waits until
 * that is known.
 */
export async function spendCoins<Data>(content: object, send: () => Promise<{ data?: Data }>) {
  const before = await loadBalance();
  return sendOnce({
    about: ['coins'],
    content,
    send,
    findOut: async () => (await loadBalance()) < before && {},
  });
}

async function loadBalance(): Promise<number> {
  const { data } = await OwnerService.getUserCorvelCoin();
  return data?.balance ?? Promise.reject({ msg: '网络错误' });
}
