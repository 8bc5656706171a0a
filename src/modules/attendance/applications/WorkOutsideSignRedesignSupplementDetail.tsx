import { EmptyView } from '@/components/EmptyView';
import { Page } from '@/components/Page';
import { useScreen } from '@/navigation/useScreen';
import { ApplicationBody } from './ApplicationBody';
import { readApplication } from './application';

/** One of one's own field sign-ins that were filed afterwards, with what its guarantors say. */
export default function WorkOutsideSignRedesignSupplementDetail() {
  const { item } = useScreen<'WorkOutsideSignRedesignSupplementDetail'>().params;
  if (!item) return <EmptyView />;
  return (
    <Page>
      <ApplicationBody application={readApplication('OutSign', item)} />
    </Page>
  );
}
