import type { ReactElement, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import createElement from 'react-native-web/dist/exports/createElement';
import resolve from 'react-native-web/dist/exports/StyleSheet';

/*
 * The framework's `View`, `Text` and `Pressable` prepare for measuring, gestures and hovering, with a dozen hooks or
 * more each, though hardly any use asks for that. In the browser the app gets the ones of this folder instead (see
 * metro.config.js): they draw the same element without all that, and hand over to the framework's when more is asked.
 */

const ATTRIBUTE = /^(aria-|role$|testID$|tabIndex$|dataSet$)/;

/** Goes by the names, not the values, so that an element stays the same while a handler comes and goes. */
export function asksForMore(props: object, known: ReadonlySet<string>): boolean {
  for (const name in props) if (!known.has(name) && !ATTRIBUTE.test(name)) return true;
  return false;
}

/** The element that the framework would draw, by a shorter way where it has nothing but a style. */
export function element(Tag: 'div' | 'span', attributes: object, styles: unknown[], children: ReactNode): ReactElement {
  for (const _ in attributes) return createElement(Tag, { ...attributes, style: styles, children });
  const [className, inline] = lookOf(styles);
  return (
    <Tag className={className} style={inline ?? undefined}>
      {children}
    </Tag>
  );
}

/** A tree of the lists of styles met so far: each style leads one step further. */
interface KnownLook {
  look?: ReturnType<typeof resolve>;
  next?: WeakMap<object, KnownLook>;
}

const knownLooks: KnownLook = {};

/** The classes and the inline style that a list of styles comes to. */
export function lookOf(styles: unknown[]) {
  const known = follow(knownLooks, styles);
  known.look ??= resolve(styles);
  return known.look;
}

function follow(from: KnownLook, style: unknown): KnownLook {
  if (!style) return from;
  if (Array.isArray(style)) return style.reduce(follow, from);
  from.next ??= new WeakMap();
  const next = from.next.get(style) ?? {};
  from.next.set(style, next);
  return next;
}

/** For rules that only a browser knows. A name that ends in `$raw` makes a rule that every other style overrides. */
export const browserStyles = StyleSheet.create as <Name extends string>(
  styles: Record<Name, object>,
) => Record<Name, object>;
