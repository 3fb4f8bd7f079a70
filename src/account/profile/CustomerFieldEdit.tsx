/*
 * Binds the one-field page to its model: typing updates the name there, the field shows it again,
 * and saving is left to the model.
 */
import { observer } from 'mobx-react-lite';
import { useModel } from '#/core/screen';
import { OneFieldPage } from '#/ui/form/page/OneFieldPage';
import { CustomerFieldEditModel } from './CustomerFieldEdit.model';

export default observer(function CustomerFieldEditScreen() {
  const form = useModel((visit) => new CustomerFieldEditModel(visit));
  return (
    <OneFieldPage
      title="设置昵称"
      placeholder="请输入昵称"
      maxLength={10}
      value={form.name}
      onChangeText={form.type}
      onSave={form.save}
    />
  );
});
