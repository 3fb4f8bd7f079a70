/*
 * Draws a furnished floor plan from counts of rooms and an area. `arrange` turns the counts into
 * rectangles in two rows with a hallway between them and a balcony below. Each rectangle then gets
 * its floor, furniture, walls and openings in a group that can be mirrored as a whole. Words and
 * measures are laid over that group at flipped positions, so that they stay readable.
 */
import type { Layout } from '../addresses';
import { box, circle, GREY, INK, line, moved, outline, type Picture, scene, shape, WHITE, words } from './svg';

type Use = 'bed' | 'living' | 'dining' | 'kitchen' | 'bath' | 'balcony' | 'hall';

/** A room's width is its share of its row. */
type Slot = [use: Use, name: string, share: number];

/**
 * `x` and `y` are the upper left corner in the scene's units, before any mirroring.
 */
interface Room {
  use: Use;
  name: string;
  x: number;
  y: number;
  width: number;
  height: number;
  /** Rooms lie north or south of the hallway, with their window on the outer side. */
  north: boolean;
}

const WIDTH = 440;
const HEIGHT = 330;
const WALL = '#454552';
/**
 * A string of SVG attributes, which the kitchen's worktop below puts straight into its tag.
 */
const FURNITURE = outline('#B9AE9F', 0.7);
/**
 * Living room, dining room and hallway share a colour: no wall is drawn between them, so they read
 * as one open space.
 */
const FLOORS: Record<Use, string> = {
  bed: '#F1DFC4',
  living: '#F8F1E6',
  dining: '#F8F1E6',
  hall: '#F8F1E6',
  kitchen: '#E6EAE4',
  bath: '#DDE9F1',
  balcony: '#E8EEE2',
};
/**
 * The first four are heights on the page from top to bottom, the fifth is the balcony's depth.
 * North rooms are 86 deep, the hallway 30 and south rooms 110.
 */
const [TOP, HALL_TOP, HALL_BOTTOM, BOTTOM, BALCONY] = [36, 122, 152, 262, 28];
/** Walls and the building's shared space take the rest of the registered area. */
const USABLE = 0.82;

export const floorPlan = (layout: Layout, mirrored: boolean): Picture =>
  scene(WIDTH, HEIGHT, () => {
    // Three rooms and one bath give 130 + 126 + 14 = 270. The limit of 340 leaves 50 free at each
    // side, enough for the compass at the right.
    const width = Math.min(340, 130 + layout.rooms * 42 + layout.baths * 14);
    const left = (WIDTH - width) / 2;
    const rooms = arrange(layout, left, width);
    const drawnArea = rooms.reduce((sum, room) => sum + room.width * room.height, 0);
    // Square metres for one square unit of the drawing. Hallway and balcony count in `drawnArea`,
    // so the sizes in the captions add up to 82 for a registered area of 100, apart from rounding.
    const squareMetres = (layout.area * USABLE) / drawnArea;
    // Gives the place on the page of a point inside the mirrored group, for what is drawn outside
    // it.
    const flip = (x: number) => (mirrored ? WIDTH - x : x);
    // The order matters: openings come last because they paint over pieces of the walls, and walls
    // cover the edges of the floors.
    const plan = [
      ...rooms.map((room) => box(room.x, room.y, room.width, room.height, FLOORS[room.use])),
      ...rooms.map(furniture),
      ...rooms.map(walls),
      box(left, TOP, width, BOTTOM - TOP, 'none', 0, outline(WALL, 5)),
      ...rooms.map(openings),
    ];
    return [
      box(0, 0, WIDTH, HEIGHT, WHITE),
      moved(mirrored ? `translate(${WIDTH}) scale(-1 1)` : 'scale(1)', ...plan),
      ...rooms.map((room) => caption(room, flip(room.x + room.width / 2), room.width * room.height * squareMetres)),
      ...rooms
        .filter((room) => room.north)
        .map((room) => dimension(flip(room.x), flip(room.x + room.width), room.width * Math.sqrt(squareMetres))),
      circle(414, 44, 10, 'none', outline(GREY, 0.8)),
      shape('M414 35l4.5 15-4.5-3-4.5 3z', WALL),
      words('北', 414, 25, 9, INK),
      words(
        `${layout.rooms}室${layout.halls}厅${layout.baths}卫  建筑面积约${layout.area}㎡  仅供参考`,
        WIDTH / 2,
        311,
        9,
        GREY,
      ),
    ];
  });

