/*
 * Checks the requests, lease terms and links of the module beside it through its exported
 * functions alone. Tables of input and expected output cover addresses, leases and facilities, so
 * a new case there is one more row. The lease checks use toMatchObject, which ignores fields that
 * a row does not name.
 */
import {
  buildCotenancyParams,
  exchangeHost,
  rentConfigOfRoom,
  rewriteSignLink,
  saleContractRequest,
} from './contractRequests';

// The lease cases freeze the clock, and without this the tests after them would run on the frozen
// one too.
afterEach(() => jest.useRealTimers());

// A bare number gets 号 after a street and 室 after a house. A door that already says more gets no
// unit, and a trailing space is cut.
test.each([
  ['嘉州大道', '302', '嘉州大道302号'],
  ['嘉州大道109号', '302', '嘉州大道109号302室'],
  ['嘉州大道109号', '8幢 ', '嘉州大道109号8幢'],
  ['嘉州大道109号', '8幢2单元502', '嘉州大道109号8幢2单元502'],
  ['嘉州大道109号', '502室', '嘉州大道109号502室'],
])('the address %s with the door %s is written as %s', (AliasName, no, whole) => {
  expect(saleContractRequest({}, { AliasName, no, Square: '90', CertificateNo: 'Q1' }).AliasName).toBe(whole);
});

test('a sale is priced in yuan without a binary residue', () => {
  const facts = { AliasName: '嘉州大道', no: '302', Square: '90', CertificateNo: 'Q1' };
  expect(saleContractRequest({ dealPrice: 100.07 }, facts).Price).toBe(1_000_700);
});

// In the first row 300 × 12 = 3600, so the charges are 3600 × 4 / 30 = 480 and 3600 × 0.08 = 288.
// The last row names no dates, so both are counted from the frozen day.
test.each([
  [
    { rentPrice: 300, month: 12, agencyFee: 288 },
    { ServiceChargeA: 480, ServiceChargeB: 288, TotalAmount: 588 },
  ],
  [
    { rentPrice: '35', month: 1, agencyFee: '2.8' },
    { ServiceChargeB: 2.8, TotalAmount: 37.8 },
  ],
  [
    { rentPrice: 35, month: 1, rentHouseWay: '日租', payWay: '日付' },
    { MonthCount: '1日', Rent: '35元/日' },
  ],
  [
    { month: 1, houseStartTime: '2027-02-10', houseExpireTime: '2027-03-10' },
    { StartDate: '2027年02月10日', EndDate: '2027年03月10日' },
  ],
  [{ month: 1 }, { StartDate: '2027年01月31日', EndDate: '2027年02月28日' }],
])('the lease of a room for %j says %j', (order, params) => {
  jest.useFakeTimers({ now: new Date(2027, 0, 31) });
  expect(buildCotenancyParams(order as object, undefined, undefined)).toMatchObject(params);
});

// Of two entries with the same name the first counts, and its text value becomes a number. Broken
// JSON counts as no facilities.
test.each([
  ['[{"Field":"空调","Value":"2"},{"Field":"空调","Value":5}]', 2],
  ['{broken', 0],
])('the facilities %s hold %d air conditioners', (orderFacilitys, ACCount) => {
  expect(buildCotenancyParams({}, { orderFacilitys }, {})).toMatchObject({ ACCount, BedCount: 0 });
});

test('a payment mode without a term is left out', () => {
  const room = {
    paymentModeList: [{ payMode: '月付', minRentPrice: 9 }, { payMode: '年付' }],
    leaseTermList: [{ value: '月租' }],
  };
  expect(rentConfigOfRoom(room)).toMatchObject({
    PaymentModeList: ['月付'],
    LeaseTermList: [{ Name: '月租', Rent: 9 }],
  });
});

test('links get the other host only where one is set', () => {
  expect(exchangeHost('https://a.example/1', 'https://a.example', 'https://b.example')).toBe('https://b.example/1');
  expect(exchangeHost('https://a.example/1', '', 'https://b.example')).toBe('https://a.example/1');
  expect(rewriteSignLink('https://a.example/?sign_verify_way=10')).toBe('https://a.example/?sign_verify_way=1');
});
