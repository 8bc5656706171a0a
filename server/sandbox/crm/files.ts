/*
 * Gives the CRM its file groups, seeded with two samples on customer c1, and wires the routes that
 * open a group, upload, drop and list. A group goes by the id of the record it hangs on, so other
 * modules read and fill it through filesOf and keepFiles with that id.
 */
import dayjs from 'dayjs';
import { fileGroups } from '../base/fileGroups';
import { at, crm } from './backEnd';
import { allowReading } from './rights';
import { worksPicture } from './works';

const groups = fileGroups('crmFile', (company) => {
  const notes = new File(['报价有效期 30 天，交期 45 天。\n'], 'quotation.txt', { type: 'text/plain;charset=utf-8' });
  const common = {
    group: 'c1',
    creatorId: company.guidOf('30211'),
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

export const { files, filesOf, keepFiles } = groups;

crm.get(at('file/controlId'), '', groups.newGroup);
crm.post(at('file/uploadFileInfos'), 'FKId Status FileSource GroupName', groups.upload);
crm.post(at('file/delayFileInfo'), 'id tmpId', ({ company, me, args }) =>
  groups.drop(company, me, args.id, args.tmpId),
);
crm.get(at('file/fileInfos'), 'id', ({ company, me, args }) => {
  // The group's id is also the record's id, so the right to read the record decides who sees its
  // files.
  allowReading(company, me, args.id);
  return filesOf(company, args.id);
});
