/*
 * Draws the houses of a red-envelope activity as a paged list, with a bar for the agent below it.
 * Rows and agent come from the model, and taps go back to it: a row opens its house, and the bar
 * starts a chat. Calling is the exception, as the bar does that without the model. The bar
 * observes the agent by itself, so the agent's arrival redraws the bar without the screen around
 * it.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { text } from '#/core/readers';
import { SALE } from '#/core/records/house';
import type { AgentActivityHouse } from '#/core/records/rewards';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { getUnitPriceByArea, wanToYuan } from '#/services/money';
import { callMerchant } from '#/services/phone';
import { getFloorHeight } from '#/services/text/texts';
import { Avatar } from '#/ui/agent/Avatar';
import { NoticeBar } from '#/ui/list/NoticeBar';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { frames, ListRow } from '#/ui/row/frames';
import { Price, PriceLine } from '#/ui/row/Price';
import { Chip } from '#/ui/row/tags';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { AgentHouseListModel } from './AgentHouseList.model';

export default observer(function AgentHouseListScreen(params: RouteParams['agentHouseList']) {
  const page = useModel((visit) => new AgentHouseListModel(visit, params));
  // The notice waits for the first rows, so no cash is promised above an empty list. When the
  // award can't be read as text, the sentence simply goes without an amount.
  return (
    <RenderRoot>
      <PageHeader title="活动房源" />
      {page.houses.rows.length > 0 && (
        <NoticeBar text={`点击进入房源分享到朋友圈,即刻获取${text(params.award) ?? ''}现金`} />
      )}
      <PageList
        {...page.houses.listProps}
        showScroll={false}
        renderItem={({ item }) => <House house={item} onPress={() => page.openHouse(item)} />}
      />
      <AgentBar page={page} />
      <SafeBottom />
    </RenderRoot>
  );
});

function House({ house, onPress }: { house: AgentActivityHouse; onPress: () => void }) {
  const { buildingArea, price } = house;
  // The total number of floors comes under either of two spellings. `totalfloor` wins unless it is
  // null or undefined, so a 0 there is kept.
  const floor = getFloorHeight(house.currentFloor, house.totalfloor ?? house.totalFloor);
  // The price counts in 万, so it becomes yuan before it is divided by the area: 200万 for 100 m² is
  // 20000元/平. A missing or zero price skips the conversion.
  const unitPrice = getUnitPriceByArea(price && wanToYuan(price), buildingArea);
  const cover = (
    <Cover source={house.coverImage} listSize style={styles.cover}>
      <CoverBadge text="红包房源" style={styles.badge} />
    </Cover>
  );
  // Facts that are missing drop out together with their slash, and an area of 0 counts as missing,
  // so no "undefinedm²" can appear. Rooms and halls fall back to 0 instead, as in "2室0厅". Any
  // trade type other than `SALE` is shown with its rent.
  return (
    <ListRow cover={cover} onPress={onPress} style={frames.divided}>
      <Text numberOfLines={1} style={styles.title}>
        {house.title}
      </Text>
      <Text numberOfLines={1} style={styles.fact}>
        {[buildingArea && `${buildingArea}m²`, house.orientation, floor].filter(Boolean).join('/')}
      </Text>
      <View style={styles.layout}>
        <Text style={styles.fact}>{`${house.room || 0}室${house.hall || 0}厅`}</Text>
        {!!house.propertyType && <Chip text={String(house.propertyType)} style={[styles.chip, styles.green]} />}
      </View>
      {house.tradeType === SALE ? (
        <PriceLine aside={!!unitPrice && `${unitPrice}元/平`}>
          <Price amount={price} unit="万" />
        </PriceLine>
      ) : (
        <Price prefix="租价" amount={house.rentPrice} unit="元/月" />
      )}
    </ListRow>
  );
}

/**
 * Until the agent has loaded, the name and department are blank. The chat button is there from the
 * start, but `chat` does nothing without an agent; the call button appears only when there is a
 * mobile number.
 */
const AgentBar = observer(function AgentBar({ page }: { page: AgentHouseListModel }) {
  const agent = page.agent.value;
  return (
    <View style={styles.bar}>
      <Avatar agent={agent} size={50} tag="经纪人" />
      <View style={styles.agent}>
        <Text numberOfLines={1} style={styles.title}>
          {agent?.name}
        </Text>
        <Text numberOfLines={1} style={styles.fact}>
          {agent?.departmentName}
        </Text>
      </View>
      <Tap onPress={page.chat} style={[CStyle.button, styles.button]}>
        <Text style={styles.buttonText}>在线问</Text>
      </Tap>
      {!!agent?.mobile && (
        <Tap onPress={() => callMerchant(agent)} style={[CStyle.button, styles.button, styles.call]}>
          <Text style={styles.buttonText}>打电话</Text>
        </Tap>
      )}
    </View>
  );
});

/**
 * `left: 'auto'` with `right: 0` holds the badge at the cover's right edge, with its rounded
 * corner turned inwards. In the bar, `agent` takes the width that the avatar and the buttons
 * leave, so a long name is cut to one line and the buttons keep their 84.
 */
const styles = StyleSheet.create({
  cover: { width: 120, height: 90 },
  badge: { left: 'auto', right: 0, borderBottomRightRadius: 0, borderBottomLeftRadius: 6 },
  title: { ...CStyle.weightFont, fontSize: 16 },
  fact: { fontSize: 12, lineHeight: 18, color: CColor.CommonGeneralGray },
  layout: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  chip: { marginBottom: 0, backgroundColor: '#E8F7EF' },
  green: { color: CColor.CommonGreen },
  bar: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 8,
    paddingHorizontal: 15,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderTopColor: CColor.CommonBackground,
    backgroundColor: CColor.CommonWhite,
  },
  agent: { flex: 1, gap: 2 },
  button: { width: 84 },
  call: { backgroundColor: CColor.CommonGreen },
  buttonText: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonWhite },
});
