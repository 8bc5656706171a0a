/*
 * Supplies the shape of a repair or upkeep sheet and a first set of them, so that the sandbox has
 * something at every stage from waiting to confirmed. Times are counted back from the moment of
 * building, and pictures and voices are made on the way through the company's file store. Shared
 * parts for the machine and for a finished repair are spread into the entries, and the ids follow
 * from their places in the list.
 */
import dayjs from 'dayjs';
import type { Company } from '../base/company';
import { machinePicture, sampleVoice } from './pictures';

/**
 * One message in the talk about a fault. The type decides which fields are filled: a voice or
 * picture has a filePath, a place has coordinates.
 */
interface Session {
  /** 0 text, 1 voice, 2 picture, 3 place. */
  type: number;
  /**
   * For a voice the samples put its seconds here, as text; for a place, two descriptions joined by
   * &.
   */
  content?: string;
  filePath?: string;
  longitude?: number;
  latitude?: number;
}

export interface Sheet {
  id: string;
  /** 0 a repair, 1 an upkeep. */
  type: number;
  /**
   * The machine's code, by which a scan finds its sheets. It isn't unique here: one machine can
   * have several sheets over time.
   */
  code: string;
  /** The machine's. */
  name: string;
  imageUrl?: string;
  /** 0 waits, 1 taken, 2 runs, 3 finished. */
  status: number;
  createTime: string;
  /**
   * Set when the repair begins, and cleared when the reporter sends the sheet back.
   */
  startTime?: string;
  /**
   * The fault in short, as lists and news show it; the talk itself is in sessions.
   */
  content: string;
  /**
   * True once the reporter has confirmed the repair; after that it can't be sent back.
   */
  isEvaluate: boolean;
  /**
   * A repair with none stays out of the pool.
   */
  sessions: Session[];
  /** An upkeep has none. */
  reporterId?: string;
  /**
   * Missing while the sheet waits for somebody to take it.
   */
  repairmanId?: string;
  /** What the repairman wrote in the end. */
  report?: { comment: string; image?: string };
}

export function sampleSheets(company: Company): Sheet[] {
  const before = (minutes: number) => dayjs().subtract(minutes, 'minute').format('YYYY-MM-DD HH:mm:ss');
  const text = (content: string): Session => ({ type: 0, content });
  // guidOf is passed on bare, so it runs without the company as its `this` and also receives the
  // index and the array. It must depend on none of these.
  const [reporter, colleague, repairman] = ['20418', '20419', '20107'].map(company.guidOf);
  const moulding = { type: 0, imageUrl: machinePicture(company, 'moulding') };
  const press = { type: 0, imageUrl: machinePicture(company, 'press') };
  const conveyor = { type: 0, imageUrl: machinePicture(company, 'conveyor') };
  const compressor = { type: 1, imageUrl: machinePicture(company, 'compressor') };
  // The finished samples share this one report object, so a report should be replaced as a whole,
  // as FinishSheet does, and not edited in place.
  const done = { status: 3, report: { comment: '已修好，试机正常' } };
  // Order matters: id and isEvaluate are filled in from the place at the end. The confirmed one is
  // place 4, the gear press with id 5, which is the last repair before the two upkeeps. An entry
  // put in before it would move the confirmation to another sheet.
  const list: Omit<Sheet, 'id' | 'isEvaluate'>[] = [
    {
      ...moulding,
      code: 'ZS-0218',
      name: '3号注塑机',
      status: 0,
      createTime: before(12),
      content: '射嘴漏料',
      reporterId: colleague,
      sessions: [
        text('射嘴与模具之间有料溢出'),
        text('【故障】：射嘴漏料'),
        { type: 1, content: '4', filePath: sampleVoice(company, 4) },
        {
          type: 3,
          content: '苏州二厂 注塑车间&望星区启衡路 8 号',
          latitude: 31.2989,
          longitude: 120.5853,
        },
      ],
    },
    {
      ...press,
      code: 'YZ-0104',
      name: '法兰盘压装机',
      status: 1,
      createTime: before(95),
      content: '压力不稳',
      reporterId: reporter,
      repairmanId: repairman,
      sessions: [text('压出来的深度忽深忽浅，已经停了这个工位。')],
    },
    {
      ...moulding,
      code: 'ZS-0216',
      name: '1号注塑机',
      status: 2,
      createTime: before(190),
      startTime: before(38),
      content: '料筒温度异常',
      reporterId: reporter,
      repairmanId: repairman,
      sessions: [
        text('料筒温度一直往上跑，已经按了急停。'),
        { type: 2, filePath: machinePicture(company, 'alarm') },
        { type: 1, content: '12', filePath: sampleVoice(company, 12) },
        text('机器已经停了，旁边没有人。'),
      ],
    },
    {
      ...conveyor,
      ...done,
      code: 'SS-0302',
      name: '装配三线输送带',
      createTime: before(1500),
      content: '皮带跑偏，边上磨出了毛边',
      reporterId: reporter,
      repairmanId: repairman,
      sessions: [text('皮带跑偏，边上磨出了毛边')],
    },
    {
      ...press,
      ...done,
      code: 'YZ-0108',
      name: '齿轮组压装机',
      createTime: before(9000),
      content: '夹具松动',
      reporterId: reporter,
      repairmanId: repairman,
      sessions: [text('夹具松了，零件放不稳。')],
    },
    {
      ...compressor,
      code: 'KY-0011',
      name: '1号螺杆空压机',
      status: 1,
      createTime: before(300),
      content: '清洁冷却器翅片，检查油位和皮带。',
      repairmanId: repairman,
      sessions: [],
    },
    {
      ...compressor,
      ...done,
      code: 'KY-0012',
      name: '2号螺杆空压机',
      createTime: before(12000),
      content: '更换油气分离器滤芯。',
      repairmanId: repairman,
      sessions: [],
    },
  ];
  // The last one has been confirmed by its reporter.
  return list.map((sheet, place) => ({ ...sheet, id: `${place + 1}`, isEvaluate: place === 4 }));
}
