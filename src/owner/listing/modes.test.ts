/*
 * Checks what the listing screen offers for each way of opening it and each status, and which
 * amounts and pictures it takes from a record. The first table asks `modeOf` twice, before and
 * during editing, since the confirm button may then send something else. The other tests build
 * small records and compare the results in order.
 */
import { amountChecks, pictureTabs, verificationBody } from './listingRecord';
import { modeOf } from './modes';

/**
 * The route parameters of the two commonest openings, spelled out once for the tables.
 */
const [OWN, RECOMMEND] = [{ isCustomerEdit: true }, { isRecommend: true }];
/**
 * Written as numbers and not taken from `STATUS`, so the cases hold `modeOf` to the values that
 * records carry.
 */
const [WAITING, CONFIRMED, DONE, EXPIRED, OWN_EDIT] = [0, 1, 3, 9, -1];

// What 信息确认 sends, also once she has pressed 编辑信息, if that is there.
test.each([
  ['a card in a chat', {}, WAITING, false, 'verification', 'verification'],
  ['her own house', OWN, WAITING, true, 'verification', 'verification'],
  ['her own house', OWN, undefined, true, 'verification', 'verification'],
  ['her own house', OWN, undefined, false, undefined, undefined],
  ['her own house', OWN, CONFIRMED, true, 'recommendation', 'ownEdit'],
  ['her own house', OWN, CONFIRMED, false, 'recommendation', undefined],
  ['her own house', OWN, DONE, true, 'ownEdit', 'ownEdit'],
  ['her own house', OWN, DONE, false, undefined, undefined],
  ['her own house', OWN, OWN_EDIT, true, 'ownEdit', 'ownEdit'],
  ['her own house', OWN, OWN_EDIT, false, undefined, undefined],
  ['her own house', OWN, 5, true, 'ownEdit', 'ownEdit'],
  ['a card in a chat', {}, DONE, true, undefined, undefined],
  ['a recommendation', RECOMMEND, OWN_EDIT, true, 'recommendation', undefined],
  ['an activation', { isActivation: false }, CONFIRMED, true, 'activation', undefined],
  ['an activation', { isActivation: false }, WAITING, true, 'activation', 'activation'],
  ['an interview', { type: '1' }, EXPIRED, true, 'interview', undefined],
])('opened from %s with status %s (may be edited: %s)', (_, params, OwnerConfirmStatus, CanEdit, sent, edited) => {
  const record = { OwnerConfirmStatus, CanEdit };
  const { task, confirmText, edit } = modeOf(params, record);
  // A confirm text has to be there exactly when there is a task.
  expect([task, !!confirmText]).toEqual([sent, !!sent]);
  // Where nothing can be edited, `edit` is undefined and the second call is skipped. Her own
  // confirmed house shows the difference: it sends the recommendation first, but 'ownEdit' once
  // she is editing.
  expect(edit && modeOf(params, record, { isEditing: true }).task).toBe(edited);
});

test('an owner who can do nothing herself is shown the agent', () => {
  // The record has no `CanEdit`, so none of these three statuses lets her edit, which is what
  // makes `isFixed` true.
  const shown = (status: number, params = OWN) => modeOf(params, { OwnerConfirmStatus: status }, { hasAgent: true });
  expect([CONFIRMED, DONE, OWN_EDIT].map((status) => shown(status).showsAgentCard)).toEqual([true, true, true]);
  // Opened without `isCustomerEdit`, a confirmed house has the recommendation as its task and
  // needs no agent card.
  expect(shown(CONFIRMED, { isCustomerEdit: false }).showsAgentCard).toBe(false);
  expect(modeOf(RECOMMEND, { OwnerConfirmStatus: OWN_EDIT }).floatsAgent).toBe(true);
});

test.each([
  ['出售', ['售底价', '售价', '建筑面积'], ['Price', 'MinPrice']],
  ['出租', ['押金', '租价', '建筑面积'], ['RentPrice', 'DepositMoney']],
  ['租售', ['押金', '售底价', '售价', '租价', '建筑面积'], ['Price', 'MinPrice', 'RentPrice', 'DepositMoney']],
])('of a house for %s these amounts are checked, in the order of the record, and sent', (Trade, labels, sent) => {
  // Three decimals are more than a price may have. The empty MinRentPrice becomes 0 and passes,
  // which is why 租底价 is in none of the lists.
  const wrong = '1.234';
  const record = {
    Trade,
    DepositMoney: wrong,
    MinPrice: wrong,
    Price: wrong,
    RentPrice: wrong,
    Square: wrong,
    MinRentPrice: '',
  };
  // A check that holds yields `[]` and drops out, which leaves the complaints in record order.
  const complaints = amountChecks(record).flatMap(([holds, complaint]) => (holds ? [] : complaint));
  expect(complaints).toEqual(labels.map((label) => `请输入正确的${label}`));
  expect(Object.entries(verificationBody(record)).flatMap(([field, value]) => (value === wrong ? field : []))).toEqual([
    'Square',
    ...sent,
  ]);
});

test('a picture tab stands only where it has slides', () => {
  // With a tour but no picture, the VR tab still gets its default slide, while 图片 has none and is
  // dropped.
  const titles = (record: object) => pictureTabs(record).map(({ title }) => title);
  expect([titles({}), titles({ VRUrl: 'tour', Photos: [{ Type: '户型' }] })]).toEqual([[], ['VR', '户型']]);
});
