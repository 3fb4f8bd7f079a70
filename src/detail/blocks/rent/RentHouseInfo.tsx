/*
 * Stacks the key figures, the bar of viewing days that leads to booking, the feature tiles and the
 * location card. The figures and the booking take the room into account, while the feature marks
 * come from the house alone.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Block, KeyFigures } from '#/ui/detail/Block';
import type { RentHouseInfoProps } from '#/ui/detail/blockProps';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { openBooking } from '../../openBooking';
import { ViewingDaysBar } from '../ViewingDaysBar';
import { LocationCard } from './LocationCard';
import { featureMarks, keyFigures } from './rentFacts';
import { Tile, Tiles } from './Tiles';

/** The first facts of a house for rent or of one of its rooms, and where it lies. */
export const RentHouseInfo = memo(function RentHouseInfo({ data, agent, estateInfo, roomData }: RentHouseInfoProps) {
  const marks = featureMarks(data);
  // The tiles are left out when there are no marks, and the location card when the estate has no
  // longitude. The double negation matters: a bare 0 or empty string would otherwise be rendered
  // outside a Text, which React Native rejects.
  return (
    <Block>
      <KeyFigures figures={keyFigures(data, roomData)} />
      <ViewingDaysBar house={data} onPress={() => openBooking(data, agent, roomData)} />
      <View style={styles.below}>
        {marks.length > 0 && (
          <Tiles>
            {marks.map(({ name, icon }) => (
              <Tile key={name} icon={icon} style={styles.mark}>
                <Text style={styles.markName}>{name}</Text>
              </Tile>
            ))}
          </Tiles>
        )}
        {!!estateInfo?.lng && <LocationCard estate={estateInfo} />}
      </View>
    </Block>
  );
});

const styles = StyleSheet.create({
  below: { gap: 10 },
  mark: { backgroundColor: CColor.PaleGray },
  markName: { fontSize: 11, color: CColor.CommonBlack },
});
