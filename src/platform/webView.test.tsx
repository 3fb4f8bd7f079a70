/*
 * Checks that `retry` mounts a new page after the old one's process has ended, with the native
 * view mocked to record its props.
 */
import { act, render } from '@testing-library/react-native';
import { View } from 'react-native';
import type { WebViewProps as PhoneProps } from 'react-native-webview';
import { WebView } from './webView';

let mockPage: Record<string, () => void> | undefined;

jest.mock('react-native-webview', () => ({
  WebView(props: PhoneProps) {
    mockPage = props as typeof mockPage;
    return null;
  },
}));

test.each(['onContentProcessDidTerminate', 'onRenderProcessGone'])('a page can be loaded again after %s', (end) => {
  let retry = () => {};
  const renderFailure = (again: () => void) => {
    retry = again;
    return <View />;
  };
  render(<WebView url="https://a" label="" scrollEnabled renderFailure={renderFailure} />);
  act(() => mockPage?.[end]?.());
  // Without this the props of the ended page would still be there and satisfy the last check.
  mockPage = undefined;
  act(retry);
  expect(mockPage).toBeDefined();
});
