/*
 * Opens the shared city screen with the `type` of the route.
 */
import type { RouteParams } from '#/core/routes';
import { LocationScreen } from '#/ui/city/LocationScreen';

export default function Location({ type }: RouteParams['location']) {
  return <LocationScreen type={type} />;
}
