import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { type FieldInputProps, TextInput } from './Text';

const heard = jest.fn();

function Form({ isHeld = true, ...props }: FieldInputProps & { isHeld?: boolean }) {
  const [text, setText] = useState('');
  const write = (typed: string) => {
    heard(typed);
    setText(typed);
  };
  return <TextInput aria-label="field" {...props} {...(isHeld && { value: text })} onChangeText={write} />;
}

const field = () => screen.getByLabelText('field');
const shown = () => field().props.value;

test.each([true, false])(
  'Chinese text is limited once it has been composed, in a field held by its form: %p',
  (isHeld) => {
    render(<Form maxLength={4} isHeld={isHeld} />);
    fireEvent.changeText(field(), 'ou yang');
    expect([shown(), heard.mock.lastCall]).toEqual(['ou yang', ['ou y']]);
    fireEvent.changeText(field(), '欧阳');
    expect(heard).toHaveBeenLastCalledWith('欧阳');

    fireEvent.changeText(field(), '欧阳江山如此');
    expect([shown(), heard.mock.lastCall]).toEqual(['欧阳江山', ['欧阳江山']]);
    fireEvent.changeText(field(), 'Ann Smith');
    fireEvent(field(), 'blur');
    expect([shown(), heard.mock.lastCall]).toEqual(['Ann ', ['Ann ']]);
  },
);

test.each<[FieldInputProps, string, string]>([
  [{ inputMode: 'tel', maxLength: 11 }, '+86 138 0013 8000', '13800138000'],
  [{ inputMode: 'tel', maxLength: 11 }, '\u202d138-0013-8000\u202c', '13800138000'],
  [{ isNumber: true, maxLength: 18 }, '511102 19900101 123X', '51110219900101123X'],
])('%j takes %p for a number', (props, pasted, number) => {
  render(<Form {...props} />);
  fireEvent.changeText(field(), pasted);
  expect(heard).toHaveBeenLastCalledWith(number);
});
