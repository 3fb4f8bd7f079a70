/*
 * Shows the furniture as tiles, with the missing pieces greyed out, and a paragraph of praise
 * below. For each tile isPresent decides four things together: the icon, the small mark with its
 * label, the width of that mark and the colour of the name.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Block, BlockTitle } from '#/ui/detail/Block';
import type { RentHouseIntroduceProps } from '#/ui/detail/blockProps';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { furnitureOf, highlightsOf } from './rentFacts';
import { Tile, Tiles } from './Tiles';

/** The furniture of a house for rent or of a room, and what speaks for it. */
export const RentHouseIntroduce = memo(function RentHouseIntroduce({ houseInfo, roomData }: RentHouseIntroduceProps) {
  // A room speaks through its highlights, one to a line, and never borrows the selling point of
  // its house. No highlights join to an empty string, which hides the paragraph.
  const praise = roomData ? highlightsOf(roomData).join('\n') : houseInfo?.sellPoint;
  return (
    <Block>
      <BlockTitle title="房源简介" />
      <Tiles>
        {furnitureOf(houseInfo, roomData).map(({ name, icon, icon_un, isPresent }) => (
          <Tile key={name} icon={isPresent ? icon : icon_un} style={styles.tile}>
            <Picture
              source={`${IMAGE_ICON_URL}/app_rentHouse_jiaju_${isPresent ? 'have' : 'no'}.png`}
              label={isPresent ? '有' : '无'}
              style={{ width: isPresent ? 10 : 7, height: 7 }}
            />
            <Text style={[styles.name, !isPresent && styles.absent]}>{name}</Text>
          </Tile>
        ))}
      </Tiles>
      {!!praise && <Text style={[styles.praise, roomData && styles.highlights]}>{praise}</Text>}
    </Block>
  );
});

/**
 * For a room, highlights is applied after praise and lowers the font size from 14 to 12; the line
 * height of 22 stays.
 */
const styles = StyleSheet.create({
  tile: { borderWidth: StyleSheet.hairlineWidth, borderColor: CColor.CommonGray },
  name: { fontSize: 10, color: CColor.CommonBlack },
  absent: { color: CColor.CommonWhiteGray },
  praise: { marginTop: 14, fontSize: 14, lineHeight: 22, color: CColor.CommonBlack },
  highlights: { fontSize: 12 },
});
