const EDITIONS = ['Corvel找房', 'Dalvy', 'Merrow'];

/** The settings that build the edition named on the command line; "corvel" is enough for the main one. */
export function editionSettings(name: string | undefined): Record<string, string> {
  if (name === undefined) return {};
  const edition = EDITIONS.find((known) => [known, known.replace('找房', '')].some((form) => sameName(form, name)));
  if (!edition) throw new Error(`There is no edition "${name}". There are: ${EDITIONS.join(', ')}.`);
  return { EXPO_PUBLIC_EDITION: edition };
}

const sameName = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();
