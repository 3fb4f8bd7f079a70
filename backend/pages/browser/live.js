// Takes the newest messages from a fresh copy of the page. A copy without them says that the broadcast is over.
setInterval(async () => {
  const text = await fetch(location.href).then(
    (response) => response.text(),
    () => '',
  );
  if (!text) return;
  const audience = new DOMParser().parseFromString(text, 'text/html').querySelector('.audience');
  if (audience) document.querySelector('.audience').replaceWith(audience);
  else location.reload();
}, 2000);
