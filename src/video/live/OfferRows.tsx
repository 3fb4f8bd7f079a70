import { ScrollView } from 'react-native';
import { SALE } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import { ListEstateItemView } from '#/ui/estate/estateKit';
import { HouseListCard } from '#/ui/house/HouseListCard';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { Panel } from '../Panel';
import type { Offers } from './LoadedRoom';

interface RowsProps extends Partial<Offers> {
  /** The estates lead to the online deposits instead of their pages. */
  forDeposit?: boolean;
}

export function OfferRows({ houses, estates, forDeposit, onOpened }: RowsProps & { onOpened?: () => void }) {
  return (
    <>
      {rowsOf(houses).map((house) => (
        <HouseListCard key={house.guid} item={house} tradeType={SALE} click={onOpened} />
      ))}
      {rowsOf(estates).map((estate) => (
        <ListEstateItemView key={estate.guid} source={estate} actionCall={forDeposit} callBack={onOpened} />
      ))}
    </>
  );
}

export function OffersPanel({ show, onClose, ...rows }: RowsProps & { show: boolean; onClose: () => void }) {
  const title = rows.forDeposit ? '在线下定限时享优惠~' : '';
  return (
    <Panel show={show} label={title || '直播房源'} title={title} onClose={onClose}>
      <ScrollView>
        <OfferRows {...rows} onOpened={onClose} />
        <SafeBottom />
      </ScrollView>
    </Panel>
  );
}
