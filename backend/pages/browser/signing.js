/**
 * Lets the customer draw a signature on the canvas and posts it as a data URL to the page's own
 * address. `hasInk` follows the strokes and guards against sending an empty pad.
 */
const pad = document.querySelector('canvas');
const problem = document.querySelector('.problem');
const signButton = document.getElementById('sign');
const pen = Object.assign(pad.getContext('2d'), { lineWidth: 6, lineCap: 'round', lineJoin: 'round' });
let hasInk = false;

/**
 * Scales from shown to canvas pixels: on a canvas 600 wide shown at 300, an offset of 10 becomes
 * 20. Both axes use the width's ratio.
 */
const spotOf = ({ offsetX, offsetY }) => [offsetX, offsetY].map((offset) => (offset * pad.width) / pad.clientWidth);

pad.addEventListener('pointerdown', (event) => {
  pad.setPointerCapture(event.pointerId);
  pen.beginPath();
  pen.moveTo(...spotOf(event));
});

pad.addEventListener('pointermove', (event) => {
  // Without a press there is no capture, so a hovering mouse draws nothing.
  if (!pad.hasPointerCapture(event.pointerId)) return;
  pen.lineTo(...spotOf(event));
  pen.stroke();
  hasInk = true;
  problem.textContent = '';
});

document.getElementById('clear').addEventListener('click', () => {
  pen.clearRect(0, 0, pad.width, pad.height);
  hasInk = false;
});

signButton.addEventListener('click', async () => {
  if (!hasInk) {
    problem.textContent = '请先签名';
    return;
  }
  // Stays disabled until the request has failed, so a second click cannot send the signature
  // twice.
  signButton.disabled = true;
  const answer = await fetch(location.pathname, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ signature: pad.toDataURL() }),
  }).catch(() => undefined);
  // Signed or refused, the page says how the paper stands: it may have been withdrawn meanwhile.
  if (answer && answer.status < 500) return location.reload();
  problem.textContent = '签署失败，请重试';
  signButton.disabled = false;
});
