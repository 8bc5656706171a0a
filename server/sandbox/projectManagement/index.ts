/*
 * Loads the route modules so that their requests are registered, hands the records and standings
 * on to importers, and answers the unpaged list of all projects. Codes are made from ids: 7
 * becomes XM0007.
 */
import { management, midnight, nameIn } from './backEnd';
import { projects } from './records';
import './specialTasks';
import './watch';
import './work';

export * from './records';
export * from './standing';

/** All projects, for whoever has to name one. */
management.post('/api/Project/GetAll', 'isEnablePage statusValue', ({ company }) => {
  const items = projects(company).all.map(({ id, name, customer, industry, leader, start, end }) => ({
    id,
    name,
    code: `XM${id.padStart(4, '0')}`,
    sortName: industry,
    customerName: customer,
    leaderName: nameIn(company, leader),
    beginDate: midnight(start),
    endDate: midnight(end),
  }));
  return { items, totalCount: items.length };
});