/** Kitchen and baths to the north, living room and main bedroom in the sun, a hallway between them. */
function arrange({ rooms, halls, baths }: Layout, left: number, width: number): Room[] {
  // The kitchen here and the main bedroom below are added whatever the counts are, so neither row
  // is empty and the shares never add up to 0.
  const north: Slot[] = [['kitchen', '厨房', 2.2]];
  const south: Slot[] = halls > 0 ? [['living', '客厅', 4.4]] : [];
  if (halls > 1) north.push(['dining', '餐厅', 2.6]);
  for (let i = 0; i < baths; i++) north.push(['bath', '卫生间', 1.8]);
  // The main bedroom is not counted here, so `i` starts at 1. The others alternate between the
  // rows. With two halls the dining room already fills the north, so the first of them goes south;
  // otherwise it goes north.
  for (let i = 1; i < rooms; i++) (i % 2 === (halls > 1 ? 1 : 0) ? south : north).push(['bed', '次卧', 2.9]);
  south.push(['bed', rooms > 1 ? '主卧' : '卧室', 3.5]);

  const row = (slots: Slot[], y: number, height: number): Room[] => {
    // For 3 rooms, 2 halls and 1 bath the southern shares are 4.4 + 2.9 + 3.5 = 10.8, so a unit is
    // 270 / 10.8 = 25 and the rooms are 110, 72.5 and 87.5 wide.
    const unit = width / slots.reduce((sum, [, , share]) => sum + share, 0);
    let right = left;
    return slots.map(([use, name, share]) => {
      right += share * unit;
      // `right` has already moved to the room's far edge, so `x` steps back by its width.
      return { use, name, x: right - share * unit, y, width: share * unit, height, north: y === TOP };
    });
  };
  // Built before the list, since the balcony takes the width of the first southern room: the
  // living room, or a bedroom where there is no hall.
  const sunny = row(south, HALL_BOTTOM, BOTTOM - HALL_BOTTOM);
  return [
    { use: 'hall', name: '过道', x: left, y: HALL_TOP, width, height: HALL_BOTTOM - HALL_TOP, north: false },
    {
      use: 'balcony',
      name: '阳台',
      x: left,
      y: BOTTOM,
      width: sunny[0]?.width ?? width,
      height: BALCONY,
      north: false,
    },
    ...row(north, TOP, HALL_TOP - TOP),
    ...sunny,
  ];
}

/**
 * Closed rooms get walls on all four sides and a door; the others stay open to the hallway.
 */
const isClosed = ({ use }: Room) => use === 'bed' || use === 'bath' || use === 'kitchen';

/** Draws in a room's own coordinates: `y` runs from the window (0) to the hallway (its height). */
const within = (room: Room, ...layers: string[]) =>
  moved(
    room.north ? `translate(${room.x} ${room.y})` : `translate(${room.x} ${room.y + room.height}) scale(1 -1)`,
    ...layers,
  );

function walls(room: Room): string {
  if (room.use === 'balcony') return box(room.x, room.y, room.width, room.height, 'none', 0, outline('#8C96A3', 2));
  return isClosed(room) ? box(room.x, room.y, room.width, room.height, 'none', 0, outline(WALL, 3)) : '';
}

function openings(room: Room): string {
  const { use, width, height } = room;
  if (use === 'balcony') return '';
  // The entrance: a patch of floor colour breaks the outer wall at the hallway's left end, with
  // the door's swing and an arrow outside it.
  if (use === 'hall') {
    return within(
      room,
      box(-3, 5, 6, 20, FLOORS.hall),
      line('M-2 5h-20a20 20 0 0 0 20 20', GREY, 0.8),
      shape('M-34 11l7 4-7 4z', '#706EF6'),
    );
  }
  // A living room 110 wide has a pane of 68.2, set in the middle of its outer wall.
  const pane = width * (use === 'living' ? 0.62 : 0.46);
  const window =
    box((width - pane) / 2, -2.5, pane, 5, '#EAF4FC', 0, outline('#7FA6C9', 0.7)) +
    line(`M${(width - pane) / 2} 0h${pane}`, '#7FA6C9', 0.7);
  // The patch is 4 deep and centred on the hallway wall, so it hides that wall's stroke of 3.
  const door = box(5, height - 2, 16, 4, FLOORS[use]) + line(`M5 ${height}v-16a16 16 0 0 1 16 16`, GREY, 0.8);
  return within(room, window, isClosed(room) ? door : '');
}

