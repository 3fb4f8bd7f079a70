/*
 * Draws a search field above a list of places, where a tap on a row saves that place as the usual
 * address. The screen keeps no state of its own: text, places and failure live in the model, and
 * the observer redraws when they change. Typing changes only the text; a request goes out on
 * submitting.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import { useModel } from '#/core/screen';
import { appPictures } from '#/ui/appPictures';
import { SearchBar } from '#/ui/form/SearchField';
import { Picture } from '#/ui/Picture';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { Loading } from '#/ui/page/states/Loading';
import { RenderEmpty } from '#/ui/page/states/RenderEmpty';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { MapSearchPlaceModel } from './MapSearchPlace.model';

export default observer(function MapSearchPlaceScreen() {
  // Its methods are handed over bare below, so they rely on the model having bound them.
  const search = useModel((visit) => new MapSearchPlaceModel(visit));
  const { searchKey, poisData, places } = search;
  // The empty message waits for a typed search, so finding nothing nearby shows no complaint. The
  // heading speaks of a guess and goes as soon as the field holds text. Without `handled`, the
  // first tap on a row would only close the keyboard.
  return (
    <RenderRoot style={styles.page}>
      <StatusBarComp statusBarBgColor={CColor.CommonBackground} />
      <SearchBar
        placeholder="小区/商圈/上班地点"
        value={searchKey}
        onChangeText={search.type}
        onSubmitEditing={search.submit}
      />
      {search.hasSearched && poisData.length === 0 ? (
        <RenderEmpty emptyComponentText="没有找到相关地点" />
      ) : (
        <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
          {!searchKey && poisData.length > 0 && <Text style={styles.heading}>猜您可能在这里上班/生活</Text>}
          {poisData.map((place, index) => (
            <Tap key={index} feedback="shade" onPress={() => search.choose(place)} style={styles.row}>
              <Picture source={appPictures['app_icon_position_gray.png']} style={styles.position} />
              <Text numberOfLines={1} style={styles.title}>
                {place.title}
              </Text>
              <Text style={styles.action}>设为常用地址</Text>
            </Tap>
          ))}
          {places.failure && <Loading onRetry={places.reload} />}
          <SafeBottom />
        </ScrollView>
      )}
    </RenderRoot>
  );
});

/**
 * The title takes the free width, so a long name is cut rather than pushing the action off the
 * row.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  heading: { ...CStyle.weightFont, padding: 15, paddingBottom: 6, fontSize: 16 },
  row: { ...CFlex.row, ...CFlex.sc, ...CStyle.border_bottom, height: 52, paddingHorizontal: 15, gap: 8 },
  position: { width: 16, height: 16 },
  title: { ...CStyle.label, flex: 1 },
  action: { fontSize: 13, color: CColor.CommonPurple },
});
