import { may } from '../permissions';
import { allow, backEnd } from '../sandbox';

const kanban = backEnd('kanban');
type Declare = typeof kanban.get;

const forExecutives =
  (declare: Declare): Declare =>
  (operation, fields, handler) =>
    declare(`/mobilemasterapi/dashboard/${operation}`, fields, (call) => {
      allow(may(call.me, 'CEODashboard'), '您没有经营看板的权限');
      return handler(call);
    });

/** What executives read of the company: refused to everybody who may not open the dashboard. */
export const dashboard = { get: forExecutives(kanban.get), post: forExecutives(kanban.post) };

/** One page, as this back end answers lists. */
export const recordsOf = ({ rows, total }: { rows: unknown[]; total: number }) => ({ records: rows, total });
