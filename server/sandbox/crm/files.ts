import dayjs from 'dayjs';
import type { StoredFile } from '../../../src/modules/crm/records';
import { collection } from '../collection';
import type { Company } from '../company';
import { refuse } from '../sandbox';
import { at, crm } from './backEnd';
import { worksPicture } from './works';

/** A stored file, filed under a temporary group until the record that names the group is saved. */
interface GroupedFile extends StoredFile {
  group: string;
}
export const files = collection<GroupedFile>('crmFile', (company) => {
  const notes = new File(['报价有效期 30 天，交期 45 天。\n'], 'quotation.txt', { type: 'text/plain;charset=utf-8' });
  const common = {
    group: 'c1',
    creatorName: '陈志远',
    creationTime: dayjs().subtract(6, 'day').format('YYYY-MM-DD HH:mm'),
  };
  return [
    {
      ...common,
      id: 'f1',
      filePath: `files/${company.putFile('crm/quotation.txt', notes)}`,
      fileName: '报价说明.txt',
      suffix: '.txt',
      categoryName: '报价',
      byteLength: notes.size,
    },
    {
      ...common,
      id: 'f2',
      filePath: worksPicture(company, 3),
      fileName: '厂区照片.SVG',
      suffix: '.SVG',
      categoryName: '照片',
      byteLength: 1480,
    },
  ];
});

/** A new temporary group, known to whoever asked for it. */
crm.get(at('file/controlId'), '', ({ company }) => `group-${company.nextId()}`);

crm.post(at('file/uploadFileInfos'), 'FKId Status FileSource GroupName', ({ company, me, args, files: uploaded }) =>
  uploaded
    .map(({ path, name }) => {
      const { group, ...file } = files(company).add({
        group: args.FKId,
        filePath: `files/${path}`,
        fileName: name,
        suffix: /\.[^.]+$/.exec(name)?.[0] ?? '',
        categoryName: '附件',
        byteLength: company.file(path)?.size,
        creatorName: me.realName,
        creationTime: dayjs().format('YYYY-MM-DD HH:mm'),
      });
      return file;
    })
    .reverse(),
);

crm.post(at('file/delayFileInfo'), 'id tmpId', ({ company, args }) => {
  if (files(company).get(args.id).group !== args.tmpId) refuse('文件不在这个分组里');
  files(company).remove(args.id);
});

export const filesOf = (company: Company, ...groups: string[]): StoredFile[] =>
  files(company)
    .all.filter(({ group }) => groups.includes(group))
    .map(({ group, ...file }) => file)
    .reverse();

crm.get(at('file/fileInfos'), 'id', ({ company, args }) => filesOf(company, args.id));

/** The saved record takes over the files of the group that it names. */
export function keepFiles(company: Company, recordId: string, filesRoot?: { oldFkId?: string }) {
  for (const file of files(company).all)
    if (filesRoot?.oldFkId && file.group === filesRoot.oldFkId) file.group = recordId;
}
