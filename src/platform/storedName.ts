/** The name under which the app's own storage keeps something. On a phone each edition is an app of its own. */
export const storedName = (name: string): string => name;
