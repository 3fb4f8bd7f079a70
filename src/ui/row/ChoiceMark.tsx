import { appPictures } from '../appPictures';
import { Picture } from '../Picture';

/** A row that can be picked: `type` is 0 while it is not, 1 once it is, 2 when it was taken earlier. */
export type Choosable<Row> = Row & { type?: number };

const compareStateIcon = [
  { label: '未选择', source: appPictures['estate_comparison_choose_no.png'] },
  { label: '已选择', source: appPictures['estate_comparison_choose_ok.png'] },
  { label: '已添加', source: appPictures['estate_comparison_choose_added.png'] },
];

export function ChoiceMark({ state, size = 20 }: { state: number | undefined; size?: number }) {
  const mark = compareStateIcon[state ?? -1];
  return mark ? <Picture {...mark} style={{ width: size, height: size }} /> : null;
}
