/*
 * Ties each badge source to its back-end request, around one state that all importers share.
 */
import { BaseApiService } from '@/api/BaseApiService';
import { BarCodeApi, DispatchApi } from '@/api/DispatchApi';
import { createBadgeService } from './badgeService';

/** The application's one badge service. */
export const badgeService = createBadgeService({
  api: {
    attendance: (options) => BaseApiService.MyDe(undefined, options),
    // The service rejects this answer unless `rows` is an array and `total` a count.
    messages: (options, { operatorID }) => BaseApiService.GetMyMessages({ operatorID, isRead: false }, 1, 1, options),
    pg: (options) => DispatchApi.GetMessageCount(options),
    rw: (options) => BarCodeApi.GetMessageCount(options),
  },
});
