/*
 * In the browser no package ever exists, and whatever would change or open one rejects.
 */
import type { packages as phonePackages } from './packages';

/**
 * A function, so that a rejected promise arises only when someone calls.
 */
const notAvailable = () => Promise.reject(new Error('Installation packages are not available in the browser'));

export const packages: typeof phonePackages = {
  folder: () => '',
  exists: async () => false,
  remove: notAvailable,
  download: notAvailable,
  install: notAvailable,
};
