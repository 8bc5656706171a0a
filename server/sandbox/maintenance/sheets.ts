/*
 * Carries a sheet from the report of a fault to its confirmation. A scan opens a sheet or finds
 * the open one, the first message brings it into the pool and alerts the repairmen, and one of
 * them takes, starts and finishes it. The reporter then confirms or sends it back to wait again.
 * Upkeep sheets enter through addSheet and skip the talk. The handlers share one collection and
 * mostly change its sheets in place, and each checks who is calling and where the sheet stands
 * before it moves on.
 */
import dayjs from 'dayjs';
import { tell } from '../attendance/applicationNews';
import { type Collection, collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, type Call, main, refuse } from '../base/sandbox';
import { faultsOf, machineOf } from './equipment';
import { isRepairman, repairmen } from './repairmen';
import { type Sheet, sampleSheets } from './sampleSheets';

/** Where a sheet stands. */
const WAITING = 0;
/**
 * These numbers also stand bare in the sample sheets and come from callers as a Status filter, so
 * they can't be renumbered here alone.
 */
const ACCEPTED = 1;
const RUNNING = 2;
const FINISHED = 3;

const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss');

export const sheets = collection<Sheet>('repairSheet', sampleSheets);

/** A fault that somebody reports (0), or an upkeep that is due (1). */
export function addSheet(company: Company, machine: ReturnType<typeof machineOf>, rest: Partial<Sheet>) {
  // Copied from the machine at this moment, so the sheet has its own name and picture from then
  // on.
  const { code, name, imgUrl } = machine;
  // `rest` comes last so that it wins over the defaults, as with type 1 and the content of an
  // upkeep. Nobody is told here; for a repair that waits until the first message.
  return sheets(company).add({
    type: 0,
    status: WAITING,
    createTime: now(),
    isEvaluate: false,
    content: '',
    sessions: [],
    ...{ code, name, imageUrl: imgUrl },
    ...rest,
  });
}

/**
 * Leaves out the talk, the people and the report, and hands the machine's name out as
 * equitmentName, spelled like that in the answer.
 */
const row = ({ name, sessions: _, reporterId: __, repairmanId: ___, report: ____, ...sheet }: Sheet) => ({
  ...sheet,
  equitmentName: name,
});
const pageOf = (list: Collection<Sheet>, args: Call['args'], passes: (sheet: Sheet) => unknown) => {
  // The routes spell the field either way. If both are missing this is NaN, which equals no type,
  // and the page is empty.
  const kind = Number(args.type ?? args.Type);
  const { rows, total } = list.page(
    args,
    (sheet) => sheet.type === kind && (!args.Status || sheet.status === Number(args.Status)) && passes(sheet),
  );
  return { rows: rows.map(row), total };
};

/** A sheet has come into the pool. */
const callRepairmen = (company: Company, { name, content }: Sheet, what = '新的报修') => {
  // Goes to all repairmen, since nobody has the sheet yet.
  for (const { id } of repairmen(company).all) tell(company, id, `${what}：${name}`, content);
};

const mayRepair = (company: Company, me: Person) => allow(isRepairman(company, me) || me.role === 'administrator');

/** What waits for a repairman. A report in which nobody has said anything yet was a scan by mistake. */
export const pool = ({ company, me, args }: Call) => {
  mayRepair(company, me);
  // An upkeep passes by its type 1 alone, a repair only with at least one message. The status
  // isn't looked at here, so taken and finished sheets come too unless the caller sends a Status.
  return pageOf(sheets(company), args, ({ type, sessions }) => type || sessions.length);
};
main.get('/api/Repair/GetRepairSheetPagedList', 'Page Rows type', pool);
// Needs no check of the role, because the filter lets through only the caller's own sheets.
main.get('/api/Repair/GetMyTaskSheetPagedList', 'page rows Type', ({ company, me, args }) =>
  pageOf(sheets(company), args, ({ repairmanId }) => repairmanId === me.userGuid),
);
main.get('/api/Repair/GetMyReportSheetPagedList', 'page rows Type', ({ company, me, args }) =>
  pageOf(sheets(company), args, ({ reporterId }) => reporterId === me.userGuid),
);

/** Somebody who scans the same machine again goes on with their report. */
main.get('/api/Repair/ReportError', 'code', ({ company, me, args }) => {
  const machine = machineOf(company, args.code);
  // Only the caller's own unfinished sheet counts. A second person scanning the same machine gets
  // a separate one, and so does the same person once the earlier repair is finished.
  const open = sheets(company).all.find(
    ({ code, reporterId, status }) => code === machine.code && reporterId === me.userGuid && status !== FINISHED,
  );
  const { id, code, name, status, createTime } = open ?? addSheet(company, machine, { reporterId: me.userGuid });
  const errorList = faultsOf(company, machine.typeId).map(({ typeId: _, ...fault }) => fault);
  return { id, code, equipmentName: name, status, createTime, errorList };
});

/**
 * For the reporter only. An upkeep has no reporter, so it can't be talked about, cancelled or
 * confirmed through here.
 */
const reported = ({ company, me }: Call, id: string) => {
  const sheet = sheets(company).get(id);
  allow(sheet.reporterId === me.userGuid);
  return sheet;
};
/**
 * Hands the sheet back, so it can be wrapped round `reported`.
 */
const stillOpen = (sheet: Sheet) => (sheet.status === FINISHED ? refuse('本次维修已结束') : sheet);
const say = (company: Company, sheet: Sheet, session: Sheet['sessions'][number]) => {
  sheet.sessions.push(session);
  // Counted after the push, so 1 means that this was the first message and the news goes out once.
  // Callers must set the sheet's content before they call, since the news carries it.
  if (sheet.sessions.length === 1) callRepairmen(company, sheet);
  return session;
};

