import EDITIONS from '../assets/editions/editions.json';

/** The settings that build the edition named on the command line; "corvel" is enough for the main one. */
export function editionSettings(name: string | undefined): Record<string, string> {
  if (name === undefined) return {};
  const [, edition] =
    Object.entries(EDITIONS).find(([folder, known]) => sameName(known.name, name) || sameName(folder, name)) ?? [];
  if (!edition) {
    const names = Object.values(EDITIONS).map((known) => known.name);
    throw new Error(`There is no edition "${name}". There are: ${names.join(', ')}.`);
  }
  return { EXPO_PUBLIC_EDITION: edition.name };
}

const sameName = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();
