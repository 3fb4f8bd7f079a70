/*
 * Renders the step for the kind of house, the rooms and the district, worded for buying or renting
 * according to the demand's isRent. Chips store their answers at once, whereas the district is
 * stored when its picker is confirmed. With fromIm set the first question is dropped, as
 * DemandFormOne has asked it already.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { CascadePicker } from '#/ui/form/controls/CascadePicker';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Banner } from './Banner';
import { MultipleChoice, SingleChoice } from './choices';
import { Question, type StepProps } from './Question';

/** The kind of house or of renting, the rooms, the district. */
export const DemandFormTwo = observer(function DemandFormTwo({ demand, showTitle, fromIm }: StepProps) {
  // Both sets of options are needed when renting: the kinds come from rentHouse, but the rooms
  // come from buyHouse for either trade.
  const { isRent, buyHouse, rentHouse } = demand;
  return (
    <>
      {showTitle && <Banner isRent={isRent} title="告诉我们你的偏好" subtitle="来为你推荐最适合的房子" />}
      {!fromIm && (
        <Question title={isRent ? '您的租房偏好？' : '你想住新房还是二手房？'}>
          <SingleChoice
            demand={demand}
            field={isRent ? 'rentType' : 'houseType'}
            options={(isRent ? rentHouse : buyHouse).type}
          />
        </Question>
      )}
      <Question title={isRent ? '您想租几居室？' : '你想住几居室的房子？'}>
        <MultipleChoice demand={demand} field="houseRoom" options={buyHouse.room} />
      </Question>
      <Question isRequired title={isRent ? '您想在哪里租房？' : '你想买的区域'}>
        {demand.region.length > 0 && <District demand={demand} />}
      </Question>
    </>
  );
});

/**
 * Mounted only once the demand has regions, so the picker does not open on an empty list. Until
 * then the question shows its title alone.
 */
const District = observer(function District({ demand }: StepProps) {
  const [isPicking, setIsPicking] = useState(false);
  // The name is for display and the code is for the preset, so the two have to be updated
  // together.
  const { regionCode, regionName } = demand.form;
  // The preset names the district at the second level and leaves the first undefined. The handler
  // getCityLabal is passed without its receiver, so it must keep working when it is called as a
  // plain function.
  return (
    <>
      <Tap onPress={() => setIsPicking(true)} style={styles.row}>
        <Text style={styles.label}>城区</Text>
        <Text numberOfLines={1} style={[styles.value, !regionName && styles.placeholder]}>
          {regionName || '请选择'}
        </Text>
        <Icon name="right" size={14} color={CColor.CommonDarkGray} />
      </Tap>
      <CascadePicker
        title="城区"
        show={isPicking}
        options={demand.region}
        preset={[undefined, regionCode]}
        onConfirm={demand.getCityLabal}
        onClose={() => setIsPicking(false)}
      />
    </>
  );
});

const styles = StyleSheet.create({
  row: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 6,
    height: 48,
    paddingHorizontal: 14,
    borderRadius: 6,
    backgroundColor: CColor.CommonBackground,
  },
  label: { fontSize: 15, color: CColor.CommonBlack },
  value: { flex: 1, textAlign: 'right', fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  placeholder: { fontWeight: 'normal', color: CColor.CommonDarkGray },
});
