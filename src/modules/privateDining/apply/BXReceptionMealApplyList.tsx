/*
 * Shows the signed-in user's own applications in ApplicationList, asking me() for their id with
 * each page.
 */
import { me } from '@/api/me';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { BXApiService } from '../api';
import { ApplicationList } from './ApplicationList';

/** What the user has applied for. */
export default function BXReceptionMealApplyList() {
  // The index counts from -1 for the waiting tab: a missing index opens tab 0, index 0 the passed
  // ones, index 2 all.
  const { index = -1 } = useScreen<'BXReceptionMealApplyList'>().params;
  return (
    <ApplicationList
      waiting="申请中"
      first={index + 1}
      load={async (status, page, size) =>
        BXApiService.GetCafeteriaApplicationListByPaged({ OperatorGuid: (await me()).userGuid, status }, page, size)
      }
      onOpen={(item) => push('BXReceptionMealApplyDetail', { item })}
      empty={{ title: '没有申请', text: '申请使用包厢后会显示在这里' }}
    />
  );
}
