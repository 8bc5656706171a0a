/*
 * Records health checks and derives from them how a person stands at the gate. A scanned code
 * leads through passHolder to a person, and colourOf weighs their return-to-work applications and
 * their latest check; the colour is worked out on each call and not stored.
 * AddOperatorDayConditionConfirm writes checks in the time format on which the sorting and the
 * searches by day rest. GetConfirmConditionSelfList shows the checks made of the caller,
 * GetConfirmConditionList those made by the caller.
 */
import dayjs from 'dayjs';
import type { ConfirmConditionRecord } from '../../../src/modules/health/api';
import { type Application, applications } from '../attendance/applications';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { issuePass, passHolder, printPass } from '../base/passes';
import { may } from '../base/permissions';
import { allow, main, refuse } from '../base/sandbox';

/** The health checks at the gate. */
const at = (action: string) => `/api/OpDayConConfirm/${action}`;

/**
 * Ids run from 1 to 6 by place, and both FEVER and the stored checks refer to them, so a new
 * symptom belongs at the end.
 */
const symptoms = ['发热', '咳嗽', '乏力', '咽痛', '腹泻', '呕吐'].map((value, place) => ({ id: place + 1, value }));

interface HealthCheck {
  id: string;
  operatorId: string;
  /**
   * Who did the check; operatorId is the person who was checked.
   */
  checkedBy: string;
  /** "2027-03-09 07:41:00" */
  createTime: string;
  address: string;
  temperature: string;
  memo: string;
  /** Nobody who is healthy has any. */
  symptoms: number[];
}

export const healthChecks = collection<HealthCheck>('healthCheck', (company) => {
  const sample = (who: string, days: number, minute: number, found: number[] = []): Omit<HealthCheck, 'id'> => ({
    operatorId: company.guidOf(who),
    checkedBy: company.guidOf('20107'),
    createTime: dayjs().subtract(days, 'day').hour(7).minute(minute).second(0).format('YYYY-MM-DD HH:mm:ss'),
    address: '江苏省苏州市工业园区 启衡精密东门',
    temperature: found.includes(1) ? '37.9' : '36.4',
    memo: '',
    symptoms: found,
  });
  return [
    sample('20419', 0, 4),
    sample('10001', 0, 2),
    sample('20418', 1, 41),
    sample('20421', 1, 38, [1, 2]),
    sample('20419', 1, 36),
    sample('20418', 2, 40, [4]),
    sample('10001', 2, 12),
  ].map((check, place) => ({ ...check, id: String(place + 1) }));
});

const [BARRED, WELL, WATCHED, UNWELL] = [0, 1, 2, 3];
const FEVER = 1;
/** For so many days after a check with symptoms somebody is watched. */
const WATCH = 7;

/** How somebody's health stands: who waits for their return to be approved must not pass, nor may a fever of today. */
function colourOf(company: Company, { userGuid }: Person) {
  // Invalid applications are dropped first, so that an earlier one counts again.
  const returns = applications(company).all.filter(
    ({ type, operatorGuid, status }) => type === 'ReturnWork' && operatorGuid === userGuid && status !== 'Invalid',
  );
  const latest = returns.reduce<Application | undefined>(
    (last, each) => (last && last.createTime > each.createTime ? last : each),
    undefined,
  );
  // An undecided or rejected return is looked at before the checks, so it bars even somebody whose
  // last check was fine.
  if (latest?.status === 'Waiting') return { color: BARRED, warning: '返岗申请还没有批准，请先联系主管。' };
  if (latest?.status === 'Nopass') return { color: BARRED, warning: '返岗申请没有通过，请先联系主管。' };
  // filter makes a new array, so sorting it leaves the stored order alone.
  const [check] = healthChecks(company)
    .all.filter(({ operatorId }) => operatorId === userGuid)
    .sort((one, other) => (one.createTime < other.createTime ? 1 : -1));
  // Counts calendar days: a check at 07:41 yesterday is one day old at 07:00 today, though fewer
  // than 24 hours have passed. Having no check, or no symptoms in the latest one, counts as the
  // full WATCH, so a single check without symptoms ends the watching.
  const days = check?.symptoms.length
    ? dayjs().startOf('day').diff(dayjs(check.createTime).startOf('day'), 'day')
    : WATCH;
  // A fever noted today gives UNWELL, WATCHED when it is 1 to 6 days old, and WELL from day 7. A
  // cough alone gives WATCHED from the start. Days below WATCH imply that a check exists, which
  // `check!` relies on.
  const color = days >= WATCH ? WELL : !days && check!.symptoms.includes(FEVER) ? UNWELL : WATCHED;
  return { color, warning: null };
}

const checks = (me: Person) => may(me, 'HealthMonitoringHome');

/** The code that a person shows on their pass. */
main.get('/api/Operator/GetInfoViaQRCode', 'hashid', ({ company, me, args }) => {
  const person = passHolder(company, args.hashid);
  if (!person) return null;
  // Without the permission, checks(me) is false, and spreading false adds neither color nor
  // warning.
  return {
    id: person.userGuid,
    realName: person.realName,
    userNo: person.number,
    departmentName: company.departmentName(person),
    image: person.image ?? null,
    ...(checks(me) && colourOf(company, person)),
  };
});

