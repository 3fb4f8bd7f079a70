import EDITIONS from '../assets/editions/editions.json';

/** The settings that build the edition named on the command line; "corvel" is enough for the main one. */
export function editionSettings(name: string | undefined): Record<string, string> {
  if (name === undefined) return {};
  const [edition] =
    Object.entries(EDITIONS).find(([known, { folder }]) => sameName(known, name) || sameName(folder, name)) ?? [];
  if (!edition) throw new Error(`There is no edition "${name}". There are: ${Object.keys(EDITIONS).join(', ')}.`);
  return { EXPO_PUBLIC_EDITION: edition };
}

const sameName = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();
