import { at, erp } from '../api';

/** A kind of approval that can be handed over. */
export interface Flow {
  id: string;
  code: string;
  displayName: string;
}
export interface FlowSetting {
  flowId: string;
  flowCode: string;
  flowName: string;
}

/** Who decides in somebody's place, about what, and how long; times are "2027-03-09 08:00:00". */
export interface Delegation {
  proxyUserId: string;
  proxyUserName: string;
  startTime: string;
  endTime: string;
  flowSettings: FlowSetting[];
}
/** As the list has it, which may name the trustee and the processes by their words alone. */
export interface AuditProxy extends Pick<Delegation, 'proxyUserName' | 'startTime' | 'endTime'> {
  id: string;
  proxyUserId?: string;
  flowSettings?: FlowSetting[];
  flowNames: string;
  /** 0 running, 1 not begun, 2 over, 3 void. */
  status: number;
  statusStr: string;
}
interface Giver {
  userId: string;
  userName: string;
}

export const DelegationApi = {
  auditProxyList: erp.list<{ filter: string }, AuditProxy>(at('auditProxyList')),
  flowSettingList: erp.loadAll<Flow>(at('flowSettingList')),
  /** One without an `id` is new. */
  editAuditProxy: erp.post<Delegation & Giver & { id?: string }>(at('editAuditProxy')),
  setAuditProxyDisable: erp.post<Giver & { id: string; isDisable: true }>(at('setAuditProxyDisable')),
};
