import EDITIONS from '../../assets/editions/editions.json';

const MAIN = EDITIONS.Corvel.name;

/** A browser keeps one storage for all editions that have run at the same address. */
export const storedName = (name: string, edition = process.env.EXPO_PUBLIC_EDITION || MAIN): string =>
  edition === MAIN ? name : `${edition}.${name}`;
