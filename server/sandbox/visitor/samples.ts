/*
 * Builds the sample invitations and visits. Days are counted from today when a function runs, so
 * the records keep their place in the past or the future on whatever day that is. Each record
 * begins as a short Sample, mostly a shared party with its own day and memo; fields turns it into
 * the stored form, and invite or visit adds ids, members and the rest.
 */
import dayjs from 'dayjs';
import type { Visitor } from '../../../src/modules/visitor/api';
import type { Company } from '../base/company';
import { samplePicture } from '../base/pictures';
import { newCode } from './newCode';
import type { Invitation, Visit } from './records';

const at = (days: number, clock: string) => `${dayjs().add(days, 'day').format('YYYY-MM-DD')} ${clock}`;

type Line = [name: string, post: string, phone: string, isKnown?: boolean];
/**
 * The first line becomes the main visitor, since it alone gets sort 0. Known people get both a
 * card number and a photo, the two things that isKnown in records asks for.
 */
const party = (...lines: Line[]): Visitor[] =>
  lines.map(([userName, role, phoneNumber, isKnown], index) => ({
    userName,
    role,
    phoneNumber,
    idCard: isKnown ? `3205051985${String(phoneNumber).slice(-4)}0010` : '',
    idCardImg: isKnown ? samplePicture(userName) : '',
    sort: index ? 1 : 0,
  }));

const gu: Line = ['顾明远', '采购总监', '13915628034', true];
const song: Line = ['宋雅琴', '质量经理', '13771802256', true];
const fang: Line = ['方浩', '工程师', '18651239917'];
const qian: Line = ['钱学文', '审核老师', '13862110457', true];
const ding: Line = ['丁立军', '维修技师', '15962337081', true];
const tao: Line = ['陶然', '应届生', '17312905566'];

interface Sample {
  /** Days from today. */
  day: number;
  /**
   * Left out, from and to mean 09:30 and 16:00. Invitations for today set 23:30 as their end, or
   * they would count as expired from the afternoon on.
   */
  from?: string;
  to?: string;
  company: string;
  members: Visitor[];
  /** The number of its kind of visitors, and of its reception level. */
  kind: number;
  level: number;
  /** Whom they come to see. */
  see: string;
  memo: string;
  car?: string;
}
/**
 * Has to give the same form as the codes built in records: code('00002', 3) is 00002003. Those
 * lists begin at 1, so number 0 gives a code that nameOf finds no text for, as for a choice not
 * yet made.
 */
const code = (list: string, number: number) => `${list}${String(number).padStart(3, '0')}`;
const fields = (company: Company, sample: Sample) => ({
  company: sample.company,
  startTime: at(sample.day, sample.from ?? '09:30'),
  endTime: at(sample.day, sample.to ?? '16:00'),
  visitorsTypeCode: code('00002', sample.kind),
  receptionLevel: code('00001', sample.level),
  intervieweeId: company.guidOf(sample.see),
  memo: sample.memo,
  cars: sample.car ? [{ carLicense: sample.car }] : [],
});

/**
 * These are spread into several samples, so invitations share their members arrays. Replacing a
 * list is fine; changing a member in place would show in the others too.
 */
const hengyue = { company: '恒越机电有限公司', members: party(gu, song, fang), kind: 1, level: 2, car: '苏E7K2M9' };
const auditor = { company: '华信认证中心', members: party(qian), kind: 3, level: 3 };
const repair = { company: '苏州力帆设备维修', members: party(ding), kind: 5, level: 1, car: '苏EF08213' };

