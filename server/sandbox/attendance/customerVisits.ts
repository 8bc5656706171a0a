/*
 * Keeps a list of customer contact records for each company, seeded with three samples, and serves
 * it through a list, a single lookup and one endpoint that both creates and changes. Reads pass
 * through mayRead and then recordOf, which replaces the writer's guid with a name. Writing is
 * narrower than reading: a leader or administrator may see another person's record, but only its
 * writer may change it.
 */
import dayjs from 'dayjs';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { samplePicture } from '../base/pictures';
import { allow, main, refuse } from '../base/sandbox';

/** The contacts with customers that people note down, each with the date of the next one. */
const at = (action: string) => `/api/Attendance/${action}`;

interface Visit {
  id: string;
  writer: string;
  name: string;
  accessWay: string;
  contactWay: string;
  startTime: string;
  endTime: string;
  customerCharacteristics: string;
  customerDemand: string;
  remark: string;
  imgurls: string[];
}

export const visits = collection<Visit>('customerVisit', (company) => {
  // Counts from the day on which the samples are built, so the contacts stay recent. On
  // 2027-03-09, time(-1, '10:00:00') gives "2027-03-08 10:00:00".
  const time = (days: number, clock: string) => `${dayjs().add(days, 'day').format('YYYY-MM-DD')} ${clock}`;
  return [
    {
      id: '1',
      writer: company.guidOf('30211'),
      name: '顾明（恒越机电）',
      accessWay: '行业展会',
      contactWay: '138 6214 0917',
      startTime: time(-1, '10:00:00'),
      endTime: time(6, '14:00:00'),
      customerCharacteristics: '设备科科长，重视交期和现场服务',
      customerDemand: '两台减速箱，希望春节前到货',
      remark: '下次带上样机照片和报价单',
      imgurls: ['会议记录', '设备铭牌', '现场照片'].map(samplePicture),
    },
    {
      id: '2',
      writer: company.guidOf('30211'),
      name: '沙丽（远岸模具）',
      accessWay: '老客户介绍',
      contactWay: '微信 shali-mould',
      startTime: time(-4, '15:30:00'),
      endTime: time(2, '09:30:00'),
      customerCharacteristics: '采购经理，比价比较多',
      customerDemand: '夹具改型，需要先看图纸',
      remark: '技术方案由赵海涛准备',
      imgurls: [],
    },
    {
      id: '3',
      writer: company.guidOf('30212'),
      name: '瑞禾五金商行',
      accessWay: '电话咨询',
      contactWay: '0512-6603 2281',
      startTime: time(-2, '11:00:00'),
      endTime: time(12, '10:00:00'),
      customerCharacteristics: '小批量、品种多',
      customerDemand: '常备件年度供货',
      remark: '先寄样品',
      imgurls: [],
    },
  ];
});

/** Everybody reads their own records, leaders those of their team too. */
function mayRead(company: Company, me: Person, { writer }: Visit) {
  // This is empty once the writer has left the company. Nobody can then read the record as a
  // leader, only the writer or an administrator.
  const person = company.person(writer);
  return writer === me.userGuid || me.role === 'administrator' || (!!person && company.leads(me, person));
}
const recordOf = (company: Company, { writer, ...visit }: Visit) => ({
  ...visit,
  createUserName: company.person(writer)?.realName ?? '已离职员工',
});

// Id is the guid of a writer here, not of a record; without it the records of all writers are
// considered. Records the caller may not read are dropped silently, whereas the single lookup
// below refuses them.
main.get(at('GetCustomerInfoList'), '', ({ company, me, args }) =>
  visits(company)
    .all.filter((visit) => (!args.Id || visit.writer === args.Id) && mayRead(company, me, visit))
    .map((visit) => recordOf(company, visit)),
);
main.get(at('GetCustomerInfo'), 'guid', ({ company, me, args }) => {
  const visit = visits(company).find(args.guid);
  // An unknown guid is answered with null, before the permission check, which needs a record to
  // look at.
  if (!visit) return null;
  allow(mayRead(company, me, visit), '只能查看自己或本部门的拜访记录');
  return recordOf(company, visit);
});

/** Changing a record keeps its pictures and adds the new ones. */
main.post(
  at('CreateOrUpdateCustomerInfo'),
  'Name AccessWay ContactWay StartTime EndTime CustomerCharacteristics customerDemand Remark',
  ({ company, me, args, files }) => {
    // A path that the company has no file for counts as strange too, because the missing type
    // makes the test true. This runs before anything is stored, so one bad picture stops the whole
    // save.
    const strange = files.find(({ path }) => !company.file(path)?.type.startsWith('image/'));
    if (strange) refuse(`图片“${strange.name}”无法识别，请删除后重新选择`);
    // Without an Id this stays falsy, which skips the ownership test and leads to the add branch
    // below.
    const earlier = args.Id && visits(company).get(args.Id);
    allow(!earlier || earlier.writer === me.userGuid, '只能修改自己的拜访记录');
    // The form sends times to the minute, so ":00" brings "2027-03-09 10:00" to the same shape as
    // the samples. The other fields are replaced by what was sent.
    const visit = {
      writer: me.userGuid,
      name: args.Name,
      accessWay: args.AccessWay,
      contactWay: args.ContactWay,
      startTime: `${args.StartTime}:00`,
      endTime: `${args.EndTime}:00`,
      customerCharacteristics: args.CustomerCharacteristics,
      customerDemand: args.customerDemand,
      remark: args.Remark,
      imgurls: [...(earlier?.imgurls ?? []), ...files.map(({ path }) => path)],
    };
    if (earlier) visits(company).change(earlier.id, visit);
    else visits(company).add(visit);
    return true;
  },
);