main.get('/api/Repair/ShowDetail', 'id', ({ company, me, args }) => {
  const sheet = sheets(company).get(args.id);
  // Reporters may always read their own sheet; anybody else needs the right to repair.
  if (sheet.reporterId !== me.userGuid) mayRepair(company, me);
  return { ...row(sheet), sessionList: sheet.sessions };
});
main.post('/api/Repair/AddErrorSession', 'SheetId Type', (call) => {
  const { args, files } = call;
  const sheet = stillOpen(reported(call, args.SheetId));
  const type = Number(args.Type);
  // False for other types, and spreading false adds nothing, so only a place gets coordinates.
  const place = type === 3 && { longitude: Number(args.Longitude), latitude: Number(args.Latitude) };
  // A voice or picture needs its file, a text or place needs its content.
  if (type === 1 || type === 2 ? !files[0] : !args.Content) refuse('内容不能为空');
  // The first text names the fault; later ones are only added to the talk.
  if (!type && !sheet.content) sheet.content = args.Content;
  return say(call.company, sheet, { type, content: args.Content, filePath: files[0]?.path, ...place });
});
main.post('/api/Repair/ChooseError', 'sheetId content', (call) => {
  const sheet = stillOpen(reported(call, call.args.sheetId));
  const { typeId } = machineOf(call.company, sheet.code);
  const fault = faultsOf(call.company, typeId).find(({ name }) => name === call.args.content);
  // A chosen fault replaces what the sheet was called before, while the talk gets the fault's
  // longer text. A name that isn't in the machine's list is used for both.
  sheet.content = call.args.content;
  return say(call.company, sheet, { type: 0, content: fault?.content ?? call.args.content });
});
main.post('/api/Repair/CancelReport', 'id', (call) => {
  // Name, content and repairman are read before the removal, as the news below still needs them.
  const { id, name, content, repairmanId } = stillOpen(reported(call, call.args.id));
  sheets(call.company).remove(id);
  if (repairmanId) tell(call.company, repairmanId, `报修已撤销，不用再修：${name}`, content);
});

main.post('/api/Repair/AcceptSheet', 'sheetId longitude latitude', ({ company, me, args }) => {
  mayRepair(company, me);
  const sheet = sheets(company).get(args.sheetId);
  // Keeps a sheet with one repairman: whoever comes second finds it ACCEPTED and is refused.
  if (sheet.status !== WAITING) refuse('这张单已经有人接了');
  sheets(company).change(sheet.id, { status: ACCEPTED, repairmanId: me.userGuid });
});
/**
 * The sheet must belong to the caller and stand at exactly this status. The caller supplies the
 * words for a wrong status.
 */
const taken = ({ company, me }: Call, id: string, status: number, otherwise: string) => {
  const sheet = sheets(company).get(id);
  allow(sheet.repairmanId === me.userGuid);
  return sheet.status === status ? sheet : refuse(otherwise);
};
main.post('/api/Repair/CancelAcception', 'sheetId longitude latitude', (call) => {
  const sheet = taken(call, call.args.sheetId, ACCEPTED, '维修已经开始，不能转给别人');
  // Without a repairman and waiting again, it can be taken by anybody who may repair.
  Object.assign(sheet, { status: WAITING, repairmanId: undefined });
});
/** Begins what the caller has taken for this machine; what runs already is answered again. */
main.post('/api/Repair/StartRepair', 'code longitude latitude', ({ company, me, args }) => {
  const machine = machineOf(company, args.code);
  const mine = sheets(company).all.filter(
    ({ code, repairmanId }) => code === machine.code && repairmanId === me.userGuid,
  );
  // A running repair goes first, so scanning again doesn't begin a second one. Otherwise it is the
  // last accepted sheet in the list; finished ones don't count.
  const sheet =
    mine.find(({ status }) => status === RUNNING) ??
    mine.findLast(({ status }) => status === ACCEPTED) ??
    refuse(`您还没有接“${machine.name}”的单，请先接单`);
  // Only the step from accepted to running sets the time, so a repeated scan keeps the first
  // start.
  if (sheet.status === ACCEPTED) Object.assign(sheet, { status: RUNNING, startTime: now() });
  // Both times come from the same clock, so the difference is the running time whatever the
  // caller's own clock says.
  return { id: sheet.id, code: sheet.code, status: sheet.status, startTime: sheet.startTime, currentTime: now() };
});
main.post('/api/Repair/FinishSheet', 'SheetId Longitude Latitude Comment', (call) => {
  const { args, files } = call;
  const sheet = taken(call, args.SheetId, RUNNING, '这次维修不在进行中');
  Object.assign(sheet, { status: FINISHED, report: { comment: args.Comment, image: files[0]?.path } });
  // An upkeep has no reporter, so nobody is asked to confirm it.
  if (sheet.reporterId) tell(call.company, sheet.reporterId, `${sheet.name}已经修好，请确认验收`, args.Comment);
});
/** What still has a problem waits for a repairman again. */
main.post('/api/Repair/EvaluateSheet', 'hasProblem id', (call) => {
  const sheet = reported(call, call.args.id);
  // One answer per finished repair: it must be finished and not yet confirmed.
  if (sheet.status !== FINISHED || sheet.isEvaluate) refuse('这次维修已经确认过');
  if (!call.args.hasProblem) {
    sheet.isEvaluate = true;
    return;
  }
  // Starts a new round with a fresh createTime and no start. The talk and the former report stay
  // until the next FinishSheet replaces the report.
  Object.assign(sheet, { status: WAITING, repairmanId: undefined, startTime: undefined, createTime: now() });
  // Called directly because the sheet already has its messages, so `say` wouldn't send the news
  // again.
  callRepairmen(call.company, sheet, '需要进一步维修');
});
