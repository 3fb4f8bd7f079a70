/*
 * Presents the service promises of a city: a coloured top with the city and a slogan, and below it
 * a panel with the promises in groups. The model decides on the city and loads the groups; this
 * code renders them and opens two other screens, one to pick a city and one to read a promise. A
 * pick does not come back through navigation here but reaches the model as an event, after which
 * both city and groups change.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { ServicePromiseGroup } from '#/core/records/deal';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { cards } from '../blocks/cardStyles';
import { ServicePromiseModel } from './ServicePromise.model';

/**
 * Compared with the value of a promise, which is text, so a number 4 would not match. A match
 * widens the label from 50 to 60.
 */
const LONG_LABEL = '4';

export default observer(function ServicePromiseScreen(params: RouteParams['servicePromise']) {
  // Both are read from the model during rendering, so this observer draws again when the city
  // changes.
  const { city, groups } = useModel((visit) => new ServicePromiseModel(visit, params));
  // The top stands outside WhenLoaded, so the city can be changed while the promises load or when
  // there are none. Waiting shows an empty view because the model's request already brings up its
  // own loading message. A loaded but empty list gets the same picture as no reply.
  return (
    <RenderRoot>
      <PageHeader title="服务承诺" noSplit />
      <View style={styles.top}>
        <Picture
          source={`${IMAGE_OTHER_URL}/app_contract_promise_bg.png`}
          fit="cover"
          style={StyleSheet.absoluteFill}
        />
        <Tap hitSlop={9} onPress={() => push('location')} style={styles.city}>
          <Icon name="environment" size={13} color={CColor.CommonWhite} />
          <Text style={styles.onPicture}>{city?.city}</Text>
          <Icon name="down" size={10} color={CColor.CommonWhite} />
        </Tap>
        <Text style={styles.heading}>服务保障计划</Text>
        <Text style={styles.onPicture}>全程守护您的买房交易</Text>
        <View style={styles.category}>
          <Text style={styles.categoryName}>二手房</Text>
          <View style={styles.underline} />
        </View>
      </View>
      <ScrollView style={styles.panel} contentContainerStyle={cards.end}>
        <WhenLoaded record={groups} waiting={<View />} none={<NoPromises />}>
          {(found) =>
            rowsOf(found).length === 0 ? (
              <NoPromises />
            ) : (
              rowsOf(found).map((group, index) => <Group key={index} group={group} cityCode={city?.city_code} />)
            )
          }
        </WhenLoaded>
      </ScrollView>
    </RenderRoot>
  );
});

/**
 * Serves both cases without promises: no record at all, and a record with no groups in it.
 */
function NoPromises() {
  return <EmptyPicture text="当前城市暂无服务承诺" style={styles.empty} />;
}

/**
 * One category with its promises. Category, icon and list may each be missing: the heading then
 * stays blank, the picture is left out, or no promises follow. The city code travels along to the
 * article screen, which would otherwise load the titles of its default city.
 */
function Group({ group, cityCode }: { group: ServicePromiseGroup; cityCode?: string }) {
  const category = group.articlePromiseCategoryDto;
  return (
    <View>
      <View style={styles.groupHead}>
        {!!category?.icon && <Picture source={category.icon} style={styles.groupIcon} />}
        <Text style={cards.heading}>{category?.title}</Text>
      </View>
      <View style={styles.promises}>
        {rowsOf(group.articlePromiseDtos).map(({ guid, icon, title, value }) => (
          <Tap key={guid} onPress={() => push('myDeal', { articleGuid: guid, cityCode })} style={styles.promise}>
            <Picture source={icon} style={styles.icon} />
            <View style={styles.labelRow}>
              <Text numberOfLines={2} style={[styles.label, { maxWidth: value === LONG_LABEL ? 60 : 50 }]}>
                {title}
              </Text>
              <Icon name="right" size={9} color={CColor.CommonWhiteGray} />
            </View>
          </Tap>
        ))}
      </View>
    </View>
  );
}

/**
 * The panel is pulled 16 up over the coloured top, so its rounded corners lie on that colour; the
 * top's lower padding of 24 keeps its content 8 clear of the panel. Each promise takes a quarter
 * of the width, so four stand in a row and the rest wrap. The picture fills the top as its first
 * child, and what comes after is drawn over it.
 */
const styles = StyleSheet.create({
  top: { ...CFlex.ss, backgroundColor: CColor.CommonPurple, gap: 6, padding: 20, paddingBottom: 24 },
  city: {
    ...CFlex.row,
    ...CFlex.cc,
    height: 26,
    gap: 4,
    paddingHorizontal: 10,
    borderRadius: 13,
    backgroundColor: '#0003',
  },
  heading: { marginTop: 8, fontSize: 26, fontWeight: 'bold', color: CColor.CommonWhite },
  onPicture: { fontSize: 13, color: CColor.CommonWhite },
  category: { ...CFlex.cc, gap: 5, marginTop: 14 },
  categoryName: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
  underline: { width: 20, height: 3, borderRadius: 2, backgroundColor: CColor.CommonWhite },
  panel: { marginTop: -16, borderTopLeftRadius: 16, borderTopRightRadius: 16, backgroundColor: CColor.CommonWhite },
  empty: { marginTop: 40 },
  groupHead: { ...CFlex.row, ...CFlex.sc, gap: 8, padding: 20, paddingBottom: 8 },
  groupIcon: { width: 20, height: 20 },
  promises: { ...CFlex.row, ...CFlex.warp, paddingHorizontal: 6 },
  promise: { ...CFlex.sc, width: '25%', gap: 8, paddingVertical: 10 },
  icon: { width: 44, height: 44 },
  labelRow: { ...CFlex.row, ...CFlex.cc },
  label: { fontSize: 12, textAlign: 'center', color: CColor.CommonBlack },
});
