/*
 * Loads one of the user's applications by id and shows it with ApplicationView. The item from the
 * navigation serves for its id alone; what is shown, and whether isOpen offers the button for
 * changing it, depends on the loaded application.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { type FullApplication, loadApplication } from '../api';
import { isOpen } from '../states';
import { ApplicationView } from './ApplicationView';

/** One of the user's own applications. */
export default function BXReceptionMealApplyDetail() {
  const { id } = useScreen<'BXReceptionMealApplyDetail'>().params.item;
  return (
    <RecordDetail<FullApplication>
      load={() => loadApplication(id)}
      actions={[
        {
          text: '修改申请',
          when: isOpen,
          opens: (item) => push('BXReceptionMealApplyCreate', { item }),
        },
      ]}
    >
      {(application) => <ApplicationView application={application} />}
    </RecordDetail>
  );
}
