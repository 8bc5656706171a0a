/*
 * Loads the modules that answer project requests, passes on the records and standings to other
 * code, and answers itself with the list of all projects.
 */
import { management, nameIn } from './backEnd';
import { projects } from './records';
import './specialTasks';
import './watch';
import './work';

export * from './records';
export * from './standing';

/** All projects, for whoever has to name one. */
management.post('/api/Project/GetAll', 'isEnablePage statusValue', ({ company }) => {
  // Id "7" becomes XM0007, and ids longer than four digits stay whole. `start` and `end` must be
  // bare dates, as midnight is appended as text.
  const items = projects(company).all.map(({ id, name, customer, industry, leader, start, end }) => ({
    id,
    name,
    code: `XM${id.padStart(4, '0')}`,
    sortName: industry,
    customerName: customer,
    leaderName: nameIn(company, leader),
    beginDate: `${start} 00:00:00`,
    endDate: `${end} 00:00:00`,
  }));
  return { items, totalCount: items.length };
});
