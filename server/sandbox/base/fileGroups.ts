import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { collection } from './collection';
import type { Company, Person } from './company';
import { allow, type Call } from './sandbox';

interface GroupFile {
  id: string;
  /** A temporary group until a record names it, the record from then on. */
  group: string;
  groupName?: string;
  filePath: string;
  fileName: string;
  /** With its dot. */
  suffix: string;
  categoryName?: string;
  byteLength?: number;
  creatorId?: string;
  creatorName?: string;
  creationTime?: string;
  /** The temporary group with whose record it goes. */
  droppedWith?: string;
}

/** The files that a back end keeps in groups: uploaded into a temporary one, which the saved record names. */
export function fileGroups(name: string, seed: (company: Company) => GroupFile[] = () => []) {
  const files = collection<GroupFile>(name, seed);
  return {
    files,
    /** A new temporary group, known to nobody but whoever asked for it. */
    newGroup: () => `group-${randomUUID()}`,
    upload({ company, me, args, files: uploaded }: Call) {
      allow(String(args.FKId).startsWith('group-'), '文件只能上传到临时分组');
      return uploaded
        .map(({ path, name: fileName }) => {
          const { group, ...file } = files(company).add({
            group: args.FKId,
            groupName: args.GroupName,
            filePath: `files/${path}`,
            fileName,
            suffix: /\.[^.]+$/.exec(fileName)?.[0] ?? '',
            categoryName: '附件',
            byteLength: company.file(path)?.size,
            creatorId: me.userGuid,
            creatorName: me.realName,
            creationTime: dayjs().format('YYYY-MM-DD HH:mm'),
          });
          return file;
        })
        .reverse();
    },
    /** Takes a file out of its group; a record's own goes as soon as the record is saved with the temporary group. */
    drop(company: Company, me: Person, id: string, group: string) {
      const file = files(company).get(id);
      const creator = company.person(file.creatorId ?? '');
      allow(creator === me || (creator && company.leads(me, creator)), '只能删除自己上传的文件');
      if (file.group === group) files(company).remove(id);
      else file.droppedWith = group;
    },
    filesOf: (company: Company, ...groups: string[]) =>
      files(company)
        .all.filter(({ group }) => groups.includes(group))
        .map(({ group, droppedWith, ...file }) => file)
        .reverse(),
    /** The saved record takes over the files of the group that it names. */
    keepFiles(company: Company, recordId: string, filesRoot?: { oldFkId?: string }) {
      const group = filesRoot?.oldFkId;
      if (!group?.startsWith('group-')) return;
      const { all, remove } = files(company);
      remove(...all.filter(({ droppedWith }) => droppedWith === group).map(({ id }) => id));
      for (const file of all) if (file.group === group) file.group = recordId;
    },
  };
}
