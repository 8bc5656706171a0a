/*
 * Keeps the machines of each company, sorted into types, with the typical faults of each type.
 * Three collections start from the one `samples` table and are tied together by the type's id.
 * Anyone signed in may read the lists; every route that changes something is wrapped in `managed`,
 * which lets only administrators through. A type can't go while machines use it, and it takes its
 * faults along.
 */
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, type Call, main, refuse } from '../base/sandbox';
import { type Machine, machinePicture } from './pictures';

interface EquipmentType {
  id: string;
  name: string;
  memo?: string;
  imgUrl?: string;
}
interface Equipment {
  id: string;
  name: string;
  code: string;
  typeId: string;
  imgUrl?: string;
}
interface Fault {
  id: string;
  typeId: string;
  name: string;
  content: string;
}

/**
 * One entry feeds all three collections. Machines are pairs of name and code, faults pairs of name
 * and description.
 */
type Sample = [name: string, picture: Machine, memo: string, machines: [string, string][], faults: [string, string][]];
const samples: Sample[] = [
  [
    '注塑机',
    'moulding',
    '注塑车间',
    [
      ['1号注塑机', 'ZS-0216'],
      ['2号注塑机', 'ZS-0217'],
      ['3号注塑机', 'ZS-0218'],
      ['立式注塑机', 'ZS-0301'],
    ],
    [
      ['料筒温度异常', '温度超过设定值，或一直升不上去'],
      ['射嘴漏料', '射嘴与模具之间有料溢出'],
      ['合模不到位', '锁模压力不足，或安全门报警'],
      ['液压漏油', '机身下方或油管接头有油'],
    ],
  ],
  [
    '压装机',
    'press',
    '装配三车间',
    [
      ['法兰盘压装机', 'YZ-0104'],
      ['齿轮组压装机', 'YZ-0108'],
    ],
    [
      ['压力不稳', '同一批零件压入深度不一致'],
      ['光栅误报警', '没有遮挡，光栅仍然报警停机'],
      ['夹具松动', '零件放不稳，或定位偏移'],
    ],
  ],
  [
    '空压机',
    'compressor',
    '动力站',
    [
      ['1号螺杆空压机', 'KY-0011'],
      ['2号螺杆空压机', 'KY-0012'],
    ],
    [
      ['排气温度高', '排气温度超过 105 ℃'],
      ['供气压力低', '管网压力低于 0.6 MPa'],
    ],
  ],
  [
    '输送线',
    'conveyor',
    '',
    [
      ['装配三线输送带', 'SS-0302'],
      ['包装线封箱机', 'SS-0311'],
    ],
    [],
  ],
];

/**
 * The id comes from the position in `samples`, T1 for the first entry. Machines and faults below
 * work out the same id by themselves, so the three formulas have to agree.
 */
const equipmentTypes = collection<EquipmentType>('equipmentType', (company) =>
  samples.map(([name, picture, memo], place) => ({
    id: `T${place + 1}`,
    name,
    memo,
    imgUrl: machinePicture(company, picture),
  })),
);
/**
 * A sample machine uses its code as its id as well, such as ZS-0216. An edit may change the code
 * but not the id, so look machines up by the field that is meant.
 */
export const equipment = collection<Equipment>('equipment', (company) =>
  samples.flatMap(([, picture, , machines], place) =>
    machines.map(([name, code]) => ({
      id: code,
      name,
      code,
      typeId: `T${place + 1}`,
      imgUrl: machinePicture(company, picture),
    })),
  ),
);
/**
 * The id joins the type's number and the fault's index: the second fault of the first type is 11,
 * the first of the second type 20.
 */
const faults = collection<Fault>('equipmentFault', () =>
  samples.flatMap(([, , , , list], place) =>
    list.map(([name, content], index) => ({ id: `${place + 1}${index}`, typeId: `T${place + 1}`, name, content })),
  ),
);

export const faultsOf = (company: Company, typeId: string) =>
  faults(company).all.filter((fault) => fault.typeId === typeId);

/** The machine that carries a code. */
export const machineOf = (company: Company, code: string) =>
  equipment(company).all.find((machine) => machine.code === code) ?? refuse(`没有编号为“${code}”的设备`);

/** Who changes what the machines are called, and who repairs them. */
export const mayManage = (me: Person) => allow(me.role === 'administrator');

