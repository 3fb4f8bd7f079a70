/*
 * Binds a promotion code through sendOnce, and tells whether a send took effect by comparing the
 * binding before and after it.
 */
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { to } from '#/core/to';
import { CustomerService } from './api/CustomerService';

/** Tells the server whose promotion code has brought her. Only her first code counts. */
export async function enterFriendsCode(form: ScreenVisit, invitedCode: string): Promise<void> {
  // Stays true until `send` has looked, so that `findOut` cannot credit this send with an earlier
  // code.
  let hadOne = true;
  await sendOnce({
    form,
    about: ["friend's code"],
    content: invitedCode,
    async send() {
      hadOne = await hasOne();
      return CustomerService.addRecommendAgent({ invitedCode, type: 1 });
    },
    findOut: async () => !hadOne && (await hasOne()) && {},
  });
}

async function hasOne(): Promise<boolean> {
  const [failure, reply] = await to(CustomerService.getAgentPromoCode());
  // Without an answer the binding is unknown; other failures count as none.
  if (failure?.isUnanswered) throw failure;
  return !!reply?.data?.bindPromoCode;
}
