import type { ComponentProps, ReactNode } from 'react';
import BareChat from './BareChat';
import BareHouse from './BareHouse';
import BareSaleList from './BareSaleList';

/** By the route key of the screen that each is the yardstick for. */
export const pages: Record<string, (params: never) => ReactNode> = {
  houseDetail: (params: ComponentProps<typeof BareHouse>) => <BareHouse {...params} />,
  sellHouseList: () => <BareSaleList />,
  msgChat: (params: ComponentProps<typeof BareChat>) => <BareChat {...params} />,
};
