/*
 * Draws paired bars in SVG and lays a row of touch areas over them. The largest figure of both
 * series sets the axis, and its last tick sets the scale for bars and grid lines alike. The SVG
 * and the touch areas both take their place from PLOT and split the same width evenly, so a change
 * to one layout must be made in the other. The picked category is the only state kept here.
 */
import { useId, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, G, Line, LinearGradient, Rect, Stop, Text as SvgText } from 'react-native-svg';
import { useWindow } from '#/platform/device';
import { Facts } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Heading } from '../parts/Heading';
import { axisTicks, type ChartColumn } from './figures';
import { Legend } from './Legend';

/**
 * The order places the bars: the first series stands left of the middle, the second right. Each
 * key is both a field of ChartColumn and the ending of a gradient id.
 */
const SERIES = [
  { key: 'house', name: '本房房源', color: CColor.CommonPurple, foot: '#ECECFF' },
  { key: 'estate', name: '同小区均值', color: '#BDBDC7', foot: '#F6F6F8' },
] as const;

/**
 * Of the height of 300, the 40 below the bottom are left for the slanted category labels, and the
 * 34 at the left for the tick numbers.
 */
const PLOT = { left: 34, top: 20, bottom: 260 };
const BAR = 20;
const LABEL = { fontSize: 12, fontFamily: 'sans-serif', fill: CColor.CommonDarkGray };

/** The house against the average of its estate, as pairs of bars. A tap on a pair tells its figures. */
export function HeatChart({ columns, period }: { columns: ChartColumn[]; period?: string }) {
  // React's ids can hold characters such as colons, which are stripped because the id is used
  // inside a url(#...) reference. The prefix keeps the gradients of two charts apart.
  const id = useId().replace(/\W/g, '');
  // The 30 taken off matches the inset of 15 on both sides that the screen puts around the chart.
  const size = { width: useWindow().WIDTH - 30, height: 300 };
  const [picked, setPicked] = useState<string>();
  // The last tick is at least 1 even when all figures are 0, so yOf never divides by zero.
  const ticks = axisTicks(Math.max(...columns.flatMap(({ house, estate }) => [house, estate])));
  // SVG counts y downwards, hence the subtraction. With figures up to 55 the ticks end at 60, so
  // 55 lands at 260 - 55 / 60 * 240 = 40 and 0 on the base line at 260.
  const yOf = (value: number) => PLOT.bottom - (value / (ticks.at(-1) ?? 1)) * (PLOT.bottom - PLOT.top);
  const band = (size.width - PLOT.left) / columns.length;

  return (
    <>
      <Heading text="同小区热度">
        <Facts text={`此图表为${period || '上周'} 数据分析`} />
      </Heading>
      <View style={size}>
        <Svg {...size}>
          <Defs>
            {SERIES.map(({ key, color, foot }) => (
              <LinearGradient key={key} id={id + key} x1="0" y1="0" x2="0" y2="1">
                <Stop offset="0" stopColor={color} />
                <Stop offset="1" stopColor={foot} />
              </LinearGradient>
            ))}
          </Defs>
          {ticks.map((tick) => (
            <G key={tick}>
              <Line
                x1={PLOT.left}
                x2={size.width}
                y1={yOf(tick)}
                y2={yOf(tick)}
                stroke={tick ? CColor.CommonGray : CColor.CommonWhiteGray}
              />
              <SvgText {...LABEL} x={PLOT.left - 6} y={yOf(tick) + 4} textAnchor="end">
                {tick}
              </SvgText>
            </G>
          ))}
          {columns.map((column, index) => {
            // In a window 384 wide the band is (354 - 34) / 4 = 80 for four columns, so the first
            // middle is 74. Its bars then span 52 to 72 and 76 to 96.
            const middle = PLOT.left + band * (index + 0.5);
            const labelY = PLOT.bottom + 24;
            return (
              <G key={column.category}>
                {SERIES.map(({ key }, side) => (
                  <Rect
                    key={key}
                    x={middle + (side ? 2 : -2 - BAR)}
                    y={yOf(column[key])}
                    width={BAR}
                    height={PLOT.bottom - yOf(column[key])}
                    rx={2}
                    fill={`url(#${id}${key})`}
                  />
                ))}
                <SvgText
                  {...LABEL}
                  x={middle}
                  y={labelY}
                  textAnchor="middle"
                  transform={`rotate(-40 ${middle} ${labelY})`}
                >
                  {column.category}
                </SvgText>
              </G>
            );
          })}
        </Svg>
        <View style={styles.bands}>
          {columns.map((column) => {
            const { category } = column;
            // The same lines serve as the spoken label and, once the band is picked, as the
            // tooltip. Tapping the picked band again clears it.
            const lines = [category, ...SERIES.map(({ key, name }) => `${name} ${column[key]}`)];
            return (
              <Tap
                key={category}
                label={lines.join('，')}
                feedback="none"
                onPress={() => setPicked(category === picked ? undefined : category)}
                style={[styles.band, category === picked && styles.shadow]}
              >
                {category === picked && <Text style={styles.tooltip}>{lines.join('\n')}</Text>}
              </Tap>
            );
          })}
        </View>
      </View>
      <Legend entries={SERIES.map(({ name, color }) => [name, color])} />
    </>
  );
}

const styles = StyleSheet.create({
  bands: {
    ...CFlex.row,
    position: 'absolute',
    top: PLOT.top,
    left: PLOT.left,
    right: 0,
    height: PLOT.bottom - PLOT.top,
  },
  band: { flex: 1, alignItems: 'center' },
  shadow: { backgroundColor: 'rgba(120,120,140,0.12)' },
  tooltip: {
    width: 100,
    padding: 6,
    overflow: 'hidden',
    borderRadius: 6,
    fontSize: 11,
    lineHeight: 17,
    color: CColor.CommonWhite,
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
});
