import type { Company, Person } from './company';
import { erpToken } from './erpIdentity';
import { fileGroups } from './fileGroups';
import { backEnd } from './sandbox';

/** The ERP service, which after-sales and expenses share: bare answers, and the token of the shared identity. */
export const erp = backEnd('erp', {
  token: erpToken,
  wrap: (data) => data ?? null,
  refusal: (message) => ({ error: { message } }),
  refusalStatus: 403,
});

const groups = fileGroups('erpFile');
export const { files: erpFiles, filesOf, keepFiles } = groups;

const at = (path: string) => `/api/Files/fileInfo/${path}`;
erp.get(at('controlId'), '', groups.newGroup);
erp.post(at('uploadFileInfos'), 'FKId Status FileSource GroupName', groups.upload);
/** Who may read the files of a record beside those who sent them: each feature says it of its own records. */
export const fileReaders: ((company: Company, me: Person, recordId: string) => boolean)[] = [];
erp.get(at('fileInfos'), 'fkId FileSource GroupName', ({ company, me, args }) => {
  const isReader = fileReaders.some((mayRead) => mayRead(company, me, args.fkId));
  return filesOf(company, args.fkId).filter(
    ({ groupName, creatorId }) => groupName === args.GroupName && (isReader || creatorId === me.userGuid),
  );
});
erp.delete(at('delayFileInfo'), 'Id TmpId', ({ company, me, args }) => groups.drop(company, me, args.Id, args.TmpId));
