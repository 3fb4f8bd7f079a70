import { Constants } from '#/core/settings/Constants';
import type { MarkerPicture } from '#/ui/map/mapContent';

export interface SurroundingsTab {
  /** Also the word that the map service is asked for. */
  name: string;
  icon: MarkerPicture;
  /** It lists the brokerage's own estates instead. */
  isEstates?: boolean;
}

export const housePOI: readonly [SurroundingsTab, ...SurroundingsTab[]] = [
  { name: '交通', icon: 'map_icon_bus_min.png' },
  { name: '教育', icon: 'map_icon_school_min.png' },
  { name: '医疗', icon: 'map_icon_medical_min.png' },
  { name: '购物', icon: 'map_icon_shop_min.png' },
  { name: '娱乐', icon: 'map_icon_recreation_min.png' },
  { name: '生活', icon: `${Constants.IMAGE_URL}map_icon_food.png` },
  { name: '附近小区', icon: 'map_icon_estate_min.png', isEstates: true },
];
