import dayjs from 'dayjs';
import { collection } from './collection';
import type { Company } from './company';
import { allow, backEnd, bearer, refuse } from './sandbox';

/** Project management: its answers are wrapped like the main back end's, its token is a bearer's. */
const management = backEnd('project', {
  token: bearer,
});

/** Its pictures are stored apart; whoever has signed in may send one. Behind `/project-pictures/` stands its key. */
backEnd('project-files', { token: bearer }).post('/szhfile/allowAny/UploadFormFile', '', ({ files: [file] }) =>
  file ? { blobFileId: file.path, filePath: file.path, fileName: file.name } : refuse('没有收到图片'),
);

const guids = (company: Company, numbers: string[]) =>
  company.people.filter(({ number }) => numbers.includes(number)).map(({ userGuid }) => userGuid);

interface Project {
  id: string;
  name: string;
  leader: string;
  members: string[];
  /** Per cent. */
  schedule: number;
}
export const projects = collection<Project>('project', (company) =>
  (
    [
      ['减速箱 GB-210 试产', '20107', ['20418', '20419', '20420', '50417'], 64],
      ['3 号线提速 15%', '20107', ['20418', '20419', '20107'], 38],
      ['出口订单包装改进', '20108', ['20418', '20421'], 90],
      ['华阳模具夹具验收', '30101', ['30211', '30212', '20420'], 45],
      ['来料检验数字化', '10001', ['50417', '20421'], 12],
    ] as const
  ).map(([name, leader, members, schedule], index) => ({
    id: String(index + 1),
    name,
    leader: guids(company, [leader])[0] ?? '',
    members: guids(company, [...members]),
    schedule,
  })),
);

/** A special task of one person; `auditStatus` 0 waits for its approval. */
export interface SpecialTask {
  id: string;
  userId: string;
  content: string;
  startTime: string;
  endTime: string;
  auditStatus: number;
}
const specialTasks = collection<SpecialTask>('specialTask', (company) => {
  const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD 00:00:00');
  const [userId = ''] = guids(company, ['20418']);
  return [
    { id: '1', userId, content: '配合设备搬迁，调试 3 号线', startTime: day(-3), endTime: day(1), auditStatus: 1 },
    { id: '2', userId, content: '整理首件样品并送检', startTime: day(0), endTime: day(2), auditStatus: 0 },
  ];
});

management.get('/api/SpecialTaskApplicationMobile/GetApplicationDetailListByUserId', 'id', ({ company, me, args }) => {
  const person = company.person(args.id);
  allow(!person || person === me || company.leads(me, person), '只能查看自己部门员工的任务');
  return specialTasks(company).all.filter(({ userId }) => userId === args.id);
});
