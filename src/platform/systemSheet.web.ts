import type { systemSheet as phoneSheet } from './systemSheet';

/** A browser has none, and asking the framework for it would bring all its elements into the first bundle. */
export const systemSheet: typeof phoneSheet = {
  show: (_title, _options, onAnswer) => onAnswer(-1),
  cancel() {},
};
