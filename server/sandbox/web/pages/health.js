/** Asks the main back end for whoever has opened the page; a failure is said on it. */
window.request = async (action, body) => {
  const answer = await fetch(`/main/api/${action}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'content-type': 'application/json', token: known.userinfo?.token ?? '' },
    body: body && JSON.stringify(body),
  }).catch(() => undefined);
  const said = await answer?.json().catch(() => undefined);
  if (said?.success) return said;
  say(said?.message || said?.error?.message || '没有连接上，请检查网络');
};
