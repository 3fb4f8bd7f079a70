/*
 * Draws the listing form over `PutEstateFormModel`, which keeps the values and does the sending.
 * Inputs report each change to the model, and the observer draws the new values when the model
 * replaces its form. Rows with a choice start a dialog or another screen instead, and their result
 * comes back through the model too.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import { useModel } from '#/core/screen';
import { FormRow } from '#/ui/form/kit/FormRow';
import { Input } from '#/ui/form/kit/Input';
import { Radio } from '#/ui/form/kit/Radio';
import { ScrollingForm } from '#/ui/form/page/ScrollingForm';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { type NumberField, PutEstateFormModel } from './PutEstateForm.model';
import { PictureRow, PLEASE_CHOOSE } from './parts';

/**
 * The radio works with numbers while the model keeps `licence` as a boolean: `Number(true)`
 * selects 1, and a tap on 0 is stored as `Boolean(0)`, that is false.
 */
const YES_OR_NO = [
  { key: '是', value: 1 },
  { key: '否', value: 0 },
];

export default observer(function PutEstateForm() {
  const page = useModel((visit) => new PutEstateFormModel(visit));
  // Has to be read during the render: each change puts a new object in place of the old one, and
  // the observer follows only what it reads here.
  const { form } = page;
  // Gives an input its value and its handler in one spread. The union names only fields that take
  // text unchecked; numbers go through `wholeNumber`.
  const text = (field: 'estateName' | 'address' | 'name' | 'mobile') => ({
    value: form[field],
    onChange: (typed: string) => page.change({ [field]: typed }),
  });
  // `as const` keeps `type` as the literal "number"; otherwise it would widen to string.
  const wholeNumber = (field: NumberField) =>
    ({
      type: 'number',
      placeholder: '请输入',
      value: form[field],
      // Goes through `typeNumber` and not `change`, so an input that is not all digits comes back
      // to the field as an empty value.
      onChange: (typed: string) => page.typeNumber(field, typed),
    }) as const;

  // The city row only pushes the location screen and awaits nothing, since the model listens for
  // the chosen city. Property type, in contrast, is asked for by the model itself. Both picture
  // rows are handed their field's model directly, so `form` has no entry for them. Nothing is
  // checked here for gaps: the button calls `confirm`, and the model judges the whole form after
  // the question.
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="我要放盘" />
      <ScrollingForm button="确认放盘" onPress={page.confirm}>
        <Input label="楼 盘 名：" placeholder="请输入楼盘名" {...text('estateName')} />
        <Input label="参考均价：" extra="元/平" {...wholeNumber('averagePrice')} />
        <Input label="参考总价：" extra="万元" {...wholeNumber('totalPrice')} />
        <FormRow
          label="物业类型："
          value={form.propertyTypeName}
          placeholder={PLEASE_CHOOSE}
          onClick={page.choosePropertyType}
        />
        <FormRow
          label="城  区 ："
          value={form.cityName}
          placeholder={PLEASE_CHOOSE}
          onClick={() => push('location', { type: 2 })}
        />
        <Input label="楼盘地址：" placeholder="请输入楼盘地址" {...text('address')} />
        <Input label="楼盘负责人：" placeholder="请输入负责人名称" {...text('name')} />
        <Input label="联系电话：" placeholder="请输入联系电话" type="phone" maxLength={11} {...text('mobile')} />
        <Radio
          label="是否取得预售证："
          source={YES_OR_NO}
          value={Number(form.licence)}
          onClick={({ value }) => page.change({ licence: Boolean(value) })}
        />
        <PictureRow label="上传封面图：" shows="封面图" field={page.coverImage} />
        <Input label="户型面积：" extra="m²" {...wholeNumber('houseTypeArea')} />
        <PictureRow label="上传户型图：" shows="户型图" field={page.houseTypeImage} />
      </ScrollingForm>
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
});
