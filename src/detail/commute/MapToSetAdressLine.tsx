/*
 * Draws the way from a house to the customer's usual address: both ends at the top, a row of
 * travel modes, the map, and the route cards below. The model made for this visit holds the mode,
 * the address and the drawn route. A tap on a mode or on 修改 only calls the model, and the observer
 * redraws the screen from what changes there.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { appPictures } from '#/ui/appPictures';
import { MapView } from '#/ui/map/MapView';
import { Picture } from '#/ui/Picture';
import { BackButton } from '#/ui/page/HeaderFrame';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { NoPosition } from '../surroundings/NoPosition';
import { MapToSetAdressLineModel } from './MapToSetAdressLine.model';
import { RouteCards } from './RouteCards';
import { linePOI, type TravelMode } from './travelModes';

export default observer(function MapToSetAdressLineScreen(params: RouteParams['mapToSetAdressLine']) {
  // The model takes the start from these params when it is built, and its methods are passed on
  // bare below.
  const commute = useModel((visit) => new MapToSetAdressLineModel(visit, params));
  const { drawn } = commute;
  // Without a usable start, NoPosition takes the map's place while header, modes and cards stay.
  // The line is left out until a route is drawn, so the map can already show its markers. A mode
  // is recognised as chosen by identity, which works because the model takes its first mode from
  // the same linePOI.
  return (
    <RenderRoot style={styles.page}>
      <StatusBarComp statusBarBgColor={params.statusBarBgColor} />
      <View style={styles.header}>
        <BackButton color={CColor.CommonBlack} />
        <View style={styles.ends}>
          <View style={styles.fill}>
            <End label="起点：" name={params.estateName} />
            <View style={styles.divider} />
            <End label="终点：" name={commute.address?.setAddressName} />
          </View>
          <Tap onPress={commute.changeAddress} style={styles.change}>
            <Text style={styles.changeText}>修改</Text>
          </Tap>
        </View>
      </View>
      <View role="tablist" style={styles.modes}>
        {linePOI.map((mode) => (
          <ModeButton key={mode.label} mode={mode} isChosen={mode === commute.mode} onChoose={commute.choose} />
        ))}
      </View>
      {commute.start ? (
        <MapView target={commute.start} zoom={16} markers={commute.markers} line={drawn && { points: drawn.points }} />
      ) : (
        <NoPosition />
      )}
      <RouteCards commute={commute} />
    </RenderRoot>
  );
});

/**
 * Label and name are nested in one Text, so they share a single line and are cut as one. Without a
 * name the label stands alone, as it does for the goal before an address is saved.
 */
function End({ label, name }: { label: string; name?: string }) {
  return (
    <Text numberOfLines={1} style={styles.end}>
      <Text style={styles.endLabel}>{label}</Text>
      {name}
    </Text>
  );
}

interface ModeProps {
  mode: TravelMode;
  isChosen: boolean;
  onChoose: (mode: TravelMode) => void;
}

/**
 * Only the chosen mode carries its icon. The hitSlop widens the touch height from 32 to 6 + 32 + 6
 * = 44 without changing the look.
 */
function ModeButton({ mode, isChosen, onChoose }: ModeProps) {
  return (
    <Tap
      role="tab"
      aria-selected={isChosen}
      hitSlop={{ top: 6, bottom: 6 }}
      onPress={() => onChoose(mode)}
      style={[styles.mode, isChosen && styles.chosenMode]}
    >
      {isChosen && <Picture source={appPictures[mode.icon]} style={styles.icon} />}
      <Text style={[styles.modeLabel, isChosen && styles.chosenLabel]}>{mode.label}</Text>
    </Tap>
  );
}

/**
 * The border is there in both states and only changes its colour, so choosing a mode does not
 * alter the button's size. `chosenMode` and `chosenLabel` must come after the plain styles in
 * their arrays, because the later entry wins.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  fill: { flex: 1 },
  header: { ...CFlex.row, ...CFlex.sc, paddingTop: 10, paddingRight: 15 },
  ends: { ...CFlex.row, flex: 1, paddingLeft: 12, borderRadius: 8, backgroundColor: CColor.CommonBackground },
  end: { fontSize: 14, lineHeight: 38, color: CColor.CommonBlack },
  endLabel: { color: CColor.CommonDarkGray },
  divider: { height: 1, backgroundColor: '#E6E6E6' },
  change: { ...CFlex.cc, width: 58 },
  changeText: { fontSize: 14, color: CColor.CommonPurple },
  modes: { ...CFlex.row, paddingHorizontal: 15, paddingVertical: 12, gap: 10 },
  mode: {
    ...CFlex.row,
    ...CFlex.cc,
    flex: 1,
    height: 32,
    gap: 4,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: '#DDDDDD',
  },
  chosenMode: { borderColor: CColor.CommonPurple, backgroundColor: CColor.CommonPurple },
  icon: { width: 15, height: 15 },
  modeLabel: { fontSize: 13, color: CColor.CommonBlack },
  chosenLabel: { color: CColor.CommonWhite },
});
