import { type Ref, useImperativeHandle, useRef } from 'react';
import { WebView as PhoneWebView } from 'react-native-webview';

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
  /** From 0 to 1. */
  onProgress?: (fraction: number) => void;
  /** Also after a failed load. */
  onLoadEnd?: (pageAddress: string) => void;
  onMessage?: (text: string, pageAddress: string | undefined) => void;
  ref?: Ref<WebViewHandle>;
}

/** A web page that fills its parent. */
export function WebView({ url, label, scrollEnabled, isPrivate, onProgress, onLoadEnd, onMessage, ref }: WebViewProps) {
  const view = useRef<PhoneWebView>(null);

  useImperativeHandle(
    ref,
    () => ({
      runScript: (text) => view.current?.injectJavaScript(text),
      clearCache: (includingDisk) => view.current?.clearCache?.(includingDisk),
    }),
    [],
  );

  return (
    <PhoneWebView
      ref={view}
      source={{ uri: url }}
      accessibilityLabel={label}
      scrollEnabled={scrollEnabled}
      incognito={isPrivate}
      onLoadProgress={({ nativeEvent }) => onProgress?.(nativeEvent.progress)}
      onLoadEnd={({ nativeEvent }) => onLoadEnd?.(nativeEvent.url)}
      // Only a view with a listener gives its page a channel.
      onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url))}
    />
  );
}
