/*
 * Draws text as a `div`, or as a `span` within other text, and hands over to the framework's
 * component when a prop asks for more. The outer text sets a context for its children, and each
 * text reads it to choose its tag and base look.
 */
import { use } from 'react';
import type { TextProps } from 'react-native';
import FullText from 'react-native-web/dist/exports/Text';
import IsInText from 'react-native-web/dist/exports/Text/TextAncestorContext';
import { asksForMore, browserStyles, element } from './element';

const KNOWN = new Set(['style', 'children', 'numberOfLines', 'selectable', 'allowFontScaling']);

export default function Text(props: TextProps) {
  if (asksForMore(props, KNOWN)) return <FullText {...props} />;
  const { style, children, numberOfLines, selectable, allowFontScaling: _, ...attributes } = props;
  // `use`, unlike other hooks, may follow an early return.
  const isInText = use(IsInText);
  // Later entries win over earlier ones, so the caller's style can change the cut, but not
  // `selectable`. Entries that are false, zero or undefined are skipped.
  const look = [
    isInText ? styles.innerWords$raw : styles.words$raw,
    numberOfLines && cutAfter(numberOfLines),
    style,
    selectable !== undefined && (selectable ? styles.selectable : styles.notSelectable),
  ];
  if (isInText) return element('span', attributes, look, children);
  // Only children that are objects can hold further texts, so a plain string or number does
  // without the provider.
  const content = typeof children === 'object' ? <IsInText value>{children}</IsInText> : children;
  return element('div', attributes, look, content);
}

/**
 * Kept by number of lines, since known looks are found by the identity of the style objects. A new
 * object at each render would have to be resolved again each time.
 */
const cuts: object[] = [];

function cutAfter(lines: number): object {
  if (lines === 1) return styles.oneLine;
  cuts[lines] ??= [styles.someLines, browserStyles({ cut: { WebkitLineClamp: lines } }).cut];
  return cuts[lines];
}

const words = {
  position: 'relative',
  display: 'inline',
  boxSizing: 'border-box',
  margin: 0,
  padding: 0,
  border: '0 solid black',
  wordWrap: 'break-word',
};

const styles = browserStyles({
  words$raw: {
    ...words,
    color: 'black',
    font: '14px System',
    textAlign: 'start',
    whiteSpace: 'pre-wrap',
    // What customers write may run from right to left.
    unicodeBidi: 'plaintext',
  },
  innerWords$raw: words,
  oneLine: { maxWidth: '100%', overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap', wordWrap: 'normal' },
  someLines: {
    display: '-webkit-box',
    maxWidth: '100%',
    overflow: 'clip',
    textOverflow: 'ellipsis',
    WebkitBoxOrient: 'vertical',
  },
  selectable: { userSelect: 'text' },
  notSelectable: { userSelect: 'none' },
});
