/*
 * Shows the outcome of a task with one button to go on, and below it houses that may interest the
 * visitor. The model decides where the buttons lead and which houses are loaded, while the texts
 * come from `RESULT_TEXTS` by type. Two lists can follow under one heading: suggestions from the
 * route, then houses of the same estate. The phone sheet at the end stays closed until the model
 * sets `showAgent`, which happens when an unpublished house sends the owner to the agent.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { jump, push } from '#/core/navigation';
import { RENT, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { companion } from '#/services/herAgents';
import { PlayPhone } from '#/ui/agent/PlayPhone';
import { appPictures } from '#/ui/appPictures';
import { Button } from '#/ui/Button';
import { HomeHouseItem } from '#/ui/house/homeKit';
import { roomsText } from '#/ui/house/houseTexts';
import { HeaderNav } from '#/ui/layout/HeaderNav';
import { NAVLIST } from '#/ui/layout/NAVLIST';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { Picture } from '#/ui/Picture';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { ListRow } from '#/ui/row/frames';
import { ChipLine, Facts, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { Chip, readTags } from '#/ui/row/tags';
import { labelled, withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Heading } from '../parts/Heading';
import { OwnerPage } from '../parts/OwnerPage';
import { HouseDetailEditSuccessModel, type SuggestedHouse } from './HouseDetailEditSuccess.model';
import { RESULT, RESULT_TEXTS } from './resultKinds';

/**
 * Names and trades in the order of the tabs. `as const` keeps each entry a pair, so that taking it
 * apart gives a text and a number instead of a mixture of both.
 */
const TABS = [
  ['在售房源', SALE],
  ['在租房源', RENT],
] as const;

/** What follows a finished task, of an owner or of a customer who has confirmed something. */
export default observer(function HouseDetailEditSuccessScreen(params: RouteParams['houseDetailEditSuccess']) {
  // The route's params are read here when the model is created; the model keeps them for its later
  // decisions.
  const page = useModel((visit) => new HouseDetailEditSuccessModel(visit, params));
  // A type without texts yields an empty tip and an empty button, not an error.
  const { tip, button = '' } = RESULT_TEXTS[page.type] ?? {};
  // `tradeType` belongs to the loaded houses, not to the marked tab. While a switch from sale to
  // rent is loading, the old rows thus keep being shown as sale. Before the first load there are
  // no houses.
  const { tradeType, houses = [] } = page.neighbours.value ?? {};
  // The picture is 18 wide and high; 14 more on each side make an area of 46 by 46 that reacts to
  // a touch.
  const home = (
    <Tap label="首页" hitSlop={14} onPress={() => jump('homePage')}>
      <Picture source={appPictures['app_icon_to_home.png']} style={styles.home} />
    </Tap>
  );

  // The heading appears as soon as either list has a row. With an estate it names the estate's
  // houses and carries the tabs; without one it speaks of suggestions and the tab list stays
  // empty. Suggestions are keyed by index, the estate's houses by `guid`.
  return (
    <OwnerPage title={page.type === RESULT.booked ? '预约成功' : '编辑成功'} onBack={page.goBack} rightComponent={home}>
      <ScrollView contentContainerStyle={styles.content}>
        <HeaderNav NAVLIST={NAVLIST} />
        <View style={styles.result}>
          <Picture source={`${HttpConfig.IMAGEURL}/app_icon_ok.png`} style={styles.tick} />
          <Text style={styles.tip}>{tip}</Text>
          <Button text={button} onPress={page.goOn} />
        </View>
        {page.suggestions.length + houses.length > 0 && (
          <View style={styles.heading}>
            <Heading text={params.estateGuid ? '同小区房源' : '猜你喜欢'}>
              <View role="tablist" style={CFlex.row}>
                {!!params.estateGuid &&
                  TABS.map(([name, trade]) => (
                    <UnderlinedTab
                      key={trade}
                      name={name}
                      isCurrent={trade === page.tab}
                      onPress={() => page.chooseTab(trade)}
                      style={styles.tab}
                      nameStyle={styles.tabName}
                    />
                  ))}
              </View>
            </Heading>
          </View>
        )}
        {page.suggestions.map((house, index) => (
          <Suggestion key={index} house={house} />
        ))}
        {houses.map((house) => (
          <HomeHouseItem key={house.guid} item={house} tradeType={tradeType} />
        ))}
      </ScrollView>
      <PlayPhone agent={params.agent} showAgent={page.showAgent} onClose={() => page.setShowAgent(false)} />
    </OwnerPage>
  );
});

/**
 * One row for a house that came with the route. Its trade is text, unlike that of the estate's
 * houses, which is why it is not drawn with `HomeHouseItem`.
 */
function Suggestion({ house }: { house: SuggestedHouse }) {
  // Decides the price, its unit and the page opened. A text other than this one is treated as a
  // sale.
  const isRent = house.tradeType === '出租';
  const { buildingArea, orientation, estateName } = house;
  // A single tag may hold several with commas between them: "a,b" and "c" become a, b and c. The
  // filter drops the empty pieces that a doubled or trailing comma leaves behind.
  const tags = readTags(house.tag)
    .flatMap((tag) => tag.split(','))
    .filter(Boolean);
  const cover = (
    <Cover source={house.coverImage} style={styles.cover}>
      <CoverBadge text="抢手房源" />
    </Cover>
  );
  // Rent is shown per month, a sale price in units of ten thousand yuan: a `price` of 320 reads
  // 320万, or 3.2 million yuan. The price per square metre stands beside it for sales only. The
  // detail page needs the numeric trade, so the text is translated back to `RENT` or `SALE`.
  return (
    <ListRow
      cover={cover}
      onPress={() => push('houseDetail', { guid: house.guid, tradeType: isRent ? RENT : SALE, ...companion() })}
    >
      {!!house.title && <Title text={house.title} />}
      <Facts
        text={
          roomsText(house) +
          labelled('  |  ', buildingArea, 'm²') +
          labelled(' |  ', orientation) +
          labelled(' |  ', estateName)
        }
      />
      <ChipLine chips={tags.map((tag) => <Chip key={tag} text={tag} />)} />
      <PriceLine aside={!isRent && withUnit(house.unitPrice, '元/m²')}>
        <Price amount={isRent ? house.rentPrice : house.price} unit={isRent ? '元/月' : '万'} />
      </PriceLine>
    </ListRow>
  );
}

/**
 * The top border of the heading, 10 thick in the background colour, works as a band that separates
 * the result from the houses.
 */
const styles = StyleSheet.create({
  home: { width: 18, height: 18 },
  content: { paddingTop: 10, paddingBottom: 20 },
  result: { padding: 30, gap: 20 },
  tick: { alignSelf: 'center', width: 76, height: 76 },
  tip: { fontSize: 15, lineHeight: 24, textAlign: 'center', color: CColor.CommonBlack },
  heading: { paddingHorizontal: 15, borderTopWidth: 10, borderTopColor: CColor.CommonBackground },
  tab: { paddingHorizontal: 8 },
  tabName: { fontSize: 14 },
  cover: { width: 104, height: 90 },
});
