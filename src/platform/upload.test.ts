/*
 * Sends a text through React Native's own XMLHttpRequest, with the native networking mocked and
 * the clock faked, to check when `upload` gives up.
 */
import { upload } from './upload';

const REQUEST = 1;

const mockNative = {
  addListener: jest.fn((_event: string, _listener: (facts: number[]) => void) => ({ remove() {} })),
  // The ninth argument is the callback that takes the request's id; `tellSent` and the abort refer
  // to the same id.
  sendRequest: (...request: unknown[]) => (request[8] as (id: number) => void)(REQUEST),
  abortRequest: jest.fn(),
};
jest.mock('react-native/Libraries/Network/RCTNetworking', () => ({ __esModule: true, default: mockNative }));

function tellSent(bytes: number): void {
  for (const [event, listener] of mockNative.addListener.mock.calls) {
    if (event === 'didSendNetworkData') listener([REQUEST, bytes, 4]);
  }
}

beforeEach(() => {
  jest.useFakeTimers();
  globalThis.XMLHttpRequest = jest.requireActual('react-native/Libraries/Network/XMLHttpRequest').default;
});
afterEach(() => jest.useRealTimers());

test('an upload may take long while it moves on, and ends when it has stood still for a minute', async () => {
  const answer = upload.postText('https://files', {}, 'AAAA');
  // Each wait ends one second short of the limit and `tellSent` starts it anew, so 177 seconds
  // pass without an abort.
  for (const bytes of [1, 2, 3]) {
    await jest.advanceTimersByTimeAsync(59_000);
    tellSent(bytes);
  }
  await jest.advanceTimersByTimeAsync(59_999);
  expect(mockNative.abortRequest).not.toHaveBeenCalled();

  await jest.advanceTimersByTimeAsync(1);
  expect(mockNative.abortRequest).toHaveBeenCalledWith(REQUEST);
  expect(await answer).toEqual({ status: 0, text: '' });
});
