import type { TableRow } from '../../ComparisonTable';
import { type DetailedEstate, type Parameter, SECTIONS } from './parameters';

/** Not quite three cards fit beside the labels, so that the strip shows that it goes on. */
export const columnWidthIn = ({ WIDTH }: { WIDTH: number }): number => (WIDTH - 70) / 2.8 + 10;
export const CELL = { fontSize: 12, lineHeight: 18, padding: 8, houseTypeHeight: 66 };
export const TITLE_HEIGHT = 40;
const AVERAGE_PRICE_HEIGHT = 76;
/** The padding above and below a text. It has room for one more line than was reckoned with. */
const AIR = 24;

export interface EstateRow extends TableRow {
  /** The index of its section. */
  section: number;
  parameter?: Parameter;
}

/** The rows of the table, each as high as its fullest cell. The first section is named by the heading above. */
export function estateRows(
  estates: readonly DetailedEstate[],
  hidden: Record<string, boolean>,
  columnWidth: number,
): EstateRow[] {
  return SECTIONS.flatMap(({ name, parameters }, section) => [
    ...(section > 0 ? [{ section, label: name, height: TITLE_HEIGHT, isTitle: true }] : []),
    ...parameters
      .filter(({ key }) => !(key && hidden[key]))
      .map((parameter) => ({
        section,
        parameter,
        label: parameter.label,
        height: Math.max(CELL.lineHeight + AIR, ...estates.map((estate) => heightOf(parameter, estate, columnWidth))),
      })),
  ]);
}

/** How far below the top of the table a section begins. */
export function sectionTop(rows: readonly EstateRow[], section: number): number {
  return rows.filter((row) => row.section < section).reduce((top, { height }) => top + height, 0);
}

function heightOf(parameter: Parameter, estate: DetailedEstate, columnWidth: number): number {
  if (parameter.look === 'text') return linesOf(parameter.text(estate), columnWidth) * CELL.lineHeight + AIR;
  if (parameter.look === 'averagePrice') return AVERAGE_PRICE_HEIGHT;
  return (estate.houseTypes?.length ?? 0) * CELL.houseTypeHeight + 2 * CELL.padding;
}

/** A Chinese character is as wide as the font is high, a digit a good half of that, a space or bracket a third. */
function linesOf(text: string, columnWidth: number): number {
  const perLine = Math.floor((columnWidth - 2 * CELL.padding - 1) / CELL.fontSize);
  const shareOf = (sign: string) => (/[ ().:]/.test(sign) ? 0.3 : /[!-~]/.test(sign) ? 0.55 : 1);
  const widthOf = (line: string) => [...line].reduce((width, sign) => width + shareOf(sign), 0);
  return text.split('\n').reduce((lines, line) => lines + Math.ceil(widthOf(line) / perLine), 0);
}
