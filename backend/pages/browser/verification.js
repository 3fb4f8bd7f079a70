/**
 * Posts the form's fields as JSON to the page's own address and reloads on success; otherwise it
 * tells a refusal from a missing answer.
 */
const form = document.querySelector('form');

form.addEventListener('submit', async (event) => {
  event.preventDefault();
  const answer = await fetch(location.pathname, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(Object.fromEntries(new FormData(form))),
  }).catch(() => undefined);
  if (answer?.ok) return location.reload();
  document.querySelector('.problem').textContent = answer ? '证件号码格式不正确' : '提交失败，请重试';
});
