import EDITIONS from '../../assets/editions/editions.json';
import { device } from './device';

/** The short name by which the installed edition speaks of itself. */
export function brand(): string {
  const installed = device.name() ?? process.env.EXPO_PUBLIC_EDITION;
  return Object.entries(EDITIONS).find(([, { name }]) => name === installed)?.[0] ?? 'Corvel';
}
