/** Makes each thing once, also when many ask at the same moment. The one unused for longest makes room. */
export function rememberLatest<Thing>(capacity: number) {
  const made = new Map<string, Thing>();
  return (key: string, make: () => Thing): Thing => {
    const thing = made.get(key) ?? make();
    made.delete(key);
    made.set(key, thing);
    const [oldest] = made.keys();
    if (made.size > capacity && oldest) made.delete(oldest);
    return thing;
  };
}
