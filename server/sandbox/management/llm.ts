import dayjs from 'dayjs';
import { backEnd, refuse } from '../base/sandbox';
import { readAppointment, readScheduleForm } from './readAppointment';

/** The language model. The played one understands nothing but appointments, by rules. */
const llm = backEnd('llm', { wrap: (answer) => answer, refusal: (message) => ({ error: { message } }) });

interface Message {
  role: string;
  content: string;
}

llm.open.post('/chat/completions', 'model messages response_format', ({ args }) => {
  const said = (role: string) =>
    (args.messages as Message[]).find((each) => each.role === role)?.content ?? refuse(`no ${role} message`, 400);
  const wanted = said('system');
  // What stands in a form is told in one line of JSON.
  const [, form] = /^表单现在的内容：(.+)$/m.exec(wanted) ?? [];
  const read = form
    ? readScheduleForm(said('user'), dayjs(), JSON.parse(form))
    : readAppointment(said('user'), dayjs());
  // Fields that nobody has asked for stay away, as with a real model.
  const fields = Object.entries(read).filter(([name]) => wanted.includes(name));
  const content = JSON.stringify(Object.fromEntries(fields));
  return { choices: [{ index: 0, finish_reason: 'stop', message: { role: 'assistant', content } }] };
});
