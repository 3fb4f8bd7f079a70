document.addEventListener('click', ({ target }) => {
  const call = target.closest('[data-call]')?.dataset.call;
  if (!call) return;
  // The app shows a page in a web view, or in its browser version in a frame. Around a shared link that a friend has opened
  // there is none.
  if (!window.ReactNativeWebView && window.parent === window) {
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
