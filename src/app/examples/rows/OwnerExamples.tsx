/*
 * Shows an owner's house cards, the rows proposed for picking, and the upload button. One picked
 * guid is shared by houses and estates, so choosing in one kind of row clears the other.
 */
import { useState } from 'react';
import { companion } from '#/services/herAgents';
import { ProposedEstateItem } from '#/ui/estate/ownerKit';
import { UploadButtonView } from '#/ui/form/UploadButtonView';
import { OwnerHouseItem, ProposedHouseItem } from '#/ui/house/ownerKit';
import { bareHouse, estate, house, mansion } from './records';
import { Exhibit, Showcase } from './Showcase';

export default function OwnerExamples() {
  // Starts with the sample house picked. The guids must differ across houses and estates.
  const [picked, setPicked] = useState(house.guid);
  // Gives 1 for the picked record and 0 for others. The mansion has a fixed type 2 instead, so a
  // pick of it turns house and estate both to 0.
  const choice = ({ guid }: { guid?: string }) => Number(guid === picked);
  const pick = ({ guid }: { guid?: string }) => setPicked(guid);
  return (
    <Showcase title="业主房源">
      <Exhibit name="OwnerHouseItem">
        <OwnerHouseItem item={{ ...mansion, unitedSell: true }} />
        <OwnerHouseItem item={bareHouse} />
      </Exhibit>
      <Exhibit name="ProposedHouseItem, ProposedEstateItem">
        <ProposedHouseItem
          item={{ ...house, floor: 12, adrress: '市中区天星路 266 号', type: choice(house) }}
          cameWith={companion}
          handleClick={pick}
        />
        <ProposedHouseItem item={{ ...mansion, type: 2 }} cameWith={companion} handleClick={pick} />
        <ProposedEstateItem item={{ ...estate, type: choice(estate) }} cameWith={companion} handleClick={pick} />
      </Exhibit>
      <Exhibit name="UploadButtonView" white>
        <UploadButtonView style={{ margin: 15 }} />
      </Exhibit>
    </Showcase>
  );
}
