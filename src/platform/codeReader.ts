/** Phones read codes with their system's own reader. */
export function prepareCodeReader(): void {}
