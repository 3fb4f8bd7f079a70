import { Button } from './Button';
import { FormRow, Label, Option } from './FormRow';
import { Input, TextAreaInput } from './Input';
import { INPUT_ENUM, NumberInput } from './NumberInput';
import { Radio } from './Radio';

/** The rows that forms are made of. */
export const FORM = { Button, Label, Input, NumberInput, TextAreaInput, FormRow, Option, Radio, INPUT_ENUM };
