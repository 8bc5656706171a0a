import { KQApiService } from '@/api/KQApiService';
import { me } from '@/api/me';
import { useLoad } from '@/components/useLoad';
import { useToday } from '@/components/useToday';

/** The signed-in person's attendance of this month; it follows every punch. */
export function useMonth() {
  const date = useToday().slice(0, 7);
  return useLoad(
    async () => {
      const { userGuid: operatorGuid } = await me();
      return KQApiService.MyKaoQin({ operatorGuid, date });
    },
    { deps: [date] },
  );
}
