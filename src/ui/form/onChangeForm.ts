import { validNumber } from '#/services/text/inputChecks';

interface FormField<Key> {
  key: Key;
  rules?: { type?: string }[];
}

/** Writes what was typed into a form's field. Under the rule "number" only digits and one point survive. */
export function onChangeForm<Key extends string>(
  value: string,
  { key, rules }: FormField<Key>,
  form: Partial<Record<Key, unknown>>,
): void {
  form[key] = rules?.some(({ type }) => type === 'number') ? validNumber(value) : value;
}
