import { Image, type ImageContentFit, type ImageProps, type ImageSource, type ImageStyle } from 'expo-image';
import { useState } from 'react';
import { type StyleProp, StyleSheet } from 'react-native';

/** An address, or a picture that comes with the app. */
export type PictureSource = string | number | ImageSource | null | undefined;

export interface PictureProps extends Pick<ImageProps, 'onLoad' | 'tintColor' | 'blurRadius' | 'contentPosition'> {
  source: PictureSource;
  /** Stands in when there is no source or it cannot be loaded. */
  fallback?: PictureSource;
  /** A photo lies on a quiet ground until it has come. Whatever has a fallback counts as one. */
  photo?: boolean;
  /** Photos cover their frame; icons and artwork are shown whole, unless told otherwise. */
  fit?: ImageContentFit;
  /** What a screen reader says. Without it the picture is decoration. */
  label?: string;
  /** Gives the size, so that nothing moves when the picture arrives. */
  style?: StyleProp<ImageStyle>;
}

export function Picture({ source, fallback, photo = !!fallback, fit, label, style, ...rest }: PictureProps) {
  // Remembered by address, because a recycled row hands the same picture another one.
  const [brokenAddress, setBrokenAddress] = useState<string>();
  const address = addressOf(source);
  const standsIn = !source || (address !== undefined && address === brokenAddress);
  const shown = standsIn ? fallback : source;
  return (
    <Image
      source={shown || undefined}
      recyclingKey={addressOf(shown)}
      contentFit={fit ?? (photo ? 'cover' : 'contain')}
      cachePolicy="memory-disk"
      draggable={false}
      accessible={!!label}
      accessibilityLabel={label ?? ''}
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
