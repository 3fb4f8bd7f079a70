/** At most `limit` characters, then "...". An emoji counts as one and is never cut in two. */
export function shortened(text: string | null | undefined, limit = 10): string {
  const characters = [...(text ?? '')];
  return characters.slice(0, limit).join('') + (characters.length > limit ? '...' : '');
}