/**
 * Checks the role before the handler runs, so a refused call has changed nothing.
 */
const managed = (handler: (call: Call) => unknown) => (call: Call) => {
  mayManage(call.me);
  return handler(call);
};
/** A picture that doesn't come with an edit stays as it is. */
const newPicture = ({ files }: Call) => (files[0] ? { imgUrl: files[0].path } : {});
/**
 * Returns the trimmed name, so that spaces at the ends don't get past the comparison of names; a
 * name of spaces alone is refused.
 */
const named = (name: string) => name.trim() || refuse('名称不能为空');

/** Without a page number it answers all of them. */
main.get('/api/RepairSetting/GetEquipmentTypePagedList', '', ({ company, args }) =>
  equipmentTypes(company).page(args.page ? args : { rows: 1000 }),
);
main.post(
  '/api/RepairSetting/CreateOrUpdateEquipmentType',
  'name',
  managed((call) => {
    const { company, args } = call;
    const record = { name: named(args.name), memo: args.memo ?? '', ...newPicture(call) };
    // Leaving out the record's own id lets a type keep its name in an edit. A new type has no id,
    // so any equal name refuses it.
    if (equipmentTypes(company).all.some(({ id, name }) => name === record.name && id !== args.id))
      refuse(`已经有名为“${record.name}”的类别`);
    return args.id ? equipmentTypes(company).change(args.id, record) : equipmentTypes(company).add(record);
  }),
);
main.post(
  '/api/RepairSetting/DeleteEquipmentType',
  'id',
  managed(({ company, args }) => {
    // Machines are counted first, because removing their type would leave them with a `typeId`
    // that leads nowhere.
    const count = equipment(company).all.filter(({ typeId }) => typeId === args.id).length;
    if (count) refuse(`这个类别下还有 ${count} 台设备，不能删除`);
    equipmentTypes(company).remove(args.id);
    // The faults belong to the type alone and go with it.
    faults(company).remove(...faultsOf(company, args.id).map(({ id }) => id));
  }),
);

main.get('/api/RepairSetting/GetEquipmentPagedList', 'page rows', ({ company, args }) => {
  // Both sides are in lower case, so "zs-02" finds ZS-0216, ZS-0217 and ZS-0218. Without a filter
  // the text is empty and every machine matches.
  const wanted = String(args.Filter ?? '').toLowerCase();
  return equipment(company).page(
    args,
    ({ typeId, name, code }) =>
      (!args.typeId || typeId === args.typeId) && `${name} ${code}`.toLowerCase().includes(wanted),
  );
});
main.post(
  '/api/RepairSetting/CreateOrUpdateEquipment',
  'name code typeId',
  managed((call) => {
    const { company, args } = call;
    const code = args.code.trim() || refuse('设备码不能为空');
    // A code has to lead to one machine, since `machineOf` takes the first match. The machine
    // being edited doesn't count as its own rival.
    const other = equipment(company).all.find((machine) => machine.code === code && machine.id !== args.id);
    if (other) refuse(`设备码“${code}”已经用于“${other.name}”`);
    // The result isn't used; the lookup is there to check the type before a machine is tied to it.
    equipmentTypes(company).get(args.typeId);
    const record = { name: named(args.name), code, typeId: args.typeId, ...newPicture(call) };
    return args.id ? equipment(company).change(args.id, record) : equipment(company).add(record);
  }),
);
main.post(
  '/api/RepairSetting/DeleteEquipment',
  'id',
  managed(({ company, args }) => equipment(company).remove(args.id)),
);

main.get('/api/RepairSetting/GetErrorList', 'TypeId', ({ company, args }) => faultsOf(company, args.TypeId));
main.post(
  '/api/RepairSetting/CreateOrUpdateErrorInfo',
  'name content typeId',
  managed(({ company, args: { id, name, content, typeId } }) => {
    // Looked up only as a check, as for a machine, before the fault is stored under this type.
    equipmentTypes(company).get(typeId);
    const record = { name: named(name), content, typeId };
    // An id means an edit of that fault, no id a new one.
    return id ? faults(company).change(id, record) : faults(company).add(record);
  }),
);
main.post(
  '/api/RepairSetting/DeleteErrorInfo',
  'id',
  managed(({ company, args }) => faults(company).remove(args.id)),
);
