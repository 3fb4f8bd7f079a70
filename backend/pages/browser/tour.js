// Draws a round view pixel by pixel, so that it also turns where a browser has no WebGL.

const { PI, atan2, cos, hypot, max, min, round, sin } = Math;
/** How far up or down one can look, in radians. */
const STEEPEST = 0.8;
/**
 * Steps in pixels of a drag: pulling the picture 40 to the right makes the view look left.
 */
const KEY_STEPS = { ArrowLeft: [40, 0], ArrowRight: [-40, 0], ArrowUp: [0, 40], ArrowDown: [0, -40] };

const stage = document.querySelector('canvas');
const screen = stage.getContext('2d');
const hint = document.querySelector('.hint');
const stops = [...document.querySelectorAll('.stops button')];

/** `yaw` is in turns, `pitch` in radians; `zoom` is the focal length in heights of the window. */
const FIRST_VIEW = { yaw: 0.47, pitch: -0.1, zoom: 0.48 };
const view = { ...FIRST_VIEW };
/**
 * The latest event of each pressed pointer, by its id; the next move is measured against it.
 */
const fingers = new Map();
let room;
/**
 * Undefined means out of date. `draw` casts them again after a change of pitch, zoom, window or
 * room.
 */
let rays;
/**
 * The last sideways step in pixels, which carries on after the finger lifts.
 */
let glide = 0;
let isDrawingSoon = false;

for (const stop of stops) stop.addEventListener('click', () => enter(stop));
enter(stops[0]);

stage.addEventListener('pointerdown', (event) => {
  stage.setPointerCapture(event.pointerId);
  fingers.set(event.pointerId, event);
  glide = 0;
});
stage.addEventListener('pointermove', (event) => {
  const before = fingers.get(event.pointerId);
  if (!before) return;
  fingers.set(event.pointerId, event);
  const other = [...fingers.values()].find((finger) => finger !== event);
  // With two fingers, a distance growing from 100 to 120 zooms by 1.2. The 1 avoids dividing by
  // zero.
  if (other) return zoomBy(distance(event, other) / (distance(before, other) || 1));
  glide = event.clientX - before.clientX;
  turn(glide, event.clientY - before.clientY);
});
stage.addEventListener('lostpointercapture', ({ pointerId, timeStamp }) => {
  // A finger that lay still for more than 80 ms before lifting leaves no glide. This must be read
  // before the entry is deleted.
  const hasRested = timeStamp - fingers.get(pointerId).timeStamp > 80;
  if (hasRested) glide = 0;
  fingers.delete(pointerId);
  drawSoon();
});
stage.addEventListener('wheel', ({ deltaY }) => zoomBy(1 - Math.sign(deltaY) * 0.08), { passive: true });
stage.addEventListener('keydown', ({ key }) => KEY_STEPS[key] && turn(...KEY_STEPS[key]));
// A factor of 1 keeps the zoom but drops the rays, whose number depends on the window.
window.addEventListener('resize', () => zoomBy(1));

async function enter(stop) {
  for (const other of stops) other.setAttribute('aria-pressed', other === stop);
  const picture = Object.assign(new Image(), { src: stop.dataset.view });
  const hasLoaded = await picture.decode().then(
    () => true,
    () => false,
  );
  // Another stop may have been chosen while this picture loaded; the late one is then ignored.
  if (stop.getAttribute('aria-pressed') !== 'true') return;
  hint.textContent = hasLoaded ? '拖动画面，环顾四周' : '全景加载失败，请再点一次';
  if (!hasLoaded) return;
  const { width, height } = picture;
  const sheet = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d');
  sheet.drawImage(picture, 0, 0);
  // One 32-bit number holds a whole pixel, so `draw` copies it in a single step.
  room = { width, height, pixels: new Uint32Array(sheet.getImageData(0, 0, width, height).data.buffer) };
  Object.assign(view, FIRST_VIEW);
  rays = undefined;
  drawSoon();
}

function turn(right, down) {
  const focal = view.zoom * innerHeight;
  // At a focal length of 400, a drag of 100 to the right turns back by about 0.04. Adding 1 keeps
  // a small step below 0 from turning negative.
  view.yaw = (view.yaw - right / focal / (2 * PI) + 1) % 1;
  view.pitch = max(min(view.pitch + down / focal, STEEPEST), -STEEPEST);
  if (down) rays = undefined;
  if (room) hint.textContent = '';
  drawSoon();
}

function zoomBy(factor) {
  view.zoom = max(min(view.zoom * factor, 1.1), 0.38);
  rays = undefined;
  drawSoon();
}

function drawSoon() {
  // Several events before the next frame share one drawing.
  if (isDrawingSoon) return;
  isDrawingSoon = true;
  requestAnimationFrame(() => {
    isDrawingSoon = false;
    if (room && innerWidth && innerHeight) draw();
    // Glides only with all fingers lifted. `turn` asks for the next frame, and a step of 10 fades
    // below 0.3 after 43 frames.
    if (fingers.size > 0 || Math.abs(glide) < 0.3) return;
    glide *= 0.92;
    turn(glide, 0);
  });
}

function draw() {
  rays ??= castRays();
  const { frame, rows, columns } = rays;
  const { width, pixels } = room;
  const target = new Uint32Array(frame.data.buffer);
  // Columns reach half a width to either side, so one extra width keeps the sum positive and the
  // remainder wraps it around the seam. With a width of 1000 and a yaw of 0.47, column -500 reads
  // 970.
  const shift = (view.yaw + 1) * width;
  for (let i = 0; i < target.length; i++) target[i] = pixels[rows[i] * width + (((columns[i] + shift) | 0) % width)];
  screen.putImageData(frame, 0, 0);
}

/** Where each pixel looks in the round view. Turning sideways only shifts that, so it is kept until the pitch changes. */
function castRays() {
  // More pixels than the round view has for that angle would only cost time.
  const scale = min(1, 650 / (view.zoom * innerHeight));
  const [width, height] = [round(innerWidth * scale), round(innerHeight * scale)];
  Object.assign(stage, { width, height });
  const focal = view.zoom * height;
  const rows = new Uint16Array(width * height);
  const columns = new Float32Array(width * height);
  for (let y = 0; y < height; y++) {
    // Tilts the ray by the pitch: `up` and `ahead` are its parts after the turn.
    const up = (height / 2 - y) * cos(view.pitch) + focal * sin(view.pitch);
    const ahead = focal * cos(view.pitch) - (height / 2 - y) * sin(view.pitch);
    for (let x = 0; x < width; x++) {
      const right = x - width / 2;
      const latitude = atan2(up, Math.sqrt(right * right + ahead * ahead));
      // Straight up gives row 0, the horizon the middle and straight down the last row; the
      // integer array drops the fraction.
      rows[y * width + x] = (0.5 - latitude / PI) * (room.height - 1);
      columns[y * width + x] = (atan2(right, ahead) / (2 * PI)) * room.width;
    }
  }
  return { frame: screen.createImageData(width, height), rows, columns };
}

function distance(one, other) {
  return hypot(one.clientX - other.clientX, one.clientY - other.clientY);
}
