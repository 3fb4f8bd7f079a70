/*
 * Shows the estates kept for comparing, with a button to add more, a swipe to delete one and a
 * footer button that starts the comparison. All of it reads from one model, so a tick changes the
 * row, the count in the footer and whether the footer can be pressed together.
 */
import { observer } from 'mobx-react-lite';
import { FlatList, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { ComparisonEstateItem } from '#/ui/estate/estateKit';
import { Icon } from '#/ui/Icon';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { SwipeRow } from '#/ui/SwipeRow';
import { CColor, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { FooterButton } from '../controls';
import { EstateComparisonModel } from './EstateComparison.model';

export default observer(function EstateComparison(params: RouteParams['estateComparison']) {
  // The model takes in the estate handed over in the params as it is built, so opening the page
  // already writes to the store.
  const list = useModel((visit) => new EstateComparisonModel(visit, params));
  // WhenLoaded watches the loader, but the rows come from localData, which adds the ticks to the
  // loaded estates. The picture for an empty list is left to FlatList, so it also appears after
  // the last row is deleted. The index serves as key only for an estate without a guid.
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="楼盘对比" />
      <Tap onPress={list.add} style={styles.add}>
        <Icon name="plus" size={15} color={CColor.CommonPurple} />
        <Text style={styles.addText}>添加楼盘</Text>
      </Tap>
      <View style={styles.list}>
        <WhenLoaded record={list.estates} none={null}>
          {() => (
            <FlatList
              data={list.localData}
              keyExtractor={({ guid }, index) => guid ?? String(index)}
              renderItem={({ item, index }) => (
                <SwipeRow record={item.guid} action="删除" onAction={() => list.delete(item)}>
                  <ComparisonEstateItem estate={item} index={index} handleLeftIcon={list.handleLeftIcon} />
                </SwipeRow>
              )}
              ListEmptyComponent={<EmptyPicture text="还没有可对比的楼盘" style={styles.empty} />}
            />
          )}
        </WhenLoaded>
      </View>
      <FooterButton label={list.startLabel} disabled={!list.canStart} onPress={list.start} />
    </RenderRoot>
  );
});

/**
 * The list takes the height left over, which holds the footer at the bottom even with few rows.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  add: {
    ...CStyle.button,
    gap: 6,
    margin: 15,
    marginBottom: 6,
    borderWidth: 1,
    borderColor: CColor.CommonPurple,
    backgroundColor: CColor.CommonWhite,
  },
  addText: { fontSize: 15, color: CColor.CommonPurple },
  list: { flex: 1 },
  empty: { paddingTop: 100 },
});
