import { backEnd, main } from './sandbox';

/** The sample company dispatches no production tasks yet, so nothing of that kind waits for anybody. */
const nothingWaits = () => ({ cxAuditCount: 0, glAuditCount: 0, allAuditCount: 0, bgCount: 0, newAllAuditCount: 0 });

main.get('/api/BookJob/GetMessageCount', '', nothingWaits);
backEnd('dispatch').get('/api/BookJob/GetMessageCount', '', nothingWaits);
