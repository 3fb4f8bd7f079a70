import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ImageView, type ImageViewProps } from '#/platform/imageView';

export type PictureSource = ImageViewProps['source'] | null;

interface PictureProps extends Omit<ImageViewProps, 'source' | 'onError'> {
  source: PictureSource;
  /** Stands in when there is no source or it cannot be loaded. */
  fallback?: PictureSource;
  /** A photo lies on a quiet ground until it has come. Whatever has a fallback counts as one. */
  photo?: boolean;
}

/** Photos cover their frame; icons and artwork are shown whole, unless `fit` says otherwise. */
export function Picture({ source, fallback, photo = !!fallback, fit, style, onLoad, ...rest }: PictureProps) {
  // Remembered by address, because a recycled row hands the same picture another one.
  const [brokenAddress, setBrokenAddress] = useState<Address>();
  const [shownAddress, setShownAddress] = useState<Address>();
  const standsIn = !source || addressOf(source) === brokenAddress;
  const shown = (standsIn ? fallback : source) || undefined;
  const address = addressOf(shown);
  const hasCome = !!address && address === shownAddress;
  const onPhoto: typeof onLoad = (size) => {
    setShownAddress(address);
    onLoad?.(size);
  };
  return (
    <ImageView
      source={shown}
      fit={fit ?? (photo ? 'cover' : 'contain')}
      onLoad={photo ? onPhoto : onLoad}
      onError={standsIn ? undefined : () => setBrokenAddress(address)}
      // It would show beside a floor plan, and through whatever is transparent.
      style={[photo && !hasCome && styles.ground, style]}
      {...rest}
    />
  );
}

type Address = string | number | undefined;

function addressOf(source: PictureSource | undefined): Address {
  return typeof source === 'object' ? source?.uri : source;
}

const styles = StyleSheet.create({
  ground: { backgroundColor: '#F0F1F5' },
});
