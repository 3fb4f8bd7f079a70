/*
 * Prints the route keys that have no entry in `screens`, with their titles, and then the count.
 */
import { screens } from '../src/app/screens';
import { ROUTE_KEYS, ROUTE_TITLES } from '../src/core/routes';

const left = ROUTE_KEYS.filter((key) => !screens[key]);

for (const key of left) console.log(`${key.padEnd(28)}${ROUTE_TITLES[key]}`.trimEnd());
console.log(`\n${ROUTE_KEYS.length - left.length} of ${ROUTE_KEYS.length} screens are built, ${left.length} are left.`);
