import { alertOn } from '#/core/alertOn';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { gcj2bd } from '#/services/coordinates';
import { openAppSettings } from '#/services/phone';
import { getCurrentPosition } from '#/services/position';

const RETRY_MS = 2000;
const OPTIONS = { timeout: 10_000, maximumAge: 0, distanceFilter: 0, useSignificantChanges: false };

/** Where the owner stands while confirming an agent's visit. After one failure it asks on until the screen closes. */
export class OwnerPosition {
  /** "lng,lat" in BD-09, once one has been found. */
  coordinate?: string;
  private failures = 0;

  constructor(private readonly visit: ScreenVisit) {}

  async locate(enableHighAccuracy = true): Promise<void> {
    const [failure, position] = await to(getCurrentPosition({ ...OPTIONS, enableHighAccuracy }));
    if (!failure) {
      const { lng, lat } = gcj2bd(position.coords.latitude, position.coords.longitude);
      this.coordinate = `${lng},${lat}`;
      return;
    }
    this.failures += 1;
    if (this.failures === 1) this.visit.every(RETRY_MS, () => this.locate(false));
    if (this.failures === 2) {
      const message = `请打开定位权限，保持网络畅通!(${failure.msg ?? ''})`;
      alertOn(this.visit, message, [{ text: '确认', onPress: openAppSettings }]);
    }
  }
}
