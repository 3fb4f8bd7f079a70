/*
 * Gathers the pieces that frame a form into one object. The root and the plain header only rename
 * props and pass them on to RenderRoot and PageHeader, while the picture header lays a HeaderFrame
 * over a picture itself. None of the pieces declared here holds state. They are function
 * declarations and therefore hoisted, which lets the object name them before they appear; as const
 * arrows they would fail when the module loads.
 */
import type { ReactNode } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Constants } from '#/core/settings/Constants';
import { ISANDROID } from '#/platform/device';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { BackButton, HeaderFrame, HeaderTitle } from './HeaderFrame';
import { PageHeader, type PageHeaderProps } from './PageHeader';
import { RenderRoot } from './RenderRoot';
import { StatusBarComp } from './StatusBarComp';
import { LoadDetail } from './states/Skeleton';

/** What stands around the rows of a form: root, headers, a notice, a grid. */
export const LAYOUT = {
  RenderView,
  RenderHeader: FormHeader,
  RenderHeaderImage,
  HeaderToast,
  Layout,
  CheckBox,
  LoadDetail,
};

interface RootProps {
  container?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * The container style goes to the outer view, the other one to the content below the notch. A
 * container may replace the white ground, but the strip beside the notch stays white.
 */
function RenderView({ container, style, children }: RootProps) {
  return (
    <RenderRoot style={[styles.white, container]} contentStyle={style} topColor={CColor.CommonWhite}>
      {children}
    </RenderRoot>
  );
}

type Slots = Pick<PageHeaderProps, 'title' | 'leftComponent' | 'centerComponent' | 'rightComponent'>;

interface HeaderProps extends Slots {
  bg?: string;
  showLeft?: boolean;
  showSplit?: boolean;
  centerComponentStyle?: StyleProp<ViewStyle>;
}

/**
 * The line is off unless showSplit is set, the reverse of PageHeader, which draws it unless told
 * not to. An omitted showLeft stays undefined and so takes PageHeader's default, true.
 */
function FormHeader({ bg, showSplit, centerComponentStyle, ...header }: HeaderProps) {
  return <PageHeader {...header} backgroundColor={bg} centerStyle={centerComponentStyle} noSplit={!showSplit} />;
}

/**
 * The picture is drawn first and out of the flow, so the frame lies over it. The gap of 40 and the
 * back button of 50 fill 90 of the 100 in height. Because of ??, null still brings the back
 * button, whereas false leaves the slot empty.
 */
function RenderHeaderImage({ url, title, leftComponent, centerComponent, rightComponent }: Slots & { url?: string }) {
  return (
    <View style={styles.pictureHeader}>
      <Picture photo source={url} style={styles.behind} />
      <HeaderFrame
        top={<View style={styles.gap}>{ISANDROID && <StatusBarComp barStyle="light-content" />}</View>}
        left={leftComponent ?? <BackButton color={CColor.CommonWhite} />}
        centre={centerComponent ?? <HeaderTitle title={title} style={styles.pictureTitle} />}
        right={rightComponent}
        slotWidth={50}
      />
    </View>
  );
}

function HeaderToast({ title }: { title?: string }) {
  return (
    <View style={styles.notice}>
      <Picture source={`${Constants.IMAGE_URL_APP}app_icon_notice_red.png`} style={styles.noticeIcon} />
      <Text style={styles.noticeText}>{title}</Text>
    </View>
  );
}

interface GridProps<Item> {
  data?: readonly Item[];
  /** Items a row. */
  max?: number;
  renderItem: (item: Item, index: number) => ReactNode;
  /** True leaves a short last row without empty cells. */
  needEmpty?: boolean;
}

/**
 * Cuts the items into rows of max, which must be at least 1. Seven items with max 3 give rows of
 * 3, 3 and 1; the last gets a filler of flex 2, so its one cell stays a third wide, and its item
 * is passed index 2 * 3 + 0 = 6. With needEmpty that cell stretches over the whole row. Keys are
 * positions, so state inside a cell stays with the place and not with the item when data is
 * reordered.
 */
function Layout<Item>({ data = [], max = 3, renderItem, needEmpty }: GridProps<Item>) {
  return Array.from({ length: Math.ceil(data.length / max) }, (_, row) => {
    const items = data.slice(row * max, (row + 1) * max);
    return (
      <View key={row} style={styles.gridRow}>
        {items.map((item, column) => (
          <View key={column} style={styles.cell}>
            {renderItem(item, row * max + column)}
          </View>
        ))}
        {!needEmpty && items.length < max && <View style={{ flex: max - items.length }} />}
      </View>
    );
  });
}

function CheckBox({
  choose,
  multiple,
  boxStyle,
}: {
  choose?: boolean;
  multiple?: boolean;
  boxStyle?: StyleProp<ImageStyle>;
}) {
  // A list with a single choice has no box, whatever choose says.
  if (!multiple) return null;
  const icon = choose ? 'app_icon_choose.png' : 'app_icon_unchoose_empty.png';
  return <Picture source={Constants.IMAGE_URL_APP + icon} style={[styles.tick, boxStyle]} />;
}

/**
 * The notice's icon is 12 high beside text lines of 18, so a top margin of 3 centres it on the
 * first line.
 */
const styles = StyleSheet.create({
  white: { backgroundColor: CColor.CommonWhite },
  pictureHeader: { height: 100 },
  behind: { position: 'absolute', width: '100%', height: '100%' },
  gap: { height: 40 },
  pictureTitle: { fontSize: 16, color: CColor.CommonWhite },
  notice: { flexDirection: 'row', gap: 6, paddingHorizontal: 15, paddingVertical: 9, backgroundColor: '#FFF4E8' },
  noticeIcon: { width: 12, height: 12, marginTop: 3 },
  noticeText: { flex: 1, fontSize: 12, lineHeight: 18, color: '#F0602E' },
  gridRow: { flexDirection: 'row' },
  cell: { flex: 1 },
  tick: { width: 15, height: 15 },
});
