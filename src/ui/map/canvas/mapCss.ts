// Written out, because `ui/style` would bring React Native into the map's web view.
export const ACCENT = '#6D6DF7';

/** What Leaflet needs to lay out its panes. Its own sheet would be loaded with the app's first page. */
const PANES = `
.leaflet-container { overflow: hidden; isolation: isolate; background: #F4F4F1; outline: none; user-select: none;
  -webkit-user-select: none; -webkit-tap-highlight-color: transparent;
  font: 12px/1.35 -apple-system, "PingFang SC", "Noto Sans CJK SC", "Microsoft YaHei", sans-serif; }
.leaflet-touch-drag { touch-action: none; }
.leaflet-grab { cursor: grab; }
.leaflet-pane, .leaflet-layer, .leaflet-tile-container, .leaflet-tile, .leaflet-marker-icon, .leaflet-pane > svg {
  position: absolute; left: 0; top: 0; pointer-events: none; }
/* Tiles overlap a little, or seams would show between two zoom levels. Blending them costs every frame much more. */
.leaflet-tile { visibility: hidden; width: 256.5px !important; height: 256.5px !important; }
.leaflet-tile-loaded { visibility: inherit; }
.leaflet-tile-pane { z-index: 1; }
.leaflet-overlay-pane { z-index: 2; }
.leaflet-marker-pane { z-index: 3; }
.leaflet-zoom-animated { transform-origin: 0 0; }
.leaflet-zoom-anim .leaflet-zoom-animated, .leaflet-zoom-anim .leaflet-marker-pane > * {
  transition: transform .25s cubic-bezier(0, 0, .25, 1); }
`;

/**
 * Order matters: the looks below match `.marker` in specificity and override it only because they
 * come later. The anchor puts the bottom centre of a marker on its position, and the discs move it
 * to their middle. The spring animates `scale`, not `transform`, or it would displace that anchor.
 * The drop is a 20px square turned by 45°, so its one sharp corner points down and reaches 14.1 -
 * 10, about 4px, below its box; the 4px margin makes up for that. A pill of 28px with 5px of arrow
 * is 33px high, and `::before` widens its tap area to 45px.
 */
const MARKERS = `
.marker { --color: ${ACCENT}; position: absolute; left: 0; top: 0; display: flex; flex-direction: column;
  align-items: center; width: max-content; box-sizing: border-box; padding: 0; border: 0; background: none;
  font: inherit; color: #fff; --anchor: -50%, -100%; transform: translate(var(--anchor)); }
.marker img { object-fit: contain; }
button.marker { pointer-events: auto; cursor: pointer; }
button.look-pill::before { content: ""; position: absolute; top: -8px; right: 0; bottom: -4px; left: 0; }
button.marker:active { opacity: .75; }
.marker.springs { animation: marker-spring .6s cubic-bezier(.3, 1.8, .5, 1); }
@keyframes marker-spring { from { scale: 0; } }

.marker .drop { width: 20px; height: 20px; margin-bottom: 4px; box-sizing: border-box; transform: rotate(45deg);
  border: 6px solid var(--color); border-radius: 50% 50% 0; background: #fff;
  box-shadow: 0 0 0 1.5px #fff, 2px 2px 6px #0004; }

.look-pill .ground { display: flex; align-items: center; height: var(--size, 28px); padding: 0 11px;
  border-radius: 99px; background: var(--color); box-shadow: 0 2px 6px #0003; }
.look-pill .ground > * + * { margin-left: 4px; }
/* A label that fits needs no mask with 'clip', as it does with 'hidden'; old web views know only the latter. */
.look-pill .text { max-width: 280px; overflow: hidden; overflow: clip; text-overflow: ellipsis; white-space: pre; }
.look-pill .arrow { margin-top: -1px; border: 6px solid transparent; border-top-color: var(--color); border-bottom: 0; }

.look-callout .ground { max-width: 153px; margin-bottom: 6px; padding: 6px 10px; box-sizing: border-box;
  border-radius: 8px; background: #fff; box-shadow: 0 2px 10px #0002; }
.look-callout .text { display: block; overflow: hidden; text-overflow: ellipsis; white-space: nowrap;
  font-size: 13px; font-weight: 600; color: #333; }
.look-callout .detail { display: -webkit-box; -webkit-box-orient: vertical; -webkit-line-clamp: 2; overflow: hidden;
  color: #B3B3B3; }

.look-bubble, .look-ring { justify-content: center; width: var(--size); height: var(--size);
  border-radius: 50%; text-align: center; --anchor: -50%, -50%; box-shadow: 0 2px 8px #0003; }
.look-bubble { --size: 60px; border: 1.5px solid #fff; background: var(--color); opacity: .94; }
.look-bubble .text { font-weight: 600; }
.look-ring { --size: 28px; border: 3px solid var(--color); background: #fff; color: #333; font-weight: 600; }
`;

/**
 * The two halves work together. Panes switch pointer events off, and their children inherit that,
 * so a marker that is no button lets touches through to the map; `button.marker` switches them on
 * again for itself. Likewise `font: inherit` takes the 12px of the container, which a marker keeps
 * unless it brings its own font size or a class such as the callout's text sets one. Without it a
 * button would use the browser's own font.
 */
export const MAP_CSS = PANES + MARKERS;