function furniture(room: Room): string {
  const { width: w, height: h } = room;
  // Takes the room's own coordinates. Pieces at the far side are measured back from `w`, so they
  // keep to that wall in a room of any width.
  const piece = (x: number, y: number, width: number, height: number, radius = 1.5, fill = WHITE) =>
    box(x, y, width, height, fill, radius, FURNITURE);
  // In a room narrower than 58 the bed shrinks, which keeps 12 free beside it.
  const bed = Math.min(44, w - 14);
  // The lists for all uses are built on each call and one is taken, so their sums must also bear
  // the widths of other kinds of rooms. In a bedroom the piece along the hallway starts at 28,
  // clear of the door's swing, which ends at 21.
  const pieces: Record<Use, string[]> = {
    bed: [
      piece(w - bed - 2, 11, bed, 33),
      piece(w - bed - 2, 11, bed * 0.66, 33, 1.5, '#E4E3FA'),
      piece(w - 12, 14, 7, 12),
      piece(w - 12, 29, 7, 12),
      piece(28, h - 12, Math.max(w - 31, 0), 10, 0),
    ],
    living: [
      piece(4, 12, 16, 52, 3),
      line('M9 13v50M9 29h11M9 47h11', '#B9AE9F', 0.7),
      piece(30, 26, 14, 24, 4),
      piece(w - 9, 16, 7, 44),
      circle(w - 16, 10, 4, '#BBD9B4'),
    ],
    dining: [
      ...[17, 30].flatMap((y) => [piece(w / 2 - 16, y, 8, 9), piece(w / 2 + 8, y, 8, 9)]),
      piece(w / 2 - 10, 12, 20, 32),
    ],
    kitchen: [
      `<path d="M2 2H${w - 2}V42H${w - 14}V15H2z" fill="${WHITE}" ${FURNITURE}/>`,
      piece(7, 5, 14, 7.5, 2, '#DDE9F1'),
      ...[24, 33].map((y) => circle(w - 8, y, 3, 'none', FURNITURE)),
    ],
    bath: [
      line(`M2 20H${w - 2}`, '#9DBBD3', 0.8),
      circle(9, 11, 3, WHITE, FURNITURE),
      piece(w - 16, 26, 13, 10, 5),
      piece(w - 6, 25, 4, 12),
    ],
    balcony: [circle(10, 12, 5, '#BBD9B4')],
    hall: [],
  };
  return within(room, ...pieces[room.use]);
}

function caption(room: Room, x: number, area: number): string {
  const size = `${area.toFixed(1)}㎡`;
  if (room.use === 'hall' || room.use === 'balcony')
    return words(`${room.name} ${size}`, x, room.y + room.height / 2, 8, '#77726B');
  // Puts the words between the bed at the window and the piece along the hallway. South rooms have
  // their hallway above, hence the smaller distance.
  const y = room.y + (room.north ? 52 : 32);
  const fit = { maxWidth: room.width - 8 };
  return words(room.name, x, y, 10, INK, { ...fit, bold: true }) + words(size, x, y + 12, 8, '#77726B', fit);
}

/** A measure line above the plan, in millimetres as builders write them. */
function dimension(from: number, to: number, metres: number): string {
  // When mirrored, `from` is the right end; the line and its middle come out the same. The length
  // is rounded to 10 millimetres: 2.114 metres become 2110.
  return (
    line(`M${from} 21v6m0-3H${to}m0-3v6`, '#BBBBBB', 0.6) +
    words(String(Math.round(metres * 100) * 10), (from + to) / 2, 17, 7, GREY)
  );
}
