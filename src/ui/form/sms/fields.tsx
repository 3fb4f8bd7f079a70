/*
 * Connects the inputs for proving a mobile number to one shared `SmsCode`. Typing goes into that
 * model, and the number, the code and the countdown's text are read back from it. The password
 * field stands apart and takes only its own props.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Field, type FieldProps } from '#/ui/form/Field';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { CheckCodeField, RenderVerify } from './RenderVerify';
import type { SmsCode } from './SmsCode';

type SmsFieldProps = FieldProps & { sms: SmsCode };

export const MobileField = observer(function MobileField({ sms, ...input }: SmsFieldProps) {
  // The spread comes last, so a caller can replace any of these defaults, even `value` and
  // `onChangeText`.
  return (
    <Field
      placeholder="请输入手机号"
      inputMode="tel"
      autoComplete="tel"
      value={sms.mobile}
      onChangeText={sms.typeMobile}
      {...input}
    />
  );
});

export function PasswordField(input: FieldProps) {
  return <Field secureTextEntry autoComplete="new-password" {...input} />;
}

/** The picture code, and below it the SMS code with the button that asks for it. */
export const CodeFields = observer(function CodeFields({ sms, ...input }: SmsFieldProps) {
  const { picture } = sms.options;
  // A picture model held by the screen is edited directly, and `sms` reads the answer there.
  // Otherwise `RenderVerify` reports each change to `answerPicture`, and its ref lets a failed
  // request fetch a new picture. `input` reaches only the SMS code field.
  return (
    <>
      {picture ? (
        <CheckCodeField check={picture} />
      ) : (
        <RenderVerify ref={sms.pictureField} loadData={sms.answerPicture} />
      )}
      <Field
        placeholder="请输入短信验证码"
        inputMode="numeric"
        autoComplete="one-time-code"
        value={sms.vaildCode}
        onChangeText={sms.typeCode}
        {...input}
      >
        <Tap onPress={sms.request} style={styles.request}>
          <Text style={[styles.requestText, sms.isCounting && styles.counting]}>{sms.codeTextShow}</Text>
        </Tap>
      </Field>
    </>
  );
});

/**
 * Digits of equal width keep the text steady while the seconds count down.
 */
const styles = StyleSheet.create({
  request: { height: 50, justifyContent: 'center', paddingLeft: 12 },
  requestText: { fontSize: 15, color: CColor.CommonPurple, fontVariant: ['tabular-nums'] },
  counting: { color: CColor.CommonDarkGray },
});
