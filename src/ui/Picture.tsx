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
export function Picture({ source, fallback, photo = !!fallback, fit, style, ...rest }: PictureProps) {
  // Remembered by address, because a recycled row hands the same picture another one.
  const [brokenAddress, setBrokenAddress] = useState<string>();
  const address = addressOf(source);
  const standsIn = !source || (address !== undefined && address === brokenAddress);
  return (
    <ImageView
      source={(standsIn ? fallback : source) || undefined}
      fit={fit ?? (photo ? 'cover' : 'contain')}
      onError={standsIn ? undefined : () => setBrokenAddress(address)}
      style={[photo && styles.ground, style]}
      {...rest}
    />
  );
}

function addressOf(source: PictureSource): string | undefined {
  if (typeof source === 'number') return undefined;
  return typeof source === 'string' ? source : source?.uri;
}

const styles = StyleSheet.create({
  ground: { backgroundColor: '#F0F1F5' },
});
