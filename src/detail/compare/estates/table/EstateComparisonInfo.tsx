/*
 * Puts the estate comparison on the screen: the shared table is filled with estate cards,
 * parameter values, the hide switch, the section heading and its menu. State lives in the model;
 * the screen itself keeps just the scroll offset and the animation of a jump. A scroll event
 * stores the offset and then lets the model pick the current section. Choosing a section goes the
 * other way: the model gives an offset and `glideTo` moves the table there.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { Animated, type ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Icon } from '#/ui/Icon';
import { isAtEnd, type ScrollEvent } from '#/ui/list/useScrollRest';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ComparisonTable } from '../../ComparisonTable';
import { EstateCard, ParameterValue } from './EstateColumn';
import { EstateComparisonInfoModel, JUMP_MS } from './EstateComparisonInfo.model';
import { SECTIONS } from './parameters';

/**
 * `items` and `rows` both stay empty until the model has finished, so cards and values appear
 * together. Title rows have no parameter, hence the check in `cell`. The model's methods are
 * handed over bare, so they must work without `comparison.` in front.
 */
export default observer(function EstateComparisonInfo(params: RouteParams['estateComparisonInfo']) {
  const comparison = useModel((visit) => new EstateComparisonInfoModel(visit, params));
  const { table, offset, glideTo } = useGlide();

  function follow(event: ScrollEvent) {
    // Kept even during a glide, so that a second jump starts from where the table really is.
    offset.current = event.nativeEvent.contentOffset.y;
    comparison.followScroll(offset.current, isAtEnd(event));
  }

  function jumpTo(section: number) {
    const y = comparison.handleFilterItem(section);
    // Compared with undefined because 0 is a valid target, the top of the table. Undefined means
    // that the section is already current, and the table stays where it is.
    if (y !== undefined) glideTo(y);
  }

  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="楼盘参数对比" />
      <ComparisonTable
        strips={comparison.strips}
        rows={comparison.rows}
        items={comparison.isFinish ? comparison.data : []}
        pinned={comparison.pinned}
        labelsScroll={comparison.labelsScroll}
        columnWidth={comparison.columnWidth}
        cardHeight={200}
        corner={<HideSameSwitch isOn={comparison.isHideSame} onPress={comparison.toggleHideSame} />}
        card={(estate) => <EstateCard comparison={comparison} estate={estate} />}
        cell={({ parameter }, estate) =>
          parameter && <ParameterValue parameter={parameter} estate={estate} onAsk={comparison.enterDetail} />
        }
        heading={<SectionHeading comparison={comparison} />}
        menu={<SectionMenu comparison={comparison} onChoose={jumpTo} />}
        tableRef={table}
        onScroll={follow}
      />
    </RenderRoot>
  );
});

/** A scroll view's own animation takes no duration, so the table is moved frame by frame. */
function useGlide() {
  const table = useRef<ScrollView>(null);
  const offset = useRef(0);
  // The lazy initializer makes one animated value for the whole life of the screen; the effect and
  // `glideTo` have to share it.
  const [glide] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Each new value becomes an unanimated scroll. With `animated: true` every frame would start a
    // scroll animation of its own.
    glide.addListener(({ value }) => table.current?.scrollTo({ y: value, animated: false }));
    // Ends a glide still running when the screen goes, along with the listener that moves the
    // table.
    return () => {
      glide.stopAnimation();
      glide.removeAllListeners();
    };
  }, [glide]);

  function glideTo(y: number) {
    // `setValue` stops a running glide and starts from the current offset. Without it the table
    // would leap to where the last glide ended, for instance back to 158 after the user had
    // scrolled on to 900.
    glide.setValue(offset.current);
    // The listener runs in JavaScript and needs each frame's value there, so the native driver is
    // off. The duration is the model's `JUMP_MS`, on which the hold of the heading is based.
    Animated.timing(glide, { toValue: y, duration: JUMP_MS, useNativeDriver: false }).start();
  }
  return { table, offset, glideTo };
}

function HideSameSwitch({ isOn, onPress }: { isOn: boolean; onPress: () => void }) {
  return (
    <Tap role="switch" aria-checked={isOn} onPress={onPress} style={styles.switch}>
      <View style={[styles.track, isOn && styles.trackOn]}>
        <View style={styles.knob} />
      </View>
      <Text style={styles.switchName}>隐藏相同项</Text>
    </Tap>
  );
}

interface SectionProps {
  comparison: EstateComparisonInfoModel;
}

/**
 * Does not read `chooseTab` itself, but leaves that to `SectionName`; reading it here would redraw
 * the tap area and icon at each change of section.
 */
const SectionHeading = observer(function SectionHeading({ comparison }: SectionProps) {
  return (
    <Tap aria-expanded={comparison.isShowFilterModal} onPress={comparison.updateFilter} style={styles.heading}>
      <SectionName comparison={comparison} />
      <Icon name="caret-down" size={11} color={CColor.CommonGeneralGray} />
    </Tap>
  );
});

/** All that is drawn anew while the table scrolls. */
const SectionName = observer(function SectionName({ comparison }: SectionProps) {
  return <Text style={styles.headingName}>{SECTIONS[comparison.chooseTab]?.name}</Text>;
});

const SectionMenu = observer(function SectionMenu(props: SectionProps & { onChoose: (section: number) => void }) {
  // Returning before `chooseTab` is read means that a closed menu is not redrawn as the section
  // changes.
  if (!props.comparison.isShowFilterModal) return null;
  const { chooseTab, closeFilterModal } = props.comparison;
  // The entries lie on top and the shade fills the rest. `onChoose` leads to `handleFilterItem`,
  // which closes the menu as well, so an entry needs no closing of its own.
  return (
    <View style={StyleSheet.absoluteFill}>
      <View role="menu" style={styles.page}>
        {SECTIONS.map(({ name }, section) => (
          <Tap key={name} role="menuitem" feedback="shade" onPress={() => props.onChoose(section)} style={styles.entry}>
            <Text style={[styles.entryName, section === chooseTab && styles.currentName]}>{name}</Text>
          </Tap>
        ))}
      </View>
      <Tap label="关闭菜单" feedback="none" onPress={closeFilterModal} style={styles.shade} />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  switch: { ...CFlex.cc, alignSelf: 'stretch', gap: 8, paddingVertical: 12 },
  track: { width: 40, padding: 2, borderRadius: 12, backgroundColor: '#D9DAE0' },
  trackOn: { alignItems: 'flex-end', backgroundColor: CColor.CommonPurple },
  knob: { width: 20, height: 20, borderRadius: 10, backgroundColor: CColor.CommonWhite },
  switchName: { fontSize: 12, color: CColor.CommonBlack },
  heading: { ...CFlex.row, ...CFlex.sc, gap: 5, height: 44, paddingLeft: 10, backgroundColor: '#F5F6F9' },
  headingName: { ...CStyle.weightFont, fontSize: 14 },
  entry: { ...CStyle.border_bottom, height: 44, justifyContent: 'center', paddingLeft: 10 },
  entryName: { fontSize: 14, color: CColor.CommonBlack },
  currentName: { fontWeight: 'bold', color: CColor.CommonPurple },
  shade: { flex: 1, backgroundColor: 'rgba(0,0,0,0.4)' },
});
