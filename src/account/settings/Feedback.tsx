/*
 * Draws the feedback form in three sections: reasons and explanation, both required, and an
 * optional contact. Each input shows a value from form.data and hands its edit back to the model,
 * which is the one holder of the entries. The button is not disabled while something is missing,
 * because onSubmit names the gap after the press. The contact is kept in the field `name` and is
 * limited to 10 characters.
 */
import { observer } from 'mobx-react-lite';
import { useModel } from '#/core/screen';
import { FormPage } from '#/ui/form/page/FormPage';
import { LabelledField, Reasons, Section, TextBox } from '#/ui/form/report';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { PageHeader } from '#/ui/page/PageHeader';
import { FEEDBACK_REASONS, FeedbackModel } from './Feedback.model';

export default observer(function FeedbackScreen() {
  const form = useModel((visit) => new FeedbackModel(visit));
  return (
    <FormPage header={<PageHeader title="意见反馈" />}>
      <Section title="请选择反馈(必选)">
        <Reasons reasons={FEEDBACK_REASONS} chosen={form.data.tag} onToggle={form.choose} />
      </Section>
      <Section title="补充说明(必填)">
        <TextBox
          placeholder="请填写简单描述，便于我们核查"
          value={form.data.supplementary}
          onChangeText={(supplementary) => form.change({ supplementary })}
        />
      </Section>
      <Section title="您的联系信息(选填)">
        <LabelledField
          label="联系方式"
          placeholder="QQ,邮箱,手机"
          maxLength={10}
          value={form.data.name}
          onChangeText={(name) => form.change({ name })}
        />
      </Section>
      <SubmitButton label="发送" onPress={form.onSubmit} />
    </FormPage>
  );
});
