/*
 * Renders `BridgeWebView` over a mocked native web view and checks which app screens a page can
 * open through it. `openPage` plays the phone's part: it reports a finished load, then runs the
 * script that the component injected against a fake `window`. Calls on the returned `CorvelExt`
 * therefore travel through the injected functions and `postMessage` into the component's own
 * handler and on to the screen list. The mock holds the props rendered last in one shared object,
 * so a test can also post raw text or report progress directly.
 */
import { act, render, screen } from '@testing-library/react-native';
import { useImperativeHandle as mockUseHandle } from 'react';
import { frontScreenId, push } from '#/core/navigation';
import { ScreenIdContext } from '#/core/screen';
import { URL as Roots } from '#/core/settings/config';
import type { WebViewProps } from '#/platform/webView';
import { openScreens } from '#test/screens';
import { BridgeWebView } from './BridgeWebView';

const OWN = `${Roots.URL}/pages/links`;
const mockView = { props: undefined as WebViewProps | undefined, runScript: jest.fn(), clearCache: jest.fn() };

// Jest hoists this call above the imports and lets its factory use outer names only if they begin
// with `mock`, hence `mockView` and `mockUseHandle`. The ref resolves to `mockView` itself, so
// `runScript` and `clearCache` can be inspected there.
jest.mock('#/platform/webView', () => ({
  WebView(props: WebViewProps) {
    mockView.props = props;
    mockUseHandle(props.ref, () => mockView);
    return null;
  },
}));

beforeEach(() => {
  // `clearAllMocks` only forgets recorded calls. Props left from an earlier test would break the
  // check that nothing was rendered.
  mockView.props = undefined;
  jest.clearAllMocks();
});

/** Loads a page as a phone does, and gives the object that the app has put into it. */
function openPage(isNoCache = false) {
  const screens = openScreens();
  screens.visit('vrTour', {});
  render(
    <ScreenIdContext value={frontScreenId()}>
      <BridgeWebView url={OWN} isNoCache={isNoCache} />
    </ScreenIdContext>,
  );
  // Has to precede the script's evaluation, because the component injects it on load end.
  mockView.props?.onLoadEnd?.(OWN);
  const post = (text: string, from = OWN) => mockView.props?.onMessage?.(text, from);
  const page = {
    ReactNativeWebView: { postMessage: post },
    CorvelExt: {} as Record<string, (...values: unknown[]) => void>,
  };
  new Function('window', mockView.runScript.mock.calls[0][0])(page);
  return { screens, post, CorvelExt: page.CorvelExt };
}

// The agent that a page passes as second value does not reach the screen; `appointAgent` comes
// from the app's own `companion()`.
test.each([
  ['pushSellHouse', ['h1', 'agent'], 'houseDetail', { guid: 'h1', appointAgent: null }],
  ['pushRentHouse', ['h2', 'agent'], 'houseDetail', { guid: 'h2', appointAgent: null }],
  ['pushNewHouse', ['e1', 'agent'], 'newEstateDetail', { estateGuid: 'e1', appointAgent: null }],
  ['pushArticleDetail', ['a1', 'agent'], 'articleView', { guid: 'a1' }],
  ['pushPage', [{ page: 'timeLine', houseNo: 'LS1' }], 'timeLine', { houseNo: 'LS1' }],
  ['pushHomePage', [{ page: 'timeLine' }], 'homePage', undefined],
])('%s opens its screen', (name, values, key, params) => {
  const { screens, CorvelExt } = openPage();
  CorvelExt[name]?.(...values);
  expect(screens.front()).toEqual({ key, params });
});

test('"type" stands in for the command, and the guid of "data" for the house', () => {
  const { screens, post } = openPage();
  // An empty `houseGuid` counts as missing, so the lookup goes on to `data.guid` and finds h3.
  post('{"type":"push_rent_house","houseGuid":"","data":{"guid":"h3"}}');
  expect(screens.front()).toEqual({ key: 'houseDetail', params: { guid: 'h3', appointAgent: null } });
});

test('a page can give way to the screen it opens', () => {
  const { screens, CorvelExt } = openPage();
  CorvelExt.pushPage?.({ page: 'houseDetail', guid: 'h1', isPopPage: true });
  expect(screens.keys()).toEqual(['main', 'houseDetail']);
  expect(screens.front().params).toEqual({ guid: 'h1', isPopPage: true });
});

// The last case matters most: an unknown page is refused before `isPopPage` is looked at, so the
// tour stays open.
test.each([
  'no JSON',
  'null',
  '{"pageParams":{"page":"timeLine"}}',
  '{"command":"push_sell_house"}',
  '{"command":"push_page","pageParams":"timeLine"}',
  '{"command":"push_page","pageParams":{"page":"nowhere","isPopPage":true}}',
])('%s opens and closes nothing', (text) => {
  const { screens, post } = openPage();
  post(text);
  expect(screens.keys()).toEqual(['main', 'vrTour']);
});

// Whole origins are compared. A longer host, a host after `@` and another port each share the
// beginning of the own address, yet differ in origin.
test.each([
  'https://vr.example',
  `${Roots.URL}.evil.example/`,
  `${Roots.URL}@evil.example/`,
  `${Roots.URL}:81/`,
  'null',
])('a page of %s is not obeyed', (address) => {
  const { screens, post } = openPage();
  post('{"command":"push_home_page"}', address);
  expect(screens.front().key).toBe('vrTour');
});

test('a message without an address counts as from the page loaded last', () => {
  const { screens, post } = openPage();
  mockView.props?.onLoadEnd?.('https://vr.example/');
  post('{"command":"push_home_page"}', '');
  expect(screens.front().key).toBe('vrTour');

  mockView.props?.onLoadEnd?.(OWN);
  post('{"command":"push_home_page"}', '');
  expect(screens.front().key).toBe('homePage');
});

test.each(['javascript:alert(1)', 'file:///etc/hosts', 'data:text/html,hello', '//host/page', undefined])(
  '%s is never loaded',
  (url) => {
    render(<BridgeWebView url={url} />);
    expect(mockView.props).toBeUndefined();
  },
);

test('the bar shows the progress until the page is there, and the cache is cleared only on request', () => {
  openPage();
  expect(mockView.clearCache).not.toHaveBeenCalled();
  openPage(true);
  expect(mockView.clearCache).toHaveBeenCalledWith(true);

  // 0.428 becomes 42.8 and is cut to 42, not rounded to 43. At 1 the percentage is 100 and the bar
  // goes.
  act(() => mockView.props?.onProgress?.(0.428));
  expect(screen.getByRole('progressbar')).toHaveStyle({ width: '42%' });
  act(() => mockView.props?.onProgress?.(1));
  expect(screen.queryByRole('progressbar')).toBeNull();
});

test('a covered page closes no screen but its own', () => {
  const { screens, CorvelExt } = openPage();
  push('aboutUs');
  CorvelExt.pushPage?.({ page: 'houseDetail', guid: 'h1', isPopPage: true });
  expect(screens.keys()).toContain('aboutUs');
});
