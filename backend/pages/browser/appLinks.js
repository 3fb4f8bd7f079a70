// The app shows a page in a web view, in its browser version in a frame. Whoever has opened a shared link has no app around it.
const isInApp = window.ReactNativeWebView || window.parent !== window;

document.addEventListener('click', ({ target }) => {
  const call = target.closest('[data-call]')?.dataset.call;
  if (!call) return;
  if (!isInApp) {
    say('请在App中打开');
    return;
  }
  const [command, ...values] = JSON.parse(call);
  window.CorvelExt[command](...values);
});

function say(text) {
  document.querySelector('.hint[role="alert"]')?.remove();
  const hint = Object.assign(document.createElement('p'), { className: 'hint', role: 'alert', textContent: text });
  document.body.append(hint);
  setTimeout(() => hint.remove(), 2000);
}
