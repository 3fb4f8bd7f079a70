// Shows the page anew once the customer has done elsewhere what it waits for, such as her login.
setInterval(async () => {
  const text = await fetch(location.href).then(
    (response) => response.text(),
    () => '',
  );
  if (text && !text.includes('waiting.js')) location.reload();
}, 2000);
