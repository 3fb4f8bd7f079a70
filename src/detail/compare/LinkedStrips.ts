/** A strip that has sent no scroll event for so long has come to rest, whether it was flung or only dragged. */
const REST_MS = 150;

export type StripName = 'cards' | 'table';

interface Strip {
  scrollTo(place: { x: number; animated: boolean }): void;
}

/** Keeps two sideways strips at one offset. The one that the customer moves leads until it has come to rest. */
export class LinkedStrips {
  readonly cards: { current: Strip | null } = { current: null };
  readonly table: { current: Strip | null } = { current: null };
  private offset = 0;
  private leader?: StripName;
  private ledAt = 0;

  /** A finger takes the lead at once, also from a strip that is still gliding. */
  lead(strip: StripName): void {
    this.leader = strip;
    this.ledAt = Date.now();
  }

  moved(strip: StripName, x: number): void {
    const isFollowing = strip !== this.leader && Date.now() - this.ledAt < REST_MS;
    const isEcho = strip !== this.leader && Math.abs(x - this.offset) < 1;
    if (isFollowing || isEcho) return;
    this.lead(strip);
    this.offset = x;
    this[strip === 'cards' ? 'table' : 'cards'].current?.scrollTo({ x, animated: false });
  }

  rewind(): void {
    this.offset = 0;
    for (const strip of [this.cards, this.table]) strip.current?.scrollTo({ x: 0, animated: false });
  }
}
