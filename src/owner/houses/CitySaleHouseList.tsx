/*
 * Shows either the owner's agreements or her houses, whichever the model's `service` calls for, as
 * cards that end in a strip of buttons. The model supplies the rows, their load record and the
 * buttons of each card, while the cards here only lay them out. What a button leads to on this
 * page, such as a choice of agent or a call, appears through the one `HouseSheets` that reads
 * `page.services`. Pulling the list down runs `page.load` in both cases.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { RENT } from '#/core/records/house';
import type { GoodHouseContract, OwnerHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { companion } from '#/services/herAgents';
import { RecommedAgent } from '#/ui/agent/ownerKit';
import { BadgedTitle } from '#/ui/house/houseLines';
import { ownerFacts } from '#/ui/house/houseTexts';
import { RentBesideSale } from '#/ui/house/ownerKit';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { ListRow } from '#/ui/row/frames';
import { Facts, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { Chip } from '#/ui/row/tags';
import { labelled, NO_DATA, withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { countText } from '../parts/countText';
import { OwnerPage } from '../parts/OwnerPage';
import { type CardAction, CitySaleHouseListModel } from './CitySaleHouseList.model';
import { NoListedHouse } from './DownHouses';
import { HouseList } from './HouseList';
import { HouseSheets } from './HouseSheets';

/** The owner's houses for one service, each with that service's buttons. */
export default observer(function CitySaleHouseListScreen(params: RouteParams['citySaleHouseList']) {
  const page = useModel((visit) => new CitySaleHouseListModel(visit, params));
  const { isEmpty } = page;
  // Each step may be absent while the recommendation is loading or if it brings none, so the agent
  // is drawn only once a `guid` is there, and only under an empty list.
  const agent = page.recommendation.value?.agentSimpleInfoVo;
  // Creating the element loads nothing. `NoListedHouse` makes its own request when it is mounted,
  // which happens only if the list has no rows and its load has settled that.
  const empty = <NoListedHouse params={params} />;

  return (
    <OwnerPage title={page.title} ground={CColor.CommonBackground}>
      {page.service === 'agreements' ? (
        <HouseList
          rows={rowsOf(page.contracts.value)}
          renderRow={(contract) => <ContractCard contract={contract} actions={page.contractActions(contract)} />}
          onRefresh={page.load}
          record={page.contracts}
          empty={empty}
        />
      ) : (
        <HouseList
          rows={rowsOf(page.houses.value)}
          renderRow={(house) => <HouseCard house={house} actions={page.houseActions(house)} />}
          onRefresh={page.load}
          record={page.houses}
          empty={empty}
        />
      )}
      {isEmpty && !!agent?.guid && <RecommedAgent agent={agent} />}
      <HouseSheets services={page.services} />
    </OwnerPage>
  );
});

/**
 * The amount and its unit test the same `price`, so they must change together: a price of 320
 * reads 320 with 万, while a price of 0 or none falls back to a rent of 4500 with 元/月.
 * `propertyTypeDesc` comes after the spread so that it replaces the field of that name in the
 * house.
 */
function HouseCard({ house, actions }: { house: OwnerHouse; actions: CardAction[] }) {
  const cover = (
    <Cover source={house.coverImage} style={styles.cover}>
      <CoverBadge text={house.goodHouse ? 'VIP' : ''} color="#C9973F" />
    </Cover>
  );
  // Only a house that is purely for rent counts its rent followers. One offered both ways counts
  // those of the sale, in line with the price, which also prefers the sale.
  const followers = house.tradeType === RENT ? house.rentAttention : house.saleAttention;
  return (
    <View style={styles.card}>
      <ListRow
        cover={cover}
        onPress={() => push('houseDetail', { guid: house.guid, tradeType: house.tradeType, ...companion() })}
        style={styles.body}
      >
        <BadgedTitle text={house.title} mustSee={!!house.unitedSell} />
        <Facts text={ownerFacts({ ...house, propertyTypeDesc: house.propertyType })} />
        <Facts text={`房源编号: ${house.houseNo ?? ''}`} style={styles.grey} />
        <View style={styles.counts}>
          <Facts text={`浏览量: ${countText(house.visitCount)}`} style={styles.grey} />
          <Facts text={`关注量: ${countText(followers)}`} style={styles.grey} />
        </View>
        <PriceLine aside={withUnit(house.unitPrice, '元/m²')}>
          <Price amount={house.price || house.rentPrice} unit={house.price ? '万' : '元/月'} otherwise={NO_DATA} />
        </PriceLine>
        <RentBesideSale house={house} />
      </ListRow>
      <Actions actions={actions} />
    </View>
  );
}

/**
 * The card itself can't be pressed, so the house and the agreement are reached by the buttons
 * alone. Missing fields become empty text, without which the template strings would print
 * "undefined".
 */
function ContractCard({ contract, actions }: { contract: GoodHouseContract; actions: CardAction[] }) {
  return (
    <View style={styles.card}>
      <View style={styles.contract}>
        <View style={styles.contractHead}>
          <Title text="vu好房VIP协议" />
          <Chip text={String(contract.Status ?? '')} />
        </View>
        <Facts text={`合同类型: ${contract.ContractType ?? ''}`} />
        <Facts text={`房源编号: ${contract.RelationNo ?? ''}`} />
        <Facts text={labelled('委托时间: ', contract.CreateDate)} />
      </View>
      <Actions actions={actions} />
    </View>
  );
}

/**
 * The text of a button is also its key, so no two buttons on a card may share one. The dividing
 * line is drawn on the left of every button but the first: two buttons get one line, a single
 * button none.
 */
function Actions({ actions }: { actions: CardAction[] }) {
  // Without this, a card that offers nothing would still show the strip's top border.
  if (actions.length === 0) return null;
  return (
    <View style={styles.actions}>
      {actions.map(([text, run], index) => (
        <Tap key={text} feedback="shade" onPress={run} style={[styles.action, index > 0 && styles.second]}>
          <Text style={styles.actionText}>{text}</Text>
        </Tap>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 12,
    marginTop: 10,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: CColor.CommonWhite,
  },
  body: { paddingHorizontal: 12 },
  cover: { width: 110, height: 85 },
  grey: { color: CColor.CommonDarkGray },
  counts: { ...CFlex.row, gap: 12 },
  contract: { padding: 14, gap: 6 },
  contractHead: { ...CFlex.row, ...CFlex.sb, marginBottom: 2 },
  actions: { ...CFlex.row, borderTopWidth: 1, borderTopColor: CColor.CommonBackground },
  action: { ...CFlex.cc, flex: 1, height: 44 },
  second: { borderLeftWidth: 1, borderLeftColor: CColor.CommonBackground },
  actionText: { fontSize: 14, fontWeight: '500', color: CColor.CommonPurple },
});
