/*
 * Keeps a name, identity number, address and pictures for each person and lets people read and
 * replace their own. The handlers look the record up by the caller's userGuid, and an operator id
 * that is sent along has to match it. Submitting the details and uploading the portrait are
 * separate requests that change different fields of the same record.
 */
import { readFileSync } from 'node:fs';
import type { RealNameRecord } from '../../../src/api/BaseApiService';
import { collection } from '../base/collection';
import type { Company } from '../base/company';
import { allow, main, refuse } from '../base/sandbox';

/** The people's real names with their identity cards, one record for each person. */
type Stored = RealNameRecord & { id: string };

/** A sample card with somebody else's name. */
function cardOf(company: Company, side: 'front' | 'back', name: string) {
  // The path is relative, so the process has to run from the directory that holds `public`.
  const sample = readFileSync(`public/samples/id-card-${side}.svg`, 'utf8');
  const card = new File([sample.replace('林晓梅', name)], `${side}.svg`, { type: 'image/svg+xml' });
  // The stored path names the side but no person, which is enough while one person per company has
  // sample cards.
  return company.putFile(`realName/${side}.svg`, card);
}

/** The workshop leader has been through it, the others haven't. */
export const realNames = collection<Stored>('realName', (company) =>
  company.people.map(({ userGuid, number, realName }) =>
    number === '20107'
      ? {
          id: userGuid,
          realName,
          realID: '320505199003090000',
          address: '苏州市虎丘区科技城样例路 1 号 2 幢 301 室',
          idCardFrontUrl: cardOf(company, 'front', realName),
          idCardBackUrl: cardOf(company, 'back', realName),
          image: '',
        }
      : { id: userGuid, realName: '', realID: '', address: '', idCardFrontUrl: '', idCardBackUrl: '', image: '' },
  ),
);

main.get('/api/Operator/GetRealNameAuth', 'opid', ({ company, me, args }) => {
  allow(args.opid === me.userGuid);
  // The id merely repeats the userGuid for the collection's sake, so it is left out of the answer.
  const { id: _, ...record } = realNames(company).get(me.userGuid);
  return record;
});

main.post('/api/Operator/RealNameAuth', 'OperatorId RealID RealName Address', ({ company, me, args, files }) => {
  allow(args.OperatorId === me.userGuid);
  if (!args.RealID || !args.RealName) return refuse('请填写姓名和身份证号');
  const record = realNames(company).get(me.userGuid);
  // Each `file` is a new picture, or the path of the stored one; the portrait comes first.
  const kept = [args.file ?? []].flat() as string[];
  // A path that is sent back has to be one this record already holds, so a record can't take over
  // a picture from elsewhere.
  if (kept.some((path) => ![record.idCardFrontUrl, record.idCardBackUrl].includes(path))) return refuse('照片不存在');
  const pictures = [...kept, ...files.map(({ path }) => path)];
  const idCardBackUrl = pictures.pop() ?? refuse('请上传身份证照片');
  const idCardFrontUrl = pictures[0] ?? '';
  Object.assign(record, { realName: args.RealName, realID: args.RealID, address: args.Address });
  Object.assign(record, { idCardFrontUrl, idCardBackUrl });
});

main.post('/api/Operator/UpMyPhoto', '', ({ company, me, files: [photo] }) => {
  if (!photo) return refuse('没有收到照片');
  realNames(company).change(me.userGuid, { image: photo.path });
  return photo.path;
});
