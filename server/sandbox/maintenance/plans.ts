/*
 * Keeps the upkeep plans of machines and turns each one that has come due into a sheet in the
 * repairmen's pool. No timer does this: reading the pool or the list of plans first raises
 * whatever is due and then answers. A raised cycle moves on to a later day, a single plan expires,
 * and so neither is raised twice for the same day. Managers edit plans and can wake an expired one
 * with a new day.
 */
import dayjs from 'dayjs';
import { collection } from '../base/collection';
import type { Company } from '../base/company';
import { main, refuse } from '../base/sandbox';
import { equipment, mayManage } from './equipment';
import { machinePicture } from './pictures';
import { addSheet, pool } from './sheets';

interface Plan {
  id: string;
  name: string;
  equipmentId: string;
  isRecur: boolean;
  /** 1 once it has expired. */
  status: number;
  /** A day, or nothing. */
  nextTime: string;
  /**
   * Only cycles have one; saving a plan as a single one clears it.
   */
  intervaltDays?: number;
  memo: string;
  imgUrls: string[];
}

/**
 * Year, month and day have fixed widths, so these texts sort like the days themselves and can be
 * compared with < and >. Negative numbers go back in time.
 */
const inDays = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');

/**
 * The days count from the moment the samples are built. The second plan is due at once, and the
 * fourth is never raised despite its past day, because its status is 1.
 */
const plans = collection<Plan>('upkeepPlan', (company) => {
  const cycle = { isRecur: true, status: 0, imgUrls: [] };
  const once = { isRecur: false, status: 0, imgUrls: [] };
  return [
    {
      ...cycle,
      id: '1',
      name: '注塑机月度润滑',
      equipmentId: 'ZS-0217',
      intervaltDays: 30,
      nextTime: inDays(6),
      memo: '给导柱和曲肘加润滑脂，检查油位，清理滤网。',
      imgUrls: [machinePicture(company, 'moulding'), machinePicture(company, 'alarm')],
    },
    {
      ...cycle,
      id: '2',
      name: '空压机每周点检',
      equipmentId: 'KY-0012',
      intervaltDays: 7,
      nextTime: inDays(0),
      memo: '排空冷凝水，记录排气温度和压力。',
    },
    {
      ...once,
      id: '3',
      name: '更换封箱机刀片',
      equipmentId: 'SS-0311',
      nextTime: inDays(3),
      memo: '刀片在备件柜 B-12。',
    },
    {
      ...once,
      id: '4',
      name: '压装机压力校准',
      equipmentId: 'YZ-0104',
      status: 1,
      nextTime: inDays(-20),
      memo: '用标准件校准压力传感器。',
    },
  ];
});

/** On its day a plan becomes a sheet for the repairmen. A cycle then waits for its next day, anything else has expired. */
function raiseDue(company: Company) {
  // Read once, so all plans in this pass are measured against the same day.
  const today = inDays(0);
  for (const plan of plans(company).all) {
    const machine = equipment(company).find(plan.equipmentId);
    // A plan whose machine is gone is passed over unchanged, so it keeps its day and isn't marked
    // as expired.
    if (plan.status || !plan.nextTime || plan.nextTime > today || !machine) continue;
    addSheet(company, machine, { type: 1, content: plan.memo || plan.name });
    // Counts from today and not from the missed day: a plan of 7 days that was due on the 1st but
    // is raised on the 4th comes next on the 11th, with one sheet for the whole gap. The fallback
    // of 1 keeps a cycle without an interval from being due again on the next call.
    if (plan.isRecur) plan.nextTime = inDays(plan.intervaltDays || 1);
    else plan.status = 1;
  }
}

main.get('/api/Repair/GetTaskSheetPagedList', 'Page Rows type', (call) => {
  // Has to come before the pool is read, or today's upkeep would be missing from this answer.
  raiseDue(call.company);
  return pool(call);
});

main.get('/api/RepairSetting/GetMaintenanceRulePagedList', 'page rows', ({ company, me, args }) => {
  mayManage(me);
  // Raising first means the rows show the next day and the status as they are afterwards.
  raiseDue(company);
  const { rows, total } = plans(company).page(
    args,
    ({ isRecur, status }) =>
      (!args.IsRec || String(isRecur) === args.IsRec) && (!args.Status || status === Number(args.Status)),
  );
  const record = (plan: Plan) => {
    // The plan outlives its machine: its row then gets a substitute name, with no code and no
    // picture.
    const machine = equipment(company).find(plan.equipmentId);
    const { name = '设备已删除', code, imgUrl } = machine ?? {};
    return { ...plan, equipmentName: name, equipmentCode: code, equipmentImg: imgUrl };
  };
  return { rows: rows.map(record), total };
});
/** A remark that doesn't come is emptied, pictures that don't come stay. */
main.post('/api/RepairSetting/EditMaintenanceRule', 'name EquipmentId IsRecur NextTime', (call) => {
  const { company, me, args, files } = call;
  mayManage(me);
  equipment(company).get(args.EquipmentId);
  // An id means a change, its absence a new plan.
  const before = args.id ? plans(company).get(args.id) : undefined;
  const isRecur = args.IsRecur === 'true';
  const intervaltDays = Number(args.IntervaltDays);
  // Written as a negation so that a missing interval, which becomes NaN, is refused too; a plain
  // test for <= 0 would let it through.
  if (isRecur && !(intervaltDays > 0)) refuse('保养周期至少 1 天');
  // The status is carried over, so a new day alone doesn't revive an expired plan;
  // ActiveMaintenanceRule does that. New pictures are added behind the earlier ones.
  const record = {
    name: args.name.trim() || refuse('保养名称不能为空'),
    equipmentId: args.EquipmentId,
    isRecur,
    status: before?.status ?? 0,
    nextTime: args.NextTime,
    intervaltDays: isRecur ? intervaltDays : undefined,
    memo: args.Memo ?? '',
    imgUrls: [...(before?.imgUrls ?? []), ...files.map(({ path }) => path)],
  };
  return before ? plans(company).change(before.id, record) : plans(company).add(record);
});
main.post('/api/RepairSetting/ActiveMaintenanceRule', 'nextTime id', ({ company, me, args }) => {
  mayManage(me);
  // Today is refused as well: the day must be strictly later, compared as text.
  if (args.nextTime <= inDays(0)) refuse('请选择今天以后的日期');
  // Setting the status back to 0 is what lets raiseDue see the plan again.
  plans(company).change(args.id, { nextTime: args.nextTime, status: 0 });
});
