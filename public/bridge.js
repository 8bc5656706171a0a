/**
 * For the company's web applications that are shown inside the office application. It goes first into the page:
 *
 *     <script src="https://office.example.com/bridge.js"></script>
 *
 * The page then asks with `officeApp.postMessage('{"command":"back"}')`, hears texts by its "message" event, and finds
 * what it may know about the application and its user in `window.appInfo.detail`, if it has made a `window.appInfo`.
 * In a window of its own there is no `officeApp`.
 */
(() => {
  if (parent === window) return;
  const { origin } = new URL(document.currentScript.src);
  const postMessage = (text) => parent.postMessage(text, origin);
  window.officeApp = { postMessage };
  addEventListener('message', (event) => {
    if (event.source !== parent || event.origin !== origin || !event.data?.appInfo) return;
    event.stopImmediatePropagation();
    if (window.appInfo) window.appInfo.detail = event.data.appInfo;
  });
  postMessage('{"running":true}');
})();
