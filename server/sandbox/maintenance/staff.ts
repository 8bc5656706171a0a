/*
 * Lets managers decide who counts as a repairman and how the greeting robot looks. Repairmen are
 * stored as bare ids, and names and photos are looked up among the company's people when the list
 * is read. Every change asks for the right to manage first, while the robot can be read without
 * it.
 */
import type { Company } from '../base/company';
import { main } from '../base/sandbox';
import { mayManage } from './equipment';
import { repairmen } from './repairmen';

main.get('/api/RepairSetting/GetRepairmanPagedList', 'page rows', ({ company, me, args }) => {
  mayManage(me);
  const { rows, total } = repairmen(company).page(args);
  const record = ({ id }: { id: string }) => {
    // Somebody the company no longer knows still gets a row, with an empty name, and can so be
    // removed.
    const person = company.person(id);
    return { id, realName: person?.realName ?? '', imgUrl: person?.image };
  };
  return { rows: rows.map(record), total };
});
/** Those who are repairmen already stay where they are. */
main.post('/api/RepairSetting/AddRepairman', 'args', ({ company, me, args }) => {
  mayManage(me);
  // Ids that belong to nobody in the company are passed over without an error.
  for (const id of args.args as string[])
    if (company.person(id) && !repairmen(company).find(id)) repairmen(company).all.push({ id });
});
main.post('/api/RepairSetting/RemoveRepairman', 'id', ({ company, me, args }) => {
  mayManage(me);
  // Sheets already taken keep this person, and StartRepair and FinishSheet look only at that, so
  // begun work can still be finished.
  repairmen(company).remove(args.id);
});

interface Robot {
  name: string;
  imageUrl?: string;
}

/** It greets whoever reports a fault. */
const robotOf = (company: Company) => company.state('repairRobot', (): Robot => ({ name: '小修' }));
main.get('/api/RepairSetting/GetRobot', '', ({ company }) => robotOf(company));
main.post('/api/RepairSetting/SetRobot', 'name', ({ company, me, args, files }) => {
  mayManage(me);
  // Without a file the last part is undefined, which Object.assign skips, so the earlier picture
  // stays.
  return Object.assign(robotOf(company), { name: args.name }, files[0] && { imageUrl: files[0].path });
});
