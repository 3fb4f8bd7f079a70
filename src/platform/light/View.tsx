/*
 * Draws a box as a plain `div` when nothing beyond a style, children and simple attributes is
 * given, and otherwise leaves it to the framework's component. The base look is shared with the
 * light `Pressable`, and both ask the text context which form of it they need.
 */
import { use } from 'react';
import type { ViewProps } from 'react-native';
import IsInText from 'react-native-web/dist/exports/Text/TextAncestorContext';
import FullView from 'react-native-web/dist/exports/View';
import { asksForMore, browserStyles, element } from './element';

const KNOWN = new Set(['style', 'children']);

export default function View(props: ViewProps) {
  if (asksForMore(props, KNOWN)) return <FullView {...props} />;
  const { style, children, ...attributes } = props;
  return element('div', attributes, [boxStyle(use(IsInText)), style], children);
}

/**
 * A box within text flows along with the words as `inline-flex`; elsewhere it is a `flex` column.
 */
export const boxStyle = (isInText: boolean) => (isInText ? [styles.box$raw, styles.inText] : styles.box$raw);

const styles = browserStyles({
  box$raw: {
    position: 'relative',
    zIndex: 0,
    display: 'flex',
    flexDirection: 'column',
    flexShrink: 0,
    alignContent: 'flex-start',
    alignItems: 'stretch',
    boxSizing: 'border-box',
    minWidth: 0,
    minHeight: 0,
    margin: 0,
    padding: 0,
    border: '0 solid black',
    backgroundColor: 'transparent',
    listStyle: 'none',
  },
  inText: { display: 'inline-flex' },
});
