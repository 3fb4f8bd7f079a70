import { useEffect, useImperativeHandle, useRef } from 'react';
import { putSpareEntryOnTop } from './backKey.web';
import type { WebViewProps } from './webView';

/** The frame keeps its origin: otherwise every message would come from "null". It may not leave the app's page. */
const SANDBOX = 'allow-scripts allow-same-origin allow-forms allow-popups';

/** A frame. No script can be put into it and it has no cache of its own, so the handle has nothing to do. */
export function WebView({ url, label, scrollEnabled, onProgress, onLoadEnd, onMessage, ref }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const loadedFrame = useRef<HTMLIFrameElement>(null);

  useImperativeHandle(ref, () => ({ runScript() {}, clearCache() {} }), []);

  useEffect(() => {
    const hear = ({ source, data, origin }: MessageEvent) => {
      if (source && source === frame.current?.contentWindow && typeof data === 'string') onMessage?.(data, origin);
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [onMessage]);

  return (
    <iframe
      // A new address in the same frame would add a step to the browser's history.
      key={url}
      ref={frame}
      src={url}
      title={label}
      sandbox={SANDBOX}
      allow="autoplay; fullscreen"
      scrolling={scrollEnabled ? undefined : 'no'}
      onLoad={() => {
        const hasFollowedLink = loadedFrame.current === frame.current;
        if (hasFollowedLink) putSpareEntryOnTop();
        loadedFrame.current = frame.current;
        onProgress?.(1);
        onLoadEnd?.(url);
      }}
      style={{ flex: 1, width: '100%', minHeight: 0, border: 0 }}
    />
  );
}
