import type { ComponentType } from 'react';

/** Where views are drawn unseen, so that their first real drawing is as quick as the later ones. */
export const backstage: { Stage: ComponentType; rehearse(scenes: ComponentType[]): void } = {
  // A phone gets its code compiled already, and has nothing to gain.
  Stage: () => null,
  rehearse() {},
};
