import { amountChecks, pictureTabs, verificationBody } from './listingRecord';
import { modeOf } from './modes';

const OWN = { isCustomerEdit: true };

// biome-ignore format: one row for each mode
test.each([
  ['a listing to verify', OWN, { OwnerConfirmStatus: 0 }, 'verification', '信息确认', ['isEditable']],
  ['a confirmed one', OWN, { OwnerConfirmStatus: 1 }, 'recommendation', '信息确认', ['showsRecommendation']],
  ['one with nothing to do', OWN, { OwnerConfirmStatus: 3 }, undefined, undefined, ['showsAgentCard']],
  ['the one edit', OWN, { OwnerConfirmStatus: -1, CanEdit: true }, 'ownEdit', '信息确认', ['isEditable']],
  ['an edit that is used up', OWN, { OwnerConfirmStatus: -1 }, 'ownEdit', undefined, ['showsAgentCard']],
  ['a record without status', {}, {}, 'verification', undefined, []],
  ['an unknown status', {}, { OwnerConfirmStatus: 5 }, undefined, undefined, []],
  ['a self-recommendation', { isRecommend: true }, { OwnerConfirmStatus: -1 }, 'recommendation', '信息确认', ['showsRecommendation', 'floatsAgent']],
  ['an activation', { isActivation: false }, { OwnerConfirmStatus: 3 }, 'activation', '激活房源', []],
  ['an activation of a confirmed one', { isActivation: false }, { OwnerConfirmStatus: 1 }, 'activation', '激活房源', ['showsRecommendation']],
  ['an interview', { type: '1' }, { OwnerConfirmStatus: 0 }, 'interview', '确认面访', []],
  ['an interview of another type', { type: 2 }, { OwnerConfirmStatus: 1 }, 'interview', '信息确认', []],
])('%s', (_, params, record, expectedTask, expectedText, shown) => {
  const { task, confirmText, ...flags } = modeOf(params, record, true);
  const raised = Object.entries(flags).flatMap(([name, isRaised]) => (isRaised ? name : []));
  expect([task, confirmText, raised]).toEqual([expectedTask, expectedText, shown]);
});

test.each([
  ['出售', ['售底价', '售价', '建筑面积'], ['Price', 'MinPrice']],
  ['出租', ['押金', '租价', '建筑面积'], ['RentPrice', 'DepositMoney']],
  ['租售', ['押金', '售底价', '售价', '建筑面积'], ['Price', 'MinPrice', 'RentPrice', 'DepositMoney']],
])('of a house for %s these amounts are checked, in the order of the record, and sent', (Trade, labels, sent) => {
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
  const complaints = amountChecks(record).flatMap(([holds, complaint]) => (holds ? [] : complaint));
  expect(complaints).toEqual(labels.map((label) => `请输入正确的${label}`));
  expect(Object.entries(verificationBody(record)).flatMap(([field, value]) => (value === wrong ? field : []))).toEqual([
    'Square',
    ...sent,
  ]);
});

test('a picture tab stands only where it has slides', () => {
  const titles = (record: object) => pictureTabs(record).map(({ title }) => title);
  expect([titles({}), titles({ VRUrl: 'tour', Photos: [{ Type: '户型' }] })]).toEqual([[], ['VR', '户型']]);
});
