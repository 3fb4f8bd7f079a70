/*
 * Draws the page of one room from its model and passes the user's actions back to it. Until the
 * model says that the wait for nearby houses is over, the page has no content to show besides its
 * placeholder, while the agent bar depends only on an agent being known. Both the media and the
 * details can ask for the bidding sheet through updateState; the model reloads the room and then
 * sets the flag that the sheet reads.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { Loaded } from '#/core/loader';
import type { RealHouse } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { Block, BlockTitle, EmptyText } from '#/ui/detail/Block';
import { DetailPage } from '#/ui/detail/DetailPage';
import { HouseImageSwiper } from '#/ui/detail/media/HouseImageSwiper';
import { Strip } from '#/ui/detail/Strip';
import { HouseItemCard } from '#/ui/house/homeKit';
import { BiddingSheet } from '#/ui/order/bidding/ModalBidding';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { RenderLoading } from '#/ui/page/states/Loading';
import { CColor } from '#/ui/style';
import { RentHouseDetail } from '../blocks/rent/RentHouseDetail';
import { RentHouseInfo } from '../blocks/rent/RentHouseInfo';
import { RentHouseIntroduce } from '../blocks/rent/RentHouseIntroduce';
import { RoomDetailModel } from './RoomDetail.model';

export default observer(function RoomDetailScreen(params: RouteParams['roomDetail']) {
  const page = useModel((visit) => new RoomDetailModel(visit, params));
  // The sheet needs the visit as well, which the model keeps private.
  const visit = useModel((visit) => visit);
  // The functions are handed to the blocks apart from their model, so they rely on makeModel
  // having bound them.
  const { room, house, houseAsRoom, agent, nearby, updateState } = page;

  // Two forms of the house are in use. The swiper and the info block show figures and get
  // houseAsRoom, with the room's area and rents. The agent bar, the sheet and the detail block get
  // the untouched house, with the room beside it as roomData.
  return (
    <DetailPage
      title="房间详情"
      placeholder={<RenderLoading />}
      bar={
        agent && (
          <DetailAgentBar
            agent={agent}
            tradeType={RENT}
            houseGuid={house.guid}
            estateGuid={house.estateGuid}
            houseInfo={house}
            roomData={room}
            cardFor={page.cardFor}
          />
        )
      }
      overlays={
        <BiddingSheet
          show={Boolean(page.sheets.showBidding)}
          visit={visit}
          houseInfo={house}
          agent={agent}
          closeModal={() => updateState({ showBidding: false })}
          rentAgain={2}
          rentOrderConfig={page.sheets.rentOrderConfig}
          roomData={room}
          isCotenancy={1}
        />
      }
    >
      {page.show && (
        <>
          <HouseImageSwiper
            media={page.media}
            data={houseAsRoom}
            isRentHouse
            roomData={room}
            updateState={updateState}
            enterVideoList={page.enterVideoList}
          />
          <RentHouseInfo data={houseAsRoom} agent={agent} estateInfo={params.estateInfo} roomData={room} />
          <RentHouseDetail
            data={house}
            agent={agent}
            cardFor={page.cardFor}
            roomData={room}
            updateState={updateState}
          />
          <RentHouseIntroduce roomData={room} />
          <NearbyHouses nearby={nearby} />
        </>
      )}
    </DetailPage>
  );
});

/**
 * Takes the whole loader and not its rows, so that LoadedRows can tell a request that failed from
 * one that found nothing. The empty text is for the latter.
 */
function NearbyHouses({ nearby }: { nearby: Loaded<RealHouse[]> }) {
  return (
    <Block>
      <BlockTitle title="附近推荐" />
      <LoadedRows record={nearby} none={<EmptyText text="暂无推荐房源" />}>
        {(houses) => (
          <Strip gap={10}>
            {houses.map((house) => (
              <View key={house.guid} style={styles.card}>
                <HouseItemCard item={house} tradeType={RENT} weight={0} style={styles.frame} />
              </View>
            ))}
          </Strip>
        )}
      </LoadedRows>
    </Block>
  );
}

/**
 * The strip sets the distance between the cards, so the frame drops its own margins. It grows to
 * fill the card, which gives cards in a row an equal height.
 */
const styles = StyleSheet.create({
  card: { width: 160 },
  frame: { flexGrow: 1, marginHorizontal: 0, marginBottom: 0, backgroundColor: CColor.PaleGray },
});
