import { WebView, type WebViewProps } from '#/platform/webView';
import { LoadFailure } from '../page/states/LoadFailure';

/** A web page that fills its parent. One that does not load offers another try. */
export function WebPage(props: Omit<WebViewProps, 'renderFailure'>) {
  return <WebView {...props} renderFailure={(retry) => <LoadFailure onRetry={retry} />} />;
}
