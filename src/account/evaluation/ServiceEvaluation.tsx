/*
 * Shows one agent's whole service history with the customer. The agent comes from the route and
 * the services from the loader, and the two are put together into the group that EvaluationItem
 * draws.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { DetailEmpty } from '#/ui/page/states/Skeleton';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { EvaluationItem } from './EvaluationItem';
import { loadServices } from './ServiceEvaluation.model';

export default observer(function ServiceEvaluationScreen({ agent }: RouteParams['serviceEvaluation']) {
  // The route may carry no agent; the request then goes out with an undefined guid.
  const services = useModel((visit) => loadServices(visit, agent?.accountGuid));
  // The flag is false here, so the timeline is not cut to two and no link to this same screen
  // appears.
  return (
    <RenderRoot>
      <PageHeader title="服务评价" />
      <WhenLoaded record={services} waiting={<DetailEmpty />} none={null}>
        {(all) => (
          <ScrollView>
            <EvaluationItem item={{ agentDto: agent ?? {}, serviceCommentAgentVos: all }} showMoreEvaluation={false} />
            <SafeBottom />
          </ScrollView>
        )}
      </WhenLoaded>
    </RenderRoot>
  );
});
