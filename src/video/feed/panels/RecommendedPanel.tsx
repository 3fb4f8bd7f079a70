/*
 * Shows the houses recommended beside the current video in a tall sheet. The open state and the
 * rows come from feed.recommended, and a tap goes back there: the row opens the house, the button
 * below it starts a chat. Whether prices are rents or sale prices is decided by the feed for the
 * whole list.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { HouseVideo } from '#/core/records/video';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { frames, ListRow } from '#/ui/row/frames';
import { ChipLine, Facts, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { getTagName } from '#/ui/row/tags';
import { withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { recommendedFacts } from '../../houseFacts';
import { Panel, PanelEmpty } from '../../Panel';
import type { VideoListModel } from '../VideoList.model';

export const RecommendedPanel = observer(function RecommendedPanel({ feed }: { feed: VideoListModel }) {
  // close is handed on without its object although it sets this.isOpen, so RecommendedHouses has
  // to keep it bound.
  const { isOpen, paging, close } = feed.recommended;
  return (
    <Panel isTall show={isOpen} label="优选房源推荐" onClose={close}>
      <PageList
        {...paging.listProps}
        showScroll={false}
        renderItem={({ item }) => <RecommendedRow house={item} feed={feed} />}
        showEmptyComponent={<PanelEmpty text="没有更多推荐啦~" />}
        showFooterComponent={<PagingFooter paging={paging} />}
      />
    </Panel>
  );
});

function RecommendedRow({ house, feed }: { house: HouseVideo; feed: VideoListModel }) {
  // The trade of the feed counts, not that of the single house: when renting, the badge says 租房
  // and the price is rentPrice in 元/月; otherwise it says 二手房, with price in 万 and the price per ㎡
  // beside it.
  const { isRentHouse, recommended } = feed;
  // The chat button stands next to ListRow, not inside it, so that pressing it does not open the
  // house as well. It is left out when the feed finds no agent for the house.
  return (
    <View style={frames.divided}>
      <ListRow
        onPress={() => recommended.openHouse(house)}
        cover={
          <Cover source={house.coverImage} listSize style={styles.cover}>
            <CoverBadge text={isRentHouse ? '租房' : '二手房'} />
          </Cover>
        }
      >
        <Title text={house.title} />
        <Facts text={recommendedFacts(house)} />
        <ChipLine chips={getTagName(house.tag)} />
        <PriceLine aside={!isRentHouse && withUnit(house.unitPrice, '元/㎡')}>
          {isRentHouse ? <Price amount={house.rentPrice} unit="元/月" /> : <Price amount={house.price} unit="万" />}
        </PriceLine>
      </ListRow>
      {feed.getAgent(house) && (
        <Tap hitSlop={6} onPress={() => recommended.consult(house)} style={styles.consult}>
          <Text style={styles.consultText}>咨询优惠</Text>
        </Tap>
      )}
    </View>
  );
}

/**
 * The negative top margin pulls the button 8 points up into the row, so it takes less height of
 * its own.
 */
const styles = StyleSheet.create({
  cover: { width: 104, height: 84 },
  consult: {
    ...CFlex.cc,
    alignSelf: 'flex-end',
    height: 28,
    marginTop: -8,
    marginRight: 15,
    marginBottom: 10,
    paddingHorizontal: 14,
    borderRadius: 14,
    backgroundColor: CColor.PalePurple,
  },
  consultText: { fontSize: 13, fontWeight: '500', color: CColor.CommonPurple },
});
