document.addEventListener('click', ({ target }) => {
  const call = target.closest('[data-call]')?.dataset.call;
  if (!call) return;
  const [command, ...values] = JSON.parse(call);
  window.CorvelExt[command](...values);
});