main.post('/api/Operator/GetOperatorOutputDtoList', 'filter tenantId', ({ company, me, args }) => {
  allow(checks(me));
  const { filter } = args;
  // An empty filter lists everybody; otherwise a part of the name or of the number is enough.
  return company.people
    .filter(({ realName, number }) => !filter || realName.includes(filter) || number.includes(filter))
    .map((person) => ({
      id: person.userGuid,
      code: issuePass(company, person).code,
      realName: person.realName,
      userNo: person.number,
      departmentTitle: company.departmentName(person),
      phoneNumber: person.phoneNumber,
    }));
});

main.get('/api/Operator/GetQRCode2', 'userId isStatic', ({ company, me, args }) => {
  allow(checks(me));
  const person = company.person(args.userId) ?? refuse('没有这个人');
  return {
    code: printPass(company, person),
    realName: person.realName,
    departmentName: company.departmentName(person),
  };
});

main.get('/api/OperatorReturn/GetSymptomRule', '', () => symptoms);

main.post(at('AddOperatorDayConditionConfirm'), 'operatorId conditionDate isSymptom', ({ company, me, args }) => {
  allow(checks(me));
  const { operatorId, conditionDate, isSymptom, symptom, temperature } = args;
  const person = company.person(operatorId) ?? refuse('请先扫描员工码');
  // "1,4" becomes [1, 4]. A part that is no number becomes NaN, matches no id and is refused on
  // the next line.
  const found = symptom ? String(symptom).split(',').map(Number) : [];
  if (found.some((id) => !symptoms.some((each) => each.id === id))) refuse('没有这个症状');
  // isSymptom runs against its name: true goes with an empty list, false with at least one
  // symptom. The comparison with > is made first, and equal sides are refused.
  if (isSymptom === found.length > 0) refuse('请选择健康状况');
  // A temperature is demanded only when there are symptoms, and 30 and 45 themselves are refused.
  if (found.length && !(Number(temperature) > 30 && Number(temperature) < 45)) refuse('请填写正确的体温');
  healthChecks(company).add({
    operatorId: person.userGuid,
    checkedBy: me.userGuid,
    createTime: dayjs(conditionDate).format('YYYY-MM-DD HH:mm:ss'),
    address: args.address ?? '',
    temperature: temperature ?? '',
    memo: args.memo ?? '',
    symptoms: found,
  });
  return null;
});

const asListed = (company: Company, check: HealthCheck): ConfirmConditionRecord => {
  const person = company.person(check.operatorId);
  // When the person checked can no longer be found, the check stays in the list under a substitute
  // name.
  return {
    id: check.id,
    createTime: check.createTime,
    address: check.address,
    confirmOperatorName: company.person(check.checkedBy)?.realName ?? '',
    operatorName: person?.realName ?? '已离职员工',
    phone: person?.phoneNumber,
    symptom: check.symptoms.join(',') || null,
    symptomList: symptoms.filter(({ id }) => check.symptoms.includes(id)),
  };
};

main.post(at('GetConfirmConditionSelfList'), 'page rows', ({ company, me, args }) => {
  const { rows, total } = healthChecks(company).page(args, ({ operatorId }) => operatorId === me.userGuid);
  return { rows: rows.map((check) => asListed(company, check)), total };
});

/**
 * Counts people, not checks: somebody checked twice is one.
 */
const peopleIn = (list: HealthCheck[]) => new Set(list.map(({ operatorId }) => operatorId)).size;

main.post(at('GetConfirmConditionList'), 'conditionDate operatorId', ({ company, me, args }) => {
  allow(may(me, 'HealthMonitoringAuditList') && args.operatorId === me.userGuid, '只能查看自己的检测记录');
  const day = healthChecks(company).all.filter(
    ({ checkedBy, createTime }) => checkedBy === me.userGuid && createTime.startsWith(args.conditionDate),
  );
  // Somebody with one check without symptoms and one with them on the same day counts in both
  // figures.
  return {
    confirmConditionListDtos: day.map((check) => asListed(company, check)),
    totalPeople: peopleIn(day),
    unusualPeople: peopleIn(day.filter((check) => check.symptoms.length)),
  };
});

/** The figures of the last days, which the hosted page shows. */
main.get(at('GetFigures'), '', ({ company, me }) => {
  allow(may(me, 'MonitoringPlatform'));
  // Today comes first, and a day without checks still gets an entry with zeros.
  return Array.from({ length: 7 }, (_, days) => {
    const date = dayjs().subtract(days, 'day').format('YYYY-MM-DD');
    const day = healthChecks(company).all.filter(({ createTime }) => createTime.startsWith(date));
    return { date, people: peopleIn(day), unusual: peopleIn(day.filter((check) => check.symptoms.length)) };
  });
});
