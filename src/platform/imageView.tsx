import { Image, type ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';
import { legalAddress } from './legalAddress';

export interface ImageViewProps {
  /** An address, or a picture that comes with the app. */
  source?: string | number | { uri?: string };
  fit?: 'cover' | 'contain' | 'fill';
  /** The part that stays when the frame cuts the picture. */
  contentPosition?: 'top' | 'center' | 'bottom';
  /** Does not wait to be scrolled into view, which in a browser takes a frame even when it is there already. */
  eager?: boolean;
  /** What a screen reader says. Without it the picture is decoration. */
  label?: string;
  /** Gives the size, so that nothing moves when the picture arrives. */
  style?: StyleProp<ImageStyle>;
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
}

/** A picture, kept in memory and on disk. */
export function ImageView({ source, fit = 'cover', eager, label, onLoad, ...rest }: ImageViewProps) {
  return (
    <Image
      source={typeof source === 'string' ? legalAddress(source) : source}
      // A recycled row must not show the picture of the row before.
      recyclingKey={typeof source === 'object' ? source.uri : source?.toString()}
      contentFit={fit}
      priority={eager ? 'high' : undefined}
      cachePolicy="memory-disk"
      accessible={!!label}
      accessibilityLabel={label}
      onLoad={onLoad && ((loaded) => onLoad(loaded.source))}
      {...rest}
    />
  );
}

/** Fetches pictures that will soon be drawn. One that fails is asked for again then. */
export function prefetchPictures(addresses: string[]): void {
  void Image.prefetch(addresses.map(legalAddress));
}
