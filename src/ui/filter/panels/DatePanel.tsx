/*
 * Shows the chosen day above a wheel, and searches when confirmed. Turning the wheel changes the
 * filter at once, but does not search.
 */
import DatePickerView from '@ant-design/react-native/es/date-picker-view';
import { View } from 'react-native';
import { formatDateTime } from '#/services/dates';
import { chosenOption } from '../filterItem';
import { ConfirmRow, PanelFrame, PanelHeading, type PanelProps } from './PanelFrame';

const dayText = (date?: Date) => formatDateTime(date, 'yyyy-MM-dd');

/** A wheel of days. "确定" searches and leaves the panel open. */
export default function DatePanel({ bar, item, withConfirm }: PanelProps) {
  const { date } = chosenOption(item);
  // A date filter keeps its limits in `data`. A list of options there is replaced by an empty
  // record, so its indexes are not spread into the wheel's props.
  const limits = Array.isArray(item.data) ? {} : item.data;
  const search = () => bar.search();
  // The wheel has an effect only if the filter already has a date. Each turn writes the day and
  // its text together, so `value` and `name` agree.
  return (
    <View>
      <PanelFrame onConfirm={search}>
        <PanelHeading>{`${item.title}：${dayText(date)}`}</PanelHeading>
        <DatePickerView
          precision="day"
          value={date}
          {...limits}
          onChange={(day) => date && bar.change(item, { value: { date: day }, name: dayText(day) })}
        />
      </PanelFrame>
      {withConfirm && <ConfirmRow onConfirm={search} />}
    </View>
  );
}
