import { KQApiService } from '@/api/KQApiService';
import { me } from '@/api/me';
import { useLoad } from '@/components/useLoad';
import { AppEventNames } from '@/events/app';

/** The signed-in person's attendance of this month; it follows every punch. */
export const useMonth = () =>
  useLoad(
    async () => {
      const { userGuid: operatorGuid } = await me();
      const now = new Date();
      const date = `${now.getFullYear()}-${String(now.getMonth() + 1).padStart(2, '0')}`;
      return KQApiService.MyKaoQin({ operatorGuid, date });
    },
    { events: [AppEventNames.CHECK_IN__HOME_ATTENDANCE_REFRESH] },
  );