export function sampleInvitations(company: Company): Invitation[] {
  let last = 0;
  // Created the day before the visit, or yesterday for one still to come: day -6 gives -7, and day
  // 2 gives min(2, 0) - 1 = -1. So no creation time lies in the future.
  const invite = (type: 0 | 1 | 2, state: number, sample: Sample, host = '20418'): Invitation => ({
    ...fields(company, sample),
    id: String(++last),
    code: newCode(),
    type,
    state,
    hostId: type === 1 ? company.guidOf(host) : undefined,
    createTime: at(Math.min(sample.day, 0) - 1, '15:20:00'),
    members: sample.members,
  });
  const interview = { company: '苏州大学', members: party(tao), kind: 4, level: 1, see: '40310' };
  return [
    invite(1, 1, { ...hengyue, day: 2, see: '30211', memo: '第二季度供货谈判，参观装配三车间' }),
    invite(1, 2, { ...auditor, day: 0, to: '23:30', see: '10001', memo: '年度质量体系审核' }),
    invite(1, 3, { ...repair, day: 3, see: '20420', memo: '2 号注塑机加热圈更换' }),
    invite(1, 2, { ...repair, day: -6, see: '20420', memo: '空压机季度保养' }),
    invite(1, 1, { ...auditor, day: 4, see: '50417', memo: '复审首件检验记录' }, '20107'),
    invite(0, 0, {
      ...hengyue,
      members: party(fang),
      day: 5,
      kind: 0,
      level: 0,
      see: '',
      memo: '想了解法兰盘的打样周期',
    }),
    invite(0, 1, { ...interview, day: 1, memo: '行政专员面试' }),
    invite(0, 2, { ...hengyue, members: party(gu), day: 6, see: '30101', memo: '展会后的技术交流' }),
    invite(0, 0, { ...interview, day: -9, kind: 0, level: 0, see: '', memo: '参观工厂' }),
    invite(2, 1, { ...repair, day: 0, to: '23:30', see: '20420', memo: '叉车电瓶检修' }),
    invite(2, 2, { ...repair, day: -3, see: '20420', memo: '车间空调清洗' }),
  ];
}

export function sampleVisits(company: Company): Visit[] {
  let last = 0;
  // more is spread last, so a sample can override passed and isRead. Members are copied and
  // numbered within their visit, 3-1 being the first of visit 3.
  const visit = (sample: Sample, createTime: string, more: Partial<Visit> = {}): Visit => {
    const id = String(++last);
    return {
      ...fields(company, sample),
      id,
      receptionId: `R${id}`,
      createTime,
      members: sample.members.map((member, index) => ({
        ...member,
        id: `${id}-${index + 1}`,
        visitorRecordGuid: id,
        memberId: String(index + 1),
        tenantId: 1,
      })),
      passed: true,
      isRead: true,
      ...more,
    };
  };
  // Counts back from this minute, so today's visits have already come at whatever hour it is.
  // Created 50 minutes ago and begun 42 ago means a wait of eight minutes.
  const minutes = (count: number) => dayjs().subtract(count, 'minute').format('YYYY-MM-DD HH:mm:ss');
  // Sets both stamps and the receipt together, as FinishReceive does; with finished set, the visit
  // also enters its host's business list.
  const received = (day: number, words: string) => ({
    begun: at(day, '09:50:00'),
    finished: at(day, '11:40:00'),
    receipt: { context: words, files: [{ filePath: samplePicture('会议纪要') }] },
  });
  const customers = { ...hengyue, members: party(gu, song), see: '10001' };
  return [
    visit({ ...customers, day: 0, memo: '人才共建协议' }, minutes(50), { begun: minutes(42), isRead: false }),
    visit({ ...hengyue, day: 0, see: '30211', memo: '送样品' }, minutes(95), { passed: false, isRead: false }),
    visit({ ...auditor, day: -1, see: '10001', memo: '人事档案抽查' }, at(-1, '09:41:26'), {
      ...received(-1, '抽查了 20 份档案，缺两份体检报告，本周补齐。'),
      isRead: false,
    }),
    visit({ ...customers, day: -5, level: 4, memo: '签订年度供货协议' }, at(-5, '09:36:10'), {
      ...received(-5, '协议已签，顾总参观了装配三车间。'),
      business: {
        progressContext: '年度供货协议已签，首批 2,000 件四月交货。',
        claimingExpenses: 386.5,
        files: [{ filePath: samplePicture('供货协议') }, { filePath: samplePicture('餐费发票') }],
      },
    }),
    visit({ ...repair, day: -3, see: '20420', memo: '车间空调清洗' }, at(-3, '08:12:40'), { isSelfService: true }),
    visit({ ...repair, day: -12, see: '20420', memo: '消防设施检查' }, at(-12, '13:05:02'), { isSelfService: true }),
    visit(
      { ...customers, members: party(gu), day: -40, memo: '第一次来访' },
      at(-40, '10:02:33'),
      received(-40, '互相介绍了产品。'),
    ),
  ];
}
