/*
 * Gives browser code the phone's `splash`, with a `hide` that does nothing.
 */
import type { splash as phoneSplash } from './splash';

export const splash: typeof phoneSplash = { hide() {} };
