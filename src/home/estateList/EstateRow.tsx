/*
 * Draws one estate of a list as a row that opens its detail page when tapped. A heat line stands
 * on top; below it the cover sits beside the name, a line of facts, the house counts and the
 * price. The values come straight from the estate record, and the shared wording helpers build the
 * texts.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Estate } from '#/core/records/estate';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { companion } from '#/services/herAgents';
import { Picture } from '#/ui/Picture';
import { Cover } from '#/ui/row/Cover';
import { frames } from '#/ui/row/frames';
import { Facts, Title } from '#/ui/row/lines';
import { Price } from '#/ui/row/Price';
import { joined, labelled, withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * The tap hands on the guid together with whatever companion() returns at that moment, since it is
 * called on the press and not while drawing.
 */
export function EstateRow({ estate }: { estate: Estate }) {
  // The areas are tried from area3 down to area1 and the first non-empty one is shown, so an
  // estate with just area1 still names a place.
  const { guid, area1, area2, area3, estateUsage, completeYear, saleCount, rentCount } = estate;
  return (
    <Tap
      feedback="shade"
      onPress={() => push('estateDetail', { guid, ...companion() })}
      style={[frames.row, frames.divided]}
    >
      <View style={styles.heat}>
        <Picture source={`${IMAGE_ICON_URL}/app_icon_live_hot.png`} style={styles.flame} />
        <Text style={styles.heatText}>{`热度值 ${estate.heat ?? 0}`}</Text>
      </View>
      <View style={frames.beside}>
        <Cover listSize source={estate.coverImage || estate.houseImageUrl} style={styles.cover} />
        <View style={frames.lines}>
          <Title text={estate.name} />
          <Facts text={joined('/', area3 || area2 || area1, estateUsage, withUnit(completeYear, '年建成'))} />
          <Facts text={labelled('在售', saleCount, '套/') + labelled('在租', rentCount, '套')} />
          <Price amount={estate.price} unit="元/平" />
        </View>
      </View>
    </Tap>
  );
}

/**
 * The cover takes 105 by 80 here.
 */
const styles = StyleSheet.create({
  heat: { ...CFlex.row, ...CFlex.sc, marginTop: -2, marginBottom: 8, gap: 3 },
  flame: { width: 14, height: 14 },
  heatText: { fontSize: 12, fontWeight: '500', color: CColor.CommonOrginRed },
  cover: { width: 105, height: 80 },
});
