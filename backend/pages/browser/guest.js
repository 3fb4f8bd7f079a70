// Offers everything once the guest has logged in and comes back.
setInterval(async () => {
  const text = await fetch(location.href).then(
    (response) => response.text(),
    () => '',
  );
  if (text && !text.includes('guest.js')) location.reload();
}, 2000);
