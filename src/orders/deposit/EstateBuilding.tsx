/*
 * Lets the customer change the room of a deposit on a separate page. The rooms of the activity and
 * house type are loaded and laid out in a grid, with the current one marked. A free room is sent
 * back through the 'getBuildingUnit' event, and the page then closes itself.
 */
import { View } from 'react-native';
import { emit } from '#/core/events';
import { useLoader } from '#/core/loader';
import type { ActivityRoom } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { showToast } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { RenderEmpty } from '#/ui/page/states/RenderEmpty';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { RoomGrid } from './RoomGrid';
import { FREE, placeOf } from './rooms';

export default function EstateBuildingScreen(params: RouteParams['estateBuilding']) {
  const { activityGuid = '', houseTypeGuid = '' } = params;
  const visit = useModel((visit) => visit);
  const askForRooms = () =>
    withLoading('加载中···', NewEstateService.loadAllActivityRoom({ activityGuid, houseTypeGuid }), { visit });
  const offer = useLoader(askForRooms, { ages: 'slowly' });

  function checkEvent(room: ActivityRoom) {
    // Stricter than the picker in DepositOrder, which accepts MAYBE_FREE as well: here the page
    // stays open with a toast.
    if (room.statusCode !== FREE) return showToast('改户型已被其他用户下定了');
    // A second tap while the page is already leaving must not send another room or close again.
    if (!visit.isFront) return;
    const { guid, houseNo, activityItemGuid, buildingGuid, unitGuid } = room;
    // `value` holds the building and then the unit, in that order, next to the room's own guid and
    // number.
    emit('getBuildingUnit', { name: placeOf(room), guid, houseNo, activityItemGuid, value: [buildingGuid, unitGuid] });
    visit.close();
  }

  return (
    <RenderRoot>
      <PageHeader title="户型选择" />
      <WhenLoaded record={offer} waiting={<View />} none={<RenderEmpty emptyComponentText="暂无房源" />}>
        {({ rooms }) => <RoomGrid rooms={rowsOf(rooms)} chosenGuid={params.houseGuid} onPress={checkEvent} />}
      </WhenLoaded>
    </RenderRoot>
  );
}
