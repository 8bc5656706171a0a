import { hasRoute, openByName } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';

/** A document that waits for its approver, or about which they have decided. */
export interface AuditRecord {
  /** The entry's own; the document's is `businessId`. */
  id: string;
  businessId: string;
  /** What kind of document it is. */
  code: string;
  name?: string;
  applicantName?: string;
  creationTime?: string;
  /** What the document says, as JSON with Chinese labels. */
  businessJsonData?: string | null;
}

type Saying = Record<string, string | number | null | undefined>;
interface Kind {
  title: string;
  /** The line that says what it is about, and more of them with their labels. */
  about: (say: Saying) => string;
  lines?: (say: Saying) => [label: string, value: string | number | null | undefined][];
  route?: string;
  /** What the page gets to know: a record with the document's id, unless it says otherwise. */
  params?: (id: string) => object;
}

const text = (value: unknown) => String(value ?? '');
/** A missing end leaves its side empty. */
const planTime = (say: Saying) => {
  const [from, to] = [text(say.计划开始时间), text(say.计划结束时间)];
  if (!from && !to) return '';
  return DateUtils.span(from, to) ?? [from, to].map((time) => DateUtils.timeWords(time)).join(' – ');
};
const day = (value: Saying[string]) => value && DateUtils.dayWords(text(value));
const side = (...words: unknown[]) => words.map(text).filter(Boolean).join(' · ');

const kinds: Record<string, Kind> = {
  FollowPlan: {
    title: '跟进计划',
    about: (say) => text(say.计划内容),
    lines: (say) => [['计划时间', planTime(say)]],
    route: 'FollowPlanDetailForApprove',
  },
  LetterOfIntent: {
    title: '意向确认单',
    about: (say) => side(say.商机名称, say.预成交额),
    lines: (say) => [['客户名称', say.客户名称]],
    route: 'CrmIntentConfirmationFormDetailForApprove',
  },
  ReturnHighSeas: {
    title: '退回申请单',
    about: (say) => text(say.客户名称),
    lines: (say) => [['退回原因', say.退回原因]],
  },
  SpecialPlan: {
    title: '特派任务',
    about: (say) => text(say.计划内容),
    lines: (say) => [
      ['起止时间', planTime(say)],
      ['发起日期', day(say.发起日期)],
      ['关联业务', say.关联业务],
      ['客户名称', say.客户名称],
    ],
    route: 'CrmSpecialMissionDetailForApprove',
    params: (id) => ({ id }),
  },
  Expense: {
    title: '费用申请单',
    about: (say) => text(say.费用名称),
    lines: (say) => [
      ['关联发票', say.关联发票],
      ['关联费用', say.关联费用],
    ],
    route: 'CrmMyExpenseDetailForApprove',
  },
  GiftRegistration: {
    title: '伴手礼登记',
    about: (say) => text(say.客户名称),
    lines: (say) => [
      ['收方姓名', say.收方姓名],
      ['送方姓名', say.送方姓名],
      ['送礼日期', day(say.送礼日期)],
    ],
    route: 'CrmGiftRegistrationDetailApprove',
    params: (id) => ({ record: { id } }),
  },
};

function saidBy({ businessJsonData }: AuditRecord): Saying {
  try {
    return (JSON.parse(businessJsonData || '{}') as Saying | null) ?? {};
  } catch (error) {
    console.warn('Parsing error:', error);
    return {};
  }
}

/** A document as its card shows it; one of another kind is called what the server calls it. */
export function cardOf(record: AuditRecord) {
  const kind = Object.hasOwn(kinds, record.code) ? kinds[record.code] : undefined;
  const who = record.applicantName;
  if (!kind) return { title: record.name ?? '', about: '', lines: [], who };
  const say = saidBy(record);
  // Somebody else may have handed it in for them.
  const owner = text(say.发起人员 ?? say.创建人);
  return { title: kind.title, about: kind.about(say), lines: kind.lines?.(say) ?? [], who: owner || who };
}

/** Only known kinds can be decided about several at once, and only those of one kind. */
export const isKnown = ({ code }: AuditRecord) => Object.hasOwn(kinds, code);

/** What opens the document's page; nothing for a kind that has none. */
export function openerOf({ code, businessId }: AuditRecord, isCanBeApproved: boolean) {
  const { route, params = (id: string) => ({ item: { id } }) } =
    (isKnown({ code } as AuditRecord) && kinds[code]) || {};
  if (!route || !hasRoute(route)) return undefined;
  return () => openByName(route, { ...params(businessId), isCanBeApproved });
}
