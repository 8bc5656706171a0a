import { quiet } from '@/api/Request';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { companyNow } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { cents } from '@/utils/money';
import { CrmApi } from '../../api';
import { isOwn, whoAmI } from '../../parts/me';
import { relationOf } from '../../parts/relation';
import { PlanApi } from '../api';
import { loadDay } from '../load';
import { occurrenceDate } from '../planState';
import type { CalendarPlan } from '../records';
import {
  DRIVES,
  draftOf,
  hasOutsiders,
  type PlanDraft,
  planChangeBody,
  relationFields,
  workPlanBody,
} from './planDraft';
import { groupsOf, type PlanKind } from './planFields';
import { NEVER } from './repeat';

/** An hour for a new plan: of today the next full one, of another day that from nine. In its last hour today is over. */
export function proposedHour(day?: string, now = companyNow()) {
  const next = dayjs(now).add(1, 'hour').startOf('hour');
  const chosen = day && !now.startsWith(day) ? day : next.format('YYYY-MM-DD');
  const start = now.startsWith(chosen) ? next : dayjs(`${chosen} 09:00`);
  const end = start.hour() === 23 ? start.endOf('hour') : start.add(1, 'hour');
  return { planStartTime: start.format('YYYY-MM-DD HH:mm'), planEndTime: end.format('YYYY-MM-DD HH:mm') };
}

/** What driving to a customer costs, where the server can tell. */
const estimate = async (customerId?: string): Promise<Partial<PlanDraft>> => {
  const cost = customerId && (await PlanApi.calculateDistance({ customerId }, quiet).catch(() => undefined));
  return Number(cost) ? { selfCost: String(cents(Number(cost)) / 100) } : {};
};

/** Whom to talk to about a lead or an opportunity; where it names nobody, the customer's contact stays. */
async function contactOfTarget({ target }: PlanDraft): Promise<Partial<PlanDraft>> {
  if (!target) return {};
  const found = await relationOf({ type: target.business === 15 ? 1 : 2, typeId: target.id });
  const { contact, contactPhone } = found ? relationFields(found) : {};
  return contact || contactPhone ? { contact, contactPhone } : {};
}

interface PlanFormProps extends Pick<PlanKind, 'isCalendar' | 'about'> {
  /** The plan that is changed, as its row had it. */
  plan?: CalendarPlan;
  /** What is known of a new plan. */
  start?: () => Promise<Partial<PlanDraft>> | Partial<PlanDraft>;
  /** How many screens close when it is done. */
  closes?: number;
}

/** Makes a plan, or changes one. */
export function PlanForm({ isCalendar, about, plan, start, closes }: PlanFormProps) {
  /** One's own plan, with the first way to follow up, until the person chooses otherwise. */
  const initial = async (): Promise<PlanDraft> => {
    if (plan) {
      const [now, { selfCost }] = await Promise.all([loadDay(plan, occurrenceDate(plan)), estimate(plan.customerId)]);
      const draft = draftOf(now);
      return { ...draft, selfCost: draft.selfCost ?? selfCost };
    }
    const [me, ways, known] = await Promise.all([
      whoAmI(),
      CrmApi.followWayCombo({ showError: false }).catch(() => []),
      start?.(),
    ]);
    const self = me && { id: me.id, text: me.realName };
    return {
      ...proposedHour(),
      way: ways[0],
      charge: self,
      people: self ? [self] : [],
      repeat: NEVER,
      travelMode: DRIVES,
      ...(await estimate(known?.customer?.id)),
      ...known,
    };
  };
  const needsHours = (draft: PlanDraft) => hasOutsiders(draft) || (isCalendar && !plan);
  const noHours = plan || about === 'given' ? '请输入非销售人员工时' : '请输入计划工时';
  return (
    <RecordForm<PlanDraft>
      initial={initial}
      changes={!!plan}
      groups={groupsOf({ isCalendar, about, changes: !!plan })}
      onChange={(draft, patch, changed) => {
        if (changed === 'target') patch(contactOfTarget(draft));
        if (changed !== 'customer' && changed !== 'relation') return;
        patch({ selfCost: undefined });
        patch(estimate(draft.customer?.id));
      }}
      check={(draft) => ({
        ...(!draft.content?.trim() && { content: '请输入计划内容' }),
        ...(draft.relation && !draft.customer && { relation: '请选择关联客户' }),
        ...(needsHours(draft) && !draft.hours && { hours: noHours }),
      })}
      submitText={plan ? '保存' : '添加计划'}
      send={(draft) =>
        plan
          ? PlanApi.androidPlanChange(planChangeBody(draft, isCalendar))
          : PlanApi.androidPlanCreate(workPlanBody(draft, isCalendar))
      }
      done={{
        toast: plan ? '计划更改成功' : '添加成功',
        close: closes,
        list: ({ charge, planStartTime }) =>
          void (isCalendar
            ? push('CrmPlanCalendar', { day: planStartTime?.slice(0, 10) })
            : push('FollowPlan', { tab: isOwn(charge?.id) ? 'myPlan' : 'otherPlan' })),
      }}
    />
  );
}
