import { BaseApiService } from '@/api/BaseApiService';
import { PGApiService, PGApiService2 } from '@/api/PGApiService';
import { createBadgeService } from './badgeService';

/** The application's one badge service. */
export const badgeService = createBadgeService({
  api: {
    attendance: (options) => BaseApiService.MyDe(undefined, options),
    messages: (options, { operatorID }) => BaseApiService.GetMyMessages({ operatorID, isRead: false }, 1, 1, options),
    pg: (options) => PGApiService.GetMessageCount(options),
    rw: (options) => PGApiService2.GetMessageCount(options),
  },
});
