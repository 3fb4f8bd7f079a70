import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useModel } from '#/core/screen';
import type { WebViewHandle } from '#/platform/webView';
import { CColor } from '../style';
import { isOwnPage, isWebAddress } from './pageAddress';
import { analyzePostMsg } from './pageCommands';
import { PAGE_OBJECT_SCRIPT } from './pageObject';
import { WebPage } from './WebPage';

interface Props {
  url?: string;
  /** Clears the cache after every load. */
  isNoCache?: boolean;
  /** What a screen reader calls the page. */
  label?: string;
}

/** A web page that fills its parent. The brokerage's own pages can open screens of the app through it. */
export function BridgeWebView({ url, isNoCache = false, label = '网页' }: Props) {
  const visit = useModel((opened) => opened);
  const view = useRef<WebViewHandle>(null);
  const lastLoaded = useRef<string>(undefined);
  const [percent, setPercent] = useState(0);

  function onLoadEnd(pageAddress: string) {
    lastLoaded.current = pageAddress;
    view.current?.runScript(PAGE_OBJECT_SCRIPT);
    if (isNoCache) view.current?.clearCache(true);
  }

  function onMessage(text: string, pageAddress: string | undefined) {
    if (isOwnPage(pageAddress || lastLoaded.current)) analyzePostMsg(text, visit);
  }

  if (!isWebAddress(url)) return <View style={styles.page} />;
  return (
    <View style={styles.page}>
      <WebPage
        ref={view}
        url={url}
        label={label}
        isPrivate
        scrollEnabled
        onProgress={(fraction) => setPercent(Math.trunc(fraction * 100))}
        onLoadEnd={onLoadEnd}
        onMessage={onMessage}
      />
      {percent === 100 ? null : (
        <View
          accessible
          role="progressbar"
          aria-label="加载进度"
          aria-valuenow={percent}
          style={[styles.progress, { width: `${percent}%` }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // Laid over the page's upper edge, so that the page does not jump when the bar goes.
  progress: { position: 'absolute', top: 0, left: 0, height: 3, backgroundColor: CColor.CommonPurple },
});
