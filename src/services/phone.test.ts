/*
 * Checks which number `callMerchant` picks from a record, and what the customer is told when none
 * can be dialled; links are mocked, so nothing is really opened.
 */
import { openDialogs } from '#/platform/dialogs';
import { links } from '#/platform/links';
import { callMerchant } from './phone';

jest.mock('#/platform/links');

const { canOpen, open } = jest.mocked(links);

beforeEach(() => {
  jest.useFakeTimers();
  canOpen.mockResolvedValue(true);
  open.mockReset();
});

// An empty `fixTel` counts as missing, so 138 is dialled. Naming `shopTel`, which the third record
// lacks, leaves `fixTel` out altogether and ends at `phone`.
test.each([
  [{ fixTel: '0833', mobile: '138' }, undefined, 'tel:0833'],
  [{ fixTel: '', mobile: '138', phone: '139' }, undefined, 'tel:138'],
  [{ fixTel: '0833', phone: '139' }, 'shopTel', 'tel:139'],
])('%j with the field %p dials %s', async (record, field, address) => {
  await callMerchant(record, field);
  expect(open.mock.calls).toEqual([[address]]);
});

test('no number, and no dialler, are both explained', async () => {
  await callMerchant({ mobile: '' });
  canOpen.mockResolvedValue(false);
  await callMerchant({ mobile: '138' });

  expect(openDialogs.toasts).toMatchObject([{ text: '电话不存在' }]);
  expect(openDialogs.alerts).toMatchObject([{ message: '您的设备不支持该功能，请手动拨打 138' }]);
  expect(open).not.toHaveBeenCalled();
});
