/** A keyed collection over one plain object. It is not observable: its holder publishes changes. */
export class ObjectMap<Value> {
  // Without a prototype, so that a key from outside such as "__proto__" is a key like any other.
  private readonly items: Record<string, Value> = Object.create(null);

  has(key: string): boolean {
    return key in this.items;
  }

  get(key: string): Value | undefined {
    return this.items[key];
  }

  set(key: string, value: Value): void {
    this.items[key] = value;
  }

  delete(key: string): false {
    delete this.items[key];
    return false;
  }

  values(): Value[] {
    return Object.values(this.items);
  }
}
