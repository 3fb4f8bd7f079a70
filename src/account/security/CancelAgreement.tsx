import { useState } from 'react';
import { nimStore } from '#/core/nimStore';
import { Terms } from '#/ui/form/Terms';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { cancellationTerms } from './cancellationTerms';

export default function CancelAgreementScreen() {
  const [sections] = useState(() => cancellationTerms(nimStore.companyConfig.firstName ?? ''));
  return (
    <RenderRoot>
      <PageHeader title="注销协议" />
      <Terms sections={sections} />
    </RenderRoot>
  );
}
