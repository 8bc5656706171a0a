/** What these pages have in common: their buttons ask the application around them, and their form is sent. */
const words = document.body.dataset.talk === 'words';
const ask = (command, payload) => window.officeApp?.postMessage(words ? command : JSON.stringify({ command, payload }));
const say = (text) => {
  document.querySelector('[role=status]').textContent = text;
};

/** What the application tells of itself and of the user, when it comes. */
let known = {};
window.appInfo = {
  get detail() {
    return known;
  },
  set detail(record) {
    known = record;
    const name = record.userinfo?.userName;
    document.querySelector('small').textContent = `${name ? `${name}，` : ''}${record.name} ${record.version}`;
    dispatchEvent(new Event('known'));
  },
};
if (document.body.dataset.talk !== 'told') ask('injectedJavaScript');

document.addEventListener('click', ({ target }) => {
  const { command, url, title } = target.closest('[data-command]')?.dataset ?? {};
  if (command) ask(command, url && { url: new URL(url, location.href).href, title });
});

const form = document.querySelector('form');
form?.addEventListener('submit', async (event) => {
  event.preventDefault();
  event.submitter.disabled = true;
  const token = new URLSearchParams(location.search).get('token') ?? known.userinfo?.token ?? '';
  const answer = await fetch(`forms/${form.id}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', token },
    body: JSON.stringify(Object.fromEntries(new FormData(form))),
  }).catch(() => undefined);
  event.submitter.disabled = false;
  const sent = await answer?.json().catch(() => undefined);
  if (!answer?.ok) return say(sent?.message ?? '没有提交成功，请检查网络');
  form.reset();
  say(`已提交，一共 ${sent.length} 份`);
  if (form.dataset.after) ask(known.guid ? 'edit_ok' : 'add_ok');
});

// From here on the page does what is pressed on it.
document.body.hidden = false;
