/*
 * Runs the same sample houses through the various row and card components. Components that take
 * the same props are grouped in an object and looped over, which gives both the exhibit's name and
 * the component. The tabbed list at the end is driven by state and swaps its houses with the tab.
 */
import { useState } from 'react';
import { companion } from '#/services/herAgents';
import { HouseListCard } from '#/ui/house/HouseListCard';
import { HouseListRow } from '#/ui/house/HouseListRow';
import { HomeHouseItem } from '#/ui/house/homeKit';
import { HouseItem, HouseItemHorizontal, HouseItemVertical } from '#/ui/house/listKit';
import { TabbedHouseList } from '#/ui/house/TabbedHouseList';
import { bareHouse, house, mansion, rental, sharedRoom } from './records';
import { Exhibit, Showcase } from './Showcase';

/**
 * bareHouse has no tradeType, so the rows below fall back to 2 for it, while the rental passes its
 * own 1.
 */
const houses = [house, mansion, rental, bareHouse];
/**
 * The values are trade types: 2 shows the houses for sale and 1 the rentals.
 */
const tabs = [
  { name: '二手房', value: 2, choose: true },
  { name: '租房', value: 1 },
];

export default function HouseExamples() {
  // Starts at 2 to agree with the tab marked choose above. Submitting the tab with value 1
  // switches the list to rental and sharedRoom.
  const [tradeType, setTradeType] = useState(2);
  return (
    <Showcase title="房源行与卡片">
      {Object.entries({ HouseListCard, HouseListRow, HomeHouseItem }).map(([name, Row]) => (
        <Exhibit key={name} name={name}>
          {houses.map((item) => (
            <Row key={item.guid} item={item} tradeType={item.tradeType ?? 2} />
          ))}
        </Exhibit>
      ))}
      <Exhibit name="HouseItem">
        {houses.map((item) => (
          <HouseItem key={item.guid} item={item} cameWith={companion} status={item === house ? '已带看' : ''} />
        ))}
      </Exhibit>
      {Object.entries({ HouseItemHorizontal, HouseItemVertical }).map(([name, Card]) => (
        <Exhibit key={name} name={name}>
          {[rental, sharedRoom, bareHouse].map((item) => (
            <Card key={item.guid} item={item} tradeType={1} />
          ))}
        </Exhibit>
      ))}
      <Exhibit name="TabbedHouseList">
        <TabbedHouseList
          title="本店好房"
          showTab
          tabs={tabs}
          onSubmit={(tab) => setTradeType(tab.value)}
          tradeType={tradeType}
          house={tradeType === 2 ? [house, mansion, bareHouse] : [rental, sharedRoom]}
        />
      </Exhibit>
    </Showcase>
  );
}
