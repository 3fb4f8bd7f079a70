import type { CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageViewProps } from './imageView';

/** The browser's own picture. Expo's measures its frame at every redraw, which lays out the whole page each time. */
export function ImageView(props: ImageViewProps) {
  const { source, fit = 'cover', contentPosition, eager, label, style, onLoad, onError } = props;
  // What comes with the app is a record with an address here, not a number.
  const address = typeof source === 'object' ? source.uri : source?.toString();
  return (
    <View style={[styles.frame, style]}>
      {!!address && (
        <img
          // An element that is given another address shows its old picture until the new one has come.
          key={address}
          loading={eager ? 'eager' : 'lazy'}
          decoding="async"
          // The line goes to the answers of the API first.
          fetchPriority="low"
          src={address}
          alt={label ?? ''}
          draggable={false}
          style={{ ...FILL_FRAME, objectFit: fit, objectPosition: contentPosition }}
          onLoad={onLoad && (({ currentTarget }) => onLoad(sizeOf(currentTarget)))}
          onError={({ currentTarget }) => {
            // Or the browser would draw its sign for a broken picture.
            currentTarget.hidden = true;
            onError?.();
          }}
        />
      )}
    </View>
  );
}

export function prefetchPictures(addresses: string[]): void {
  for (const src of addresses) Object.assign(new Image(), { fetchPriority: 'low', src });
}

const sizeOf = (image: HTMLImageElement) => ({ width: image.naturalWidth, height: image.naturalHeight });

const FILL_FRAME: CSSProperties = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' };

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
});
