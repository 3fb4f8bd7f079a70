/*
 * Runs typing, leaving and the two buttons against the number row, and compares both the values
 * passed on and the messages shown.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { openDialogs, removeLoading } from '#/platform/dialogs';
import { NumberInput, type NumberInputProps } from './NumberInput';

const field = () => screen.getByLabelText('面积');
const leave = () => fireEvent(field(), 'blur');
/**
 * Returns a function, so that the table can hold the action and the test run it after rendering.
 */
const type = (text: string) => () => fireEvent.changeText(field(), text);
const minus = () => fireEvent.press(screen.getByLabelText('减少面积'));
const plus = () => fireEvent.press(screen.getByLabelText('增加面积'));

afterEach(() => removeLoading());

// Each case lists the props, the action, the values `onChange` gets and the messages. The 15 typed
// over a maximum of 10 goes through, since typing is not bounded.
test.each<[NumberInputProps, () => void, (string | number)[], string[]]>([
  [{}, type('05'), ['5'], []],
  [{}, type('0.5'), ['0.5'], []],
  [{ maxValue: 10 }, type('15'), ['15'], []],
  [{ value: '12a' }, leave, [0], ['面积请输入正确的整数']],
  [{ value: '3.', inputType: 'DIGIT', fixedLen: 2 }, leave, ['3.00'], []],
  [{ value: 'abc', inputType: 'DIGIT' }, leave, [0], ['面积请输入正确的小数']],
  [{ value: '0.2', inputType: 'DIGIT', stepLen: 0.1 }, plus, ['0.3'], []],
  [{ value: 0 }, minus, [], ['最小值不能小于0㎡']],
  [{ value: 0, minValue: -1 }, minus, [-1], []],
  [{ value: '10', maxValue: 10 }, plus, [], ['最大值不能大于10㎡']],
])('%j, case %#', (props, action, changes, toasts) => {
  // `value` stays fixed during a case, as this mock feeds nothing back. Each call has one
  // argument, so the flattened calls are the values in order.
  const onChange = jest.fn();
  render(<NumberInput label="面积" extra="㎡" onChange={onChange} {...props} />);
  action();
  expect(onChange.mock.calls.flat()).toEqual(changes);
  expect(openDialogs.toasts.map(({ text }) => text)).toEqual(toasts);
});
