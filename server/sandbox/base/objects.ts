import { picture } from './pictures';
import { backEnd, refuse } from './sandbox';

/** The object store of signatures and photos. The phones hold no key to it, the server signs for them. */
const objects = backEnd('objects', { wrap: () => '', refusalStatus: 403 });

const place = ({ folder, name }: Record<string, string>) => `objects/${folder}/${name}`;
objects.open.put('/:folder/:name', '', ({ company, args, files: [file] }) => {
  if (!file) return refuse('没有收到文件', 400);
  if (company.file(place(args))) return refuse('已有同名文件', 412);
  company.putFile(place(args), company.file(file.path)!);
  return new Response(null, { headers: { etag: `"${company.nextId()}"` } });
});
objects.open.get('/:folder/:name', '', ({ company, args }) => picture(company, place(args)));
