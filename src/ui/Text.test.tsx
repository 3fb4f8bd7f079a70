/*
 * Checks that number fields drop blanks before `maxLength` cuts the text.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { TextInput } from './Text';

// In the last row two blanks count towards the 11, which leaves nine digits.
test.each([
  [{ inputMode: 'numeric' } as const, '13800138000'],
  [{ isNumber: true }, '13800138000'],
  [{}, '138 0013 80'],
])('a field with %j takes a pasted "138 0013 8000" as "%s"', (props, taken) => {
  const onChangeText = jest.fn();
  render(<TextInput aria-label="号码" maxLength={11} onChangeText={onChangeText} {...props} />);
  fireEvent.changeText(screen.getByLabelText('号码'), '138 0013 8000');
  expect(onChangeText).toHaveBeenCalledWith(taken);
});
