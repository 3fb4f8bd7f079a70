import { keyValueStore } from '#/platform/keyValueStore';
import { readJson } from './readJson';
import { to } from './to';

/** The stored text read as JSON ("true" comes back as true), the text itself when it is none, or null. May reject. */
export async function getItem<T = unknown>(key: string): Promise<T | null> {
  const text = await keyValueStore.getItem(key);
  const value = readJson(text);
  return (value === undefined ? (text ?? null) : value) as T | null;
}

/** Stores a text as it is and anything else as JSON. Tells whether it did and never rejects, so nobody need wait. */
export async function setItem(key: string, value: string | number | boolean | object): Promise<boolean> {
  const [error] = await to(keyValueStore.setItem(key, typeof value === 'string' ? value : JSON.stringify(value)));
  return !error;
}

export async function removeItem(key: string): Promise<void> {
  await to(keyValueStore.removeItem(key));
}
