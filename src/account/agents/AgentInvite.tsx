/*
 * Draws a one-field page for an invitation code, where the model, built from the visit and the
 * route's `type`, supplies title and text and takes each edit and the save.
 */
import { observer } from 'mobx-react-lite';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { OneFieldPage } from '#/ui/form/page/OneFieldPage';
import { AgentInviteModel } from './AgentInvite.model';

export default observer(function AgentInviteScreen({ type }: RouteParams['agentInvite']) {
  const form = useModel((visit) => new AgentInviteModel(visit, type));
  return (
    <OneFieldPage
      title={form.title}
      placeholder="请输入邀请码"
      inputMode="numeric"
      value={form.code}
      onChangeText={form.typeCode}
      onSave={form.save}
    />
  );
});
