import type { Company } from '../base/company';
import { backEnd, bearer, refuse } from '../base/sandbox';

/** Project management: its answers are wrapped like the main back end's, its token is a bearer's. */
export const management = backEnd('project', { token: bearer });

/** Its pictures are stored apart; whoever has signed in may send one. Behind `/project-pictures/` stands its key. */
backEnd('project-files', { token: bearer }).post('/szhfile/allowAny/UploadFormFile', '', ({ files: [file] }) =>
  file ? { blobFileId: file.path, filePath: file.path, fileName: file.name } : refuse('没有收到图片'),
);

/** How this back end hands out one page of a list. */
export const itemsOf = <Row>({ rows, total }: { rows: Row[]; total: number }) => ({ items: rows, totalCount: total });

/** Whether what somebody typed to search occurs in one of the texts. */
export const contains = (filter: unknown, ...texts: string[]) =>
  !filter || texts.some((text) => text.toLowerCase().includes(String(filter).trim().toLowerCase()));

/** A day, as this back end writes every time. */
export const midnight = (day: string) => `${day} 00:00:00`;

export const nameIn = (company: Company, userGuid: string) => company.person(userGuid)?.realName ?? '已离职员工';
