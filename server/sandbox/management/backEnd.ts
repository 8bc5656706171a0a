import { kanban } from '../approvals/requests';
import type { Person } from '../base/company';
import { may } from '../base/permissions';
import { allow } from '../base/sandbox';

export const at = (operation: string) => `/mobilemasterapi/dashboard/${operation}`;
type Declare = typeof kanban.get;

const forExecutives =
  (declare: Declare): Declare =>
  (operation, fields, handler) =>
    declare(at(operation), fields, (call) => {
      allow(may(call.me, 'CEODashboard'), '您没有经营看板的权限');
      return handler(call);
    });

/** What executives read of the company: refused to everybody who may not open the dashboard. */
export const dashboard = { get: forExecutives(kanban.get), post: forExecutives(kanban.post) };

/** One page, as this back end answers lists. */
export const recordsOf = ({ rows, total }: { rows: unknown[]; total: number }) => ({ records: rows, total });

/** Where the main back end hands out somebody's photo. */
export const photoOf = (person?: Person) => person?.image && `/files/${person.image}`;
