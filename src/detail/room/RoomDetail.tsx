import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { Block, BlockTitle, EmptyText } from '#/ui/detail/Block';
import { HouseImageSwiper } from '#/ui/detail/media/HouseImageSwiper';
import { SheetToCome } from '#/ui/detail/SheetToCome';
import { Strip } from '#/ui/detail/Strip';
import { SteadyScrollView } from '#/ui/detail/sections/SteadyScrollView';
import { HouseItemCard } from '#/ui/house/homeKit';
import { RENT } from '#/ui/house/houseTexts';
import { RenderLoading } from '#/ui/page/Loading';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { RentHouseDetail } from '../blocks/rent/RentHouseDetail';
import { RentHouseInfo } from '../blocks/rent/RentHouseInfo';
import { RentHouseIntroduce } from '../blocks/rent/RentHouseIntroduce';
import { RoomDetailModel } from './RoomDetail.model';

export default observer(function RoomDetailScreen(params: RouteParams['roomDetail']) {
  const page = useModel(() => new RoomDetailModel(params));
  const { room, house, houseAsRoom, agent, recommendHouse, updateState } = page;
  if (!recommendHouse) return <RenderLoading />;

  return (
    <RenderRoot style={styles.page} topColor={CColor.CommonWhite}>
      <PageHeader title="房间详情" />
      <SteadyScrollView>
        <HouseImageSwiper
          media={page.media}
          data={houseAsRoom}
          isRentHouse
          roomData={room}
          updateState={updateState}
          enterVideoList={page.enterVideoList}
        />
        <RentHouseInfo data={houseAsRoom} agent={agent} estateInfo={params.estateInfo} roomData={room} />
        <RentHouseDetail data={house} agent={agent} roomData={room} updateState={updateState} />
        <RentHouseIntroduce roomData={room} />
        <NearbyHouses houses={recommendHouse} />
        {!agent && <SafeBottom />}
      </SteadyScrollView>
      {agent && (
        <DetailAgentBar
          appointAgent={agent}
          tradeType={RENT}
          houseGuid={house.guid}
          estateGuid={house.estateGuid}
          houseInfo={house}
        />
      )}
      <SheetToCome
        title="在线下定"
        show={Boolean(page.sheets.showBidding)}
        onClose={() => updateState({ showBidding: false })}
      />
    </RenderRoot>
  );
});

function NearbyHouses({ houses }: { houses: RealHouse[] }) {
  return (
    <Block>
      <BlockTitle title="附近推荐" />
      {houses.length === 0 && <EmptyText text="暂无推荐房源" />}
      <Strip gap={10}>
        {houses.map((house) => (
          <View key={house.guid} style={styles.card}>
            <HouseItemCard item={house} tradeType={RENT} weight={0} style={styles.frame} />
          </View>
        ))}
      </Strip>
    </Block>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  card: { width: 160 },
  frame: { flexGrow: 1, marginHorizontal: 0, marginBottom: 0, backgroundColor: CColor.PaleGray },
});
