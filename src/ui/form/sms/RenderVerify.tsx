import { observer } from 'mobx-react-lite';
import { type Ref, useImperativeHandle } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useModel } from '#/core/screen';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { LOAD_AGAIN } from '#/ui/page/states/Loading';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Field } from '../Field';
import { CheckCodeModel } from './RenderVerify.model';

export type RenderVerifyHandle = Pick<CheckCodeModel, 'onRefresh'>;

interface Props {
  /** Told at every change of the text, with the picture shown at that moment. */
  loadData?: (check: { code: string; uuid: string }) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<RenderVerifyHandle>;
}

/** The picture check code that guards a request for an SMS code. Nothing shows until a picture has come, or has failed to. */
export const RenderVerify = observer(function RenderVerify({ loadData, style, ref }: Props) {
  const check = useModel((visit) => new CheckCodeModel(visit));
  useImperativeHandle(ref, () => check, [check]);
  if (!check.codeImage && !check.hasFailed) return null;

  const type = (code: string) => {
    check.type(code);
    loadData?.({ code, uuid: check.uuid });
  };
  return <CheckCodeField check={check} onType={type} style={style} />;
});

interface FieldProps {
  check: CheckCodeModel;
  onType?: (code: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** The field with its picture, for a screen that holds the model itself. */
export const CheckCodeField = observer(function CheckCodeField({ check, onType = check.type, style }: FieldProps) {
  return (
    <Field
      aria-label="校验码"
      placeholder="请输入校验码"
      value={check.code}
      maxLength={4}
      onChangeText={onType}
      style={style}
    >
      {check.code !== '' && (
        <Tap label="清除校验码" onPress={() => onType('')} style={styles.clear}>
          <Icon filled name="close-circle" size={16} color={CColor.CommonWhiteGray} />
        </Tap>
      )}
      <Tap label="换一张校验码图片" hitSlop={4} onPress={check.loadPicture}>
        {check.codeImage ? (
          <Picture photo source={check.codeImage} fit="fill" style={styles.picture} />
        ) : (
          <Text style={styles.missing}>{check.hasFailed && LOAD_AGAIN}</Text>
        )}
      </Tap>
    </Field>
  );
});

const styles = StyleSheet.create({
  clear: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  missing: { fontSize: 12, lineHeight: 40, color: CColor.CommonPurple },
  picture: { width: 100, height: 40, borderRadius: 4 },
});
