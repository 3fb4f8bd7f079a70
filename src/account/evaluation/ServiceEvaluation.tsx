import { observer } from 'mobx-react-lite';
import { ScrollView } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { DetailEmpty } from '#/ui/page/states/Skeleton';
import { EvaluationItem } from './EvaluationItem';
import { ServiceEvaluationModel } from './ServiceEvaluation.model';

export default observer(function ServiceEvaluationScreen({ agent }: RouteParams['serviceEvaluation']) {
  const { services } = useModel((visit) => new ServiceEvaluationModel(visit, agent?.accountGuid));
  return (
    <RenderRoot>
      <PageHeader title="服务评价" />
      {services ? (
        <ScrollView>
          <EvaluationItem
            item={{ agentDto: agent ?? {}, serviceCommentAgentVos: services }}
            showMoreEvaluation={false}
          />
          <SafeBottom />
        </ScrollView>
      ) : (
        <DetailEmpty />
      )}
    </RenderRoot>
  );
});
