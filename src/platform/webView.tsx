import { type ReactElement, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView as PhoneWebView } from 'react-native-webview';
import { legalAddress } from './legalAddress';
import { systemLog } from './systemLog';

export interface WebViewHandle {
  runScript(text: string): void;
  clearCache(includingDisk: boolean): void;
}

export interface WebViewProps {
  url: string;
  /** What a screen reader calls the page. */
  label: string;
  scrollEnabled: boolean;
  /** Keeps no cookies and no web storage beyond this view. */
  isPrivate?: boolean;
  /** Its videos start by themselves and stay in the page. */
  playsVideo?: boolean;
  /** From 0 to 1. */
  onProgress?: (fraction: number) => void;
  /** Also after a failed load. */
  onLoadEnd?: (pageAddress: string) => void;
  onMessage?: (text: string, pageAddress: string | undefined) => void;
  /** Takes the place of a page that did not load. A browser has its own words for that. */
  renderFailure: (retry: () => void) => ReactElement;
  ref?: Ref<WebViewHandle>;
}

/** A web page that fills its parent. */
export function WebView(props: WebViewProps) {
  const { url, label, scrollEnabled, isPrivate, onProgress, onLoadEnd, onMessage, renderFailure, ref } = props;
  const view = useRef<PhoneWebView>(null);
  const [hasDied, setHasDied] = useState(false);
  const die = () => setHasDied(true);

  useImperativeHandle(
    ref,
    () => ({
      runScript: (text) => view.current?.injectJavaScript(text),
      clearCache: (includingDisk) => view.current?.clearCache?.(includingDisk),
    }),
    [],
  );

  // A phone that is short of memory ends pages, and leaves a white view that never shows anything again.
  if (hasDied) return <View style={styles.failure}>{renderFailure(() => setHasDied(false))}</View>;
  return (
    <PhoneWebView
      ref={view}
      source={{ uri: legalAddress(url) }}
      accessibilityLabel={label}
      scrollEnabled={scrollEnabled}
      incognito={isPrivate}
      allowsInlineMediaPlayback={props.playsVideo}
      mediaPlaybackRequiresUserAction={!props.playsVideo}
      onLoadProgress={({ nativeEvent }) => onProgress?.(nativeEvent.progress)}
      onLoadEnd={({ nativeEvent }) => onLoadEnd?.(nativeEvent.url)}
      // Only a view with a listener gives its page a channel.
      onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url))}
      onError={({ nativeEvent }) => systemLog.info('A web page did not load', nativeEvent.description)}
      onContentProcessDidTerminate={die}
      onRenderProcessGone={die}
      renderError={() => <View style={styles.failure}>{renderFailure(() => view.current?.reload())}</View>}
    />
  );
}

const styles = StyleSheet.create({
  failure: { ...StyleSheet.absoluteFill, backgroundColor: '#FFFFFF' },
});
