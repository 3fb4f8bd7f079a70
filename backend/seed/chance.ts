import { createHash } from 'node:crypto';

/** The guid of a seeded record, the same in every run: `seededGuid('house', 12)`. */
export function seededGuid(...name: (string | number)[]): string {
  return createHash('sha256').update(name.join('/')).digest('hex').slice(0, 32);
}

/** Dice that fall the same way whenever they are given the same name. */
export class Chance {
  private position = 2166136261;

  constructor(name: string) {
    for (const letter of name) this.position = Math.imul(this.position ^ letter.charCodeAt(0), 16777619);
  }

  /** From `low` up to, but without, `high`. */
  between(low: number, high: number): number {
    this.position = (this.position + 0x9e3779b9) | 0;
    let bits = Math.imul(this.position ^ (this.position >>> 16), 0x21f0aaad);
    bits = Math.imul(bits ^ (bits >>> 15), 0x735a2d97);
    return low + (((bits ^ (bits >>> 15)) >>> 0) / 2 ** 32) * (high - low);
  }

  /** Both bounds included. */
  whole(low: number, high: number): number {
    return Math.floor(this.between(low, high + 1));
  }

  happens(probability: number): boolean {
    return this.between(0, 1) < probability;
  }

  pick<T>(choices: readonly T[]): T {
    return inTurn(choices, this.whole(0, choices.length - 1));
  }

  /** That many different choices, or all when there are fewer. */
  some<T>(choices: readonly T[], count: number): T[] {
    const left = [...choices];
    return Array.from({ length: count }).flatMap(() => left.splice(this.whole(0, left.length - 1), 1));
  }
}

/** The choices one after the other, starting over at their end. */
export function inTurn<T>(choices: readonly T[], turn: number): T {
  const choice = choices[turn % choices.length];
  if (choice === undefined) throw new Error('There is nothing to choose from');
  return choice;
}
