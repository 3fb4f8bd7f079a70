/*
 * Draws the houses and estates of a live room as cards, either bare or inside a panel that can be
 * closed. The panel hands its remaining props on to the rows and gives them its own closing as
 * callback, so opening an offer also puts the panel away.
 */
import { ScrollView } from 'react-native';
import { SALE } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import { ListEstateItemView } from '#/ui/estate/estateKit';
import { HouseListCard } from '#/ui/house/HouseListCard';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { Panel } from '../Panel';
import type { Offers } from './LoadedRoom';

export function OfferRows({ houses, estates, onOpened }: Partial<Offers> & { onOpened?: () => void }) {
  return (
    <>
      {rowsOf(houses).map((house) => (
        <HouseListCard key={house.guid} item={house} tradeType={SALE} click={onOpened} />
      ))}
      {rowsOf(estates).map((estate) => (
        <ListEstateItemView key={estate.guid} source={estate} callBack={onOpened} />
      ))}
    </>
  );
}

interface PanelProps extends Partial<Offers> {
  show: boolean;
  title?: string;
  onClose: () => void;
}

export function OffersPanel({ show, title = '', onClose, ...rows }: PanelProps) {
  // Without a title the panel still carries the label 直播房源, while its title stays empty.
  return (
    <Panel show={show} label={title || '直播房源'} title={title} onClose={onClose}>
      <ScrollView>
        <OfferRows {...rows} onOpened={onClose} />
        <SafeBottom />
      </ScrollView>
    </Panel>
  );
}
