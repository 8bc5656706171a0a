import { KQApiService } from '@/api/KQApiService';
import { signedInUser } from '@/api/session';
import { useLoad } from '@/components/useLoad';
import { AppEventNames } from '@/events/app';

/** The signed-in person's attendance of this month; it follows every punch. */
export const useMonth = () =>
  useLoad(
    async () => {
      const user = await signedInUser();
      const now = new Date();
      const date = `${now.getFullYear()}-${String(now.getMonth() + 1).padStart(2, '0')}`;
      return user && KQApiService.MyKaoQin({ operatorGuid: user.userGuid, date }, { showLoading: false });
    },
    { events: [AppEventNames.CHECK_IN__HOME_ATTENDANCE_REFRESH] },
  );
