import { Fragment } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { whenNeeded } from '#/ui/page/whenNeeded';
import type { FilterBarModel } from '../FilterBar.model';
import { AreaPanel } from './AreaPanel';
import { ChoicePanel, SidePanel, SortPanel } from './ChoicePanels';
import { ConfirmRow, type PanelProps } from './PanelFrame';
import { RangePanel } from './RangePanel';

// Few lists have a date, and its wheel is large.
const DatePanel = whenNeeded(() => import('./DatePanel'), { waiting: <View style={{ height: 350 }} /> });

/** The panel of a filter's type. Tags have none. */
export function showContent(props: PanelProps) {
  switch (props.item.type) {
    case 'area':
      return <AreaPanel {...props} />;
    case 'range':
      return <RangePanel {...props} />;
    case 'sort':
      return <SortPanel {...props} />;
    case 'single_choose':
    case 'multi_choose':
      return <ChoicePanel {...props} />;
    case 'side':
      return <SidePanel {...props} />;
    case 'date_picker':
      return <DatePanel {...props} />;
    default:
      return null;
  }
}

/** All filters that have no entry of their own, one below the other. */
export function MorePanel({ bar }: { bar: FilterBarModel }) {
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.more}>
        {bar.moreItems.map(({ item }) => (
          <Fragment key={item.key}>{showContent({ bar, item })}</Fragment>
        ))}
      </ScrollView>
      <ConfirmRow onReset={() => bar.clearMore()} onConfirm={() => bar.confirm('region')} />
      <SafeBottom />
    </>
  );
}

const styles = StyleSheet.create({
  more: { paddingBottom: 20 },
});
