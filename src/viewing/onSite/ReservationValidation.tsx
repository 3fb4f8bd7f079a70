/*
 * Draws the page on which a customer ticks the houses viewed with an agent. The model reads the
 * route parameters, loads the items and keeps the ticks; the screen shows the items through
 * WhenLoaded as choice rows and passes presses back to toggle and finish. A row reacts in two
 * separate ways: opening it shows the house's detail page, choosing it changes the tick.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { TakeLookOrderItem } from '#/core/records/viewing';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { agentFields } from '#/services/herAgents';
import { ScrollingForm } from '#/ui/form/page/ScrollingForm';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { ChoiceRow } from '#/ui/row/ChoiceRow';
import { Cover } from '#/ui/row/Cover';
import { Facts, Title } from '#/ui/row/lines';
import { withUnit } from '#/ui/row/wording';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { viewingRow } from '../viewingRow';
import { ReservationValidationModel } from './ReservationValidation.model';

const [HOUSE, PROJECT] = [1, 2];

export default observer(function ReservationValidationScreen(params: RouteParams['reservationValidation']) {
  const page = useModel((visit) => new ReservationValidationModel(visit, params));
  // Taken from the model and not from the route, so a missing name or detail is '' here.
  const { agentName, agentDetail } = page.params;
  const agent = (
    <View style={styles.agent}>
      <Text role="heading" numberOfLines={1} style={styles.name}>
        {agentName}
      </Text>
      <Text numberOfLines={1} style={styles.detail}>
        {agentDetail}
      </Text>
    </View>
  );
  // The tick is given as a number: `type` is 1 when the guid is in itemGuid, else 0. guid is
  // pulled out of the item with '' as its default, and the detail page gets houseGuid first, with
  // the item's own guid for an empty or missing one.
  return (
    <RenderRoot>
      <PageHeader centerComponent={agent} />
      <WhenLoaded record={page.items} none={null}>
        {(items) => (
          <ScrollingForm button="确定" onPress={page.finish}>
            {items.map(({ guid = '', ...item }) => (
              <ChoiceRow
                key={guid}
                item={{ type: Number(page.itemGuid.includes(guid)) }}
                name={item.title}
                cover={<Cover source={item.cover} style={styles.cover} />}
                onOpen={() =>
                  push('houseDetail', {
                    guid: item.houseGuid || guid,
                    tradeType: item.tradeType,
                    ...agentFields({ guid: item.agentGuid }),
                  })
                }
                onChoose={() => page.toggle(guid)}
              >
                <Title text={item.title} />
                <Details item={item} />
              </ChoiceRow>
            ))}
          </ScrollingForm>
        )}
      </WhenLoaded>
    </RenderRoot>
  );
});

/**
 * An orderType other than the two adds nothing below the title. Missing fields are blanked, so a
 * house with a square of 90 and nothing else reads 90m²  朝向/.
 */
function Details({ item }: { item: TakeLookOrderItem }) {
  if (item.orderType === HOUSE) {
    return (
      <>
        <Facts text={`${item.square ?? ''}m²  ${item.orientation ?? ''}朝向/${item.decorate ?? ''}`} />
        <Text style={styles.price}>{priceText(item)}</Text>
        <Facts text={item.houseNo} />
      </>
    );
  }
  if (item.orderType !== PROJECT) return null;
  return (
    <>
      <Facts text={item.address} lines={2} />
      <Text style={styles.price}>{`${item.price ?? ''}元/平`}</Text>
    </>
  );
}

/**
 * Rent goes first: only when it yields no text is the price in 万 tried, and '0' is left when both
 * are empty.
 */
function priceText(item: TakeLookOrderItem): string {
  const { price, rentPrice } = viewingRow(item);
  return withUnit(rentPrice, '元/月') || withUnit(price, '万') || '0';
}

const styles = StyleSheet.create({
  agent: { alignItems: 'center' },
  name: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  detail: { fontSize: 10, color: CColor.CommonDarkGray },
  cover: { width: 120, height: 90, borderRadius: 5 },
  price: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonOrginRed },
});
