/**
 * Sends the friend's nickname to the operation named on the form, then swaps the form for the
 * hidden thanks with the amount received.
 */
const form = document.querySelector('form');
const thanks = document.querySelector('section[hidden]');

form.addEventListener('submit', async (event) => {
  event.preventDefault();
  // `data-estate-guid` arrives as `estateGuid` and goes into the body; only `operation` forms the
  // path.
  const { operation, ...fields } = form.dataset;
  const reply = await fetch(`/api${operation}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ ...fields, name: form.nickname.value }),
  })
    .then((response) => response.json())
    .catch(() => ({ message: '网络不给力，请重试' }));

  // A failed request has no `code`, so its message lands here too.
  if (reply.code !== 0) {
    form.querySelector('.problem').textContent = reply.message;
    return;
  }
  thanks.querySelector('em').textContent = `${reply.data}元`;
  form.hidden = true;
  thanks.hidden = false;
});
