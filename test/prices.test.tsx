/*
 * Checks the conversion between yuan and 万 in both directions. The first table feeds one sum in
 * yuan to the places that show a price and looks for its decimal in the text. The second types
 * prices in 万 into forms, each given a fresh visit and a scripted server, and compares the sum in
 * the request that follows.
 */
import { render, screen } from '@testing-library/react-native';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { houseLines } from '../src/chat/bubbles/contents';
import { houseOrderFacts } from '../src/chat/cards/cardTexts';
import { BiddingModel } from '../src/chat/conversation/sheets/Bidding.model';
import { homePrice } from '../src/orders/earnest/earnestOrder';
import { DecorationEntrustModel } from '../src/owner/entrust/DecorationEntrust.model';
import { OldModalBiddingModel } from '../src/ui/order/counterOffer/OldModalBidding.model';
import { OrderHouseItem } from '../src/ui/order/orderItems';
import { viewingRow } from '../src/viewing/viewingRow';
import { payingScene } from './paying';
import { settle } from './scriptedServer';

/**
 * 万 is 10,000, so this is 89.8万; a place that rounds to whole 万 would show 90 and fail.
 */
const YUAN = 898_000;

test.each<[place: string, shown: () => unknown]>([
  ['a viewing', () => viewingRow({ price: YUAN }).price],
  ['an order', () => homePrice({ price: YUAN, orderTypeCode: 2 })],
  ['the notice of an order', () => houseOrderFacts({ housePrice: YUAN })],
  ['a house in the chat', () => houseLines({ price: YUAN }).price],
  [
    'the form of an order',
    () => render(<OrderHouseItem source={{ housePrice: YUAN }} />) && screen.getByText(/万/).props.children,
  ],
])('%s shows all of 89.8万', (_, shown) => {
  // `children` may be an array, which `String` joins with commas, so the digits must stand
  // together in one child.
  expect(String(shown())).toContain('89.8');
});

type Visit = ReturnType<ReturnType<typeof payingScene>['screens']['visit']>;

/** Types a price in 万 and sends it. */
const forms: Record<string, (visit: Visit, price: string) => unknown> = {
  'an offer in the chat': (visit, price) => {
    const form = new BiddingModel(visit);
    form.open({ houseNo: 'LS1', price: YUAN });
    form.type(price);
    return form.doBiddingPrice();
  },
  'a home to be decorated': (visit, price) => {
    const form = new DecorationEntrustModel(visit);
    const typed = {
      cityName: '乐山市',
      estateName: '江语城',
      address: '1幢',
      name: '王五',
      phone: '13800138000',
      price,
    };
    // `Object.entries` widens the keys to `string`, hence the cast back to a field name.
    for (const [field, text] of Object.entries(typed)) form.change(field as keyof typeof typed, text);
    return form.submit();
  },
  'an offer on the page of a house': (visit, price) => {
    const form = new OldModalBiddingModel(visit);
    form.type(price);
    return form.send({ houseInfo: {}, updateState() {} });
  },
};

test.each(
  Object.keys(forms).flatMap(
    (form) =>
      [
        [form, '98.8', 988_000],
        [form, '0.9', 9000],
        [form, '128.55', 1_285_500],
      ] as const,
  ),
)('%s of %s万 is %d yuan', async (form, price, totalPrice) => {
  const { server, screens, bodiesTo } = payingScene();
  server.answer(HttpConfig.DEMAND_HOUSE_FORM);
  // `settle` ignores the promise the form returns and only runs pending promise steps, so the
  // request must go out without waiting for a timer.
  await settle(() => forms[form]?.(screens.visit('msgChat'), price));
  // The array has one element, so a second request fails the test as surely as none; other fields
  // of the body are not compared.
  expect(bodiesTo(HttpConfig.DEMAND_HOUSE_FORM)).toMatchObject([{ totalPrice }]);
});
