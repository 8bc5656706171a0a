import { randomUUID } from 'node:crypto';
import type { AttributeValue, Interviewee } from '../../../src/modules/visitor/api';
import { tenants } from '../base/company';
import { may } from '../base/permissions';
import { allow, type Call, main, refuse } from '../base/sandbox';
import { asInterviewee, attributes, channelCodes, closed, config, interviewees } from './records';

const administrates = ({ me }: Call) => allow(may(me, 'VisitorSetting'));

main.get('/api/Visitor/GetSysConfig', '', ({ company }) => config(company));
main.post('/api/Visitor/EditSysConfig', '', (call) => {
  administrates(call);
  const { id: _, ...given } = call.args;
  for (const name of ['startTime', 'endTime'])
    if (name in given && !/^([01]\d|2[0-3]):[0-5]\d$/.test(given[name])) refuse('时间格式错误');
  const kept = config(call.company);
  for (const name of Object.keys(kept)) if (name in given) Object.assign(kept, { [name]: given[name] });
});

main.get('/api/Visitor/GetAttrValueTenantList', 'code', ({ company, args }) =>
  attributes(company).all.filter(({ attrDefCode }) => attrDefCode === args.code),
);
main.post('/api/Visitor/AddAttrValueTenant', 'text attrDefCode', (call) => {
  administrates(call);
  const { company, args } = call;
  const { all } = attributes(company);
  const { text, attrDefCode } = args;
  if (!String(text).trim()) refuse('请填写名称');
  if (all.some((each) => each.attrDefCode === attrDefCode && each.text === text)) refuse(`“${text}”已经有了`);
  const id = company.nextId();
  all.push({ id, text, attrDefCode, code: `${attrDefCode}${id}`, memo: '', sort: all.length });
});
main.post('/api/Visitor/EditAttrValueTenant', 'id text', (call) => {
  administrates(call);
  const { id, text } = call.args;
  if (!String(text).trim()) refuse('请填写名称');
  attributes(call.company).change(id, { text });
});

/** Puts some records of a list into a new order: they take the places that they have among all, and nobody is lost. */
export function inOrder<Row extends { id: string }>(all: Row[], ids: string[]) {
  const moved = ids.flatMap((id) => all.find((row) => row.id === id) ?? []);
  const places = all.flatMap((row, place) => (ids.includes(row.id) ? [place] : []));
  for (const [index, place] of places.entries()) all[place] = moved[index]!;
}

main.post('/api/Visitor/SortAttrValueTenant', 'attrValueTenantEditDtos', (call) => {
  administrates(call);
  const values = call.args.attrValueTenantEditDtos as AttributeValue[];
  inOrder(
    attributes(call.company).all,
    values.map(({ id }) => id),
  );
});
main.post('/api/Visitor/DelteAttrValueTenant', 'id', (call) => {
  administrates(call);
  attributes(call.company).remove(call.args.id);
});

main.get('/api/Visitor/GetOperatorIntervieweeList', 'Page Rows', ({ company, args }) =>
  interviewees(company).page(args, ({ operatorName }) => operatorName.includes(args.filter ?? '')),
);
main.post('/api/Visitor/AddOperatorIntervieweeList', 'operatorIntervieweeEditDtos', (call) => {
  administrates(call);
  const { company, args } = call;
  const { all } = interviewees(company);
  for (const { operatorId } of args.operatorIntervieweeEditDtos as { operatorId: string }[]) {
    const person = company.person(operatorId) ?? refuse('没有这位员工');
    if (!all.some((each) => each.operatorId === operatorId))
      all.push({ id: company.nextId(), ...asInterviewee(company, person) });
  }
});
main.post('/api/Visitor/SortOperatorInterviewee', 'list', (call) => {
  administrates(call);
  const list = call.args.list as Interviewee[];
  inOrder(
    interviewees(call.company).all,
    list.map(({ id }) => id),
  );
});
main.post('/api/Visitor/DeleteOperatorIntervieweeList', 'list', (call) => {
  administrates(call);
  interviewees(call.company).remove(...call.args.list);
});

main.get('/api/Visitor/GetCompanyName', '', () => tenants[0]!.name);

const ofChannel = ({ company, me, args }: Call) => {
  allow(may(me, args.type === 0 ? 'PosterInvitedKanban' : 'OnSiteInvitedKanban'));
  const codes = channelCodes(company);
  return args.type in codes ? codes : refuse('这种邀请没有二维码');
};
/** A channel that takes nobody hands out no code either: it would be printed in vain. */
main.post('/api/Visitor/AddInvitationTemplate', 'type', (call) => {
  const codes = ofChannel(call);
  const { type } = call.args;
  const off = closed(call.company, type);
  return off ? refuse(off) : codes[type];
});
main.post('/api/Visitor/AfreshInvitationTemplate', 'type', (call) => {
  administrates(call);
  ofChannel(call)[call.args.type] = randomUUID();
});
