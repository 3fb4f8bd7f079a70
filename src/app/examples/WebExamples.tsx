import { URL } from '#/core/settings/config';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { BridgeWebView } from '#/ui/web/BridgeWebView';

/** The local brokerage's page of links, which leads to all its other pages. */
export default function WebExamples() {
  return (
    <RenderRoot>
      <PageHeader title="网页" />
      <BridgeWebView url={`${URL.URL}/pages/links`} label="页面导航" />
    </RenderRoot>
  );
}
