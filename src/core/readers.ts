import { isRecord } from './isRecord';
import { readJson } from './readJson';

// What a card, a page or a scanned code hands over is read by these, and a field of another kind is missing.

type Reader<T> = (value: unknown) => T | undefined;
type Shape = Record<string, Reader<unknown>>;
type Fields<S extends Shape> = { [Name in keyof S]?: ReturnType<S[Name]> };

/** The record that a reader gives. */
export type Read<R extends Reader<unknown>> = NonNullable<ReturnType<R>>;

/** A figure or a text, as it comes. */
export const amount: Reader<string | number> = (value) =>
  typeof value === 'string' || typeof value === 'number' ? value : undefined;

export const text: Reader<string> = (value) => amount(value)?.toString();

/** Also one that is written as a text. */
export const number: Reader<number> = (value) => {
  const figure = Number(text(value) || Number.NaN);
  return Number.isFinite(figure) ? figure : undefined;
};

export const flag: Reader<boolean> = (value) => Boolean(value);

/** A list, or the JSON text of one. */
export function list<Item>(item: Reader<Item>): Reader<Item[]> {
  return (value) => {
    const entries = unpacked(value);
    return Array.isArray(entries) ? entries.flatMap((entry) => item(entry) ?? []) : undefined;
  };
}

/** A record, or the JSON text of one. */
export function record<S extends Shape>(shape: S): Reader<Fields<S>> {
  return (value) => {
    const fields = unpacked(value);
    if (!isRecord(fields)) return undefined;
    const given = Object.entries(shape).filter(([name]) => name in fields);
    return Object.fromEntries(given.map(([name, read]) => [name, read(fields[name])])) as Fields<S>;
  };
}

function unpacked(value: unknown): unknown {
  return typeof value === 'string' ? readJson(value) : value;
}
