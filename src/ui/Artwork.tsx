import type { ComponentProps } from 'react';
import { Picture } from './Picture';
import { useUnits } from './units';

interface Props extends ComponentProps<typeof Picture> {
  /** On the phones that it is drawn for. */
  height: number;
}

/** A picture across the page with words in it. Its frame grows and shrinks as it does, so none is cut or distorted. */
export function Artwork({ height, style, ...picture }: Props) {
  const { ART } = useUnits();
  return <Picture {...picture} style={[{ height: height * ART }, style]} />;
}
