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
export const { filesOf, keepFiles } = groups;

const at = (path: string) => `/api/Files/fileInfo/${path}`;
erp.get(at('controlId'), '', groups.newGroup);
erp.post(at('uploadFileInfos'), 'FKId Status FileSource GroupName', groups.upload);
// Records bring their files along; this tells somebody only of their own.
erp.get(at('fileInfos'), 'fkId FileSource GroupName', ({ company, me, args }) =>
  filesOf(company, args.fkId).filter(
    ({ groupName, creatorId }) => groupName === args.GroupName && creatorId === me.userGuid,
  ),
);
erp.delete(at('delayFileInfo'), 'Id TmpId', ({ company, me, args }) => groups.drop(company, me, args.Id, args.TmpId));
