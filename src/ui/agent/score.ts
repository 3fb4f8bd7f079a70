/** "4.6"; nothing for an agent without a score. Some servers send the score as text. */
export function oneDecimal(score: number | string | null | undefined): string | undefined {
  return Number(score) ? Number(score).toFixed(1) : undefined;
}
