/*
 * A plain screen that puts the service guide of a deal under a header and hands it the text to
 * show when there is no picture.
 */
import type { RouteParams } from '#/core/routes';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { RenderEmpty } from '#/ui/page/states/RenderEmpty';
import { ServiceGuide } from './ServiceGuide';

export default function ServiceInformationScreen(params: RouteParams['serviceInformation']) {
  return (
    <RenderRoot>
      <PageHeader title="服务指南" />
      <ServiceGuide {...params} empty={<RenderEmpty emptyComponentText="暂无数据" />} />
    </RenderRoot>
  );
}
