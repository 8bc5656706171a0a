/** A page that isn't the company's, and asks for everything. It must get nothing. */
window.appInfo = {};
addEventListener('message', ({ data }) => {
  document.querySelector('[role=status]').textContent = JSON.stringify(data);
});
const commands = [
  'injectedJavaScript',
  'scanCode',
  'getCurrentPosition',
  'goto',
  'go_home',
  'edit_ok',
  'add_ok',
  'back',
];
for (const command of commands) {
  parent.postMessage(command, '*');
  parent.postMessage(JSON.stringify({ command, payload: { url: location.href } }), '*');
}
