import { DEMO_CUSTOMER } from '../backend/seed/customers';

/** Tells a developer where everything runs, and how to get in. */
export function welcome(place: string): void {
  // A password of one's own stays off the terminal.
  const password = process.env.DEMO_PASSWORD ? 'in DEMO_PASSWORD' : DEMO_CUSTOMER.password;
  console.log(`
  ${place}
  Log in as ${DEMO_CUSTOMER.phone} with the password ${password}, or with any number: its code appears here.
  The home tab's last banner, "页面导航", leads to the screens that no button opens. Ctrl+C stops.
`);
}
