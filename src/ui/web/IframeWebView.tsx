import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { isWebAddress } from './pageAddress';
import { WebPage } from './WebPage';

interface Props {
  url?: string;
  /** The address of a document, shown when there is no `url`. Phones zoom out where it is laid out for a desktop. */
  html?: string;
  /** What a screen reader calls the page. */
  label?: string;
}

/** An agreement or its signing page. It has no page bridge, and nothing of it stays in a cache. */
export const IframeWebView = memo(function IframeWebView({ url, html, label = '协议' }: Props) {
  const address = url || html;
  return (
    <View style={styles.page}>
      {isWebAddress(address) && <WebPage url={address} label={label} isPrivate scrollEnabled />}
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1 },
});
