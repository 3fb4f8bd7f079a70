/*
 * Draws one square of the city map as a PNG: each drawing function returns SVG text, and the
 * joined layers are rasterized once at the end. The sheet turns positions into pixels of the tile
 * and tells what may touch it, while its zoom decides how much detail appears. Woods, blocks and
 * gardens draw their variety from a Chance seeded by their own cell, id or corner, not by the
 * tile. Neighbouring tiles therefore agree on what they share, as long as no random draw depends
 * on the tile.
 */
import { rasterize } from '../../files/drawing/raster';
import { box, circle, line, moved, shape, WHITE, words } from '../../files/drawing/svg';
import { Chance } from '../../seed/chance';
import { CITIES, type City, type Point, type Street } from '../../seed/geography';
import { metresBetween, placeAt } from '../../seed/places';
import { along, segmentsOf } from '../geometry';
import { type Block, isDryLand, metresToStreet, patchAround, type Town, townOf, within } from '../town';
import { drawLabels } from './labels';
import { Sheet, TILE_SIZE, type Tile } from './sheet';

/**
 * The keys homes, trade and lawn are also the results of purposeOf, which drawBlock uses to look
 * up the ground colour, so rename them together.
 */
const COLOURS = {
  country: '#EEF2EA',
  wood: '#E0ECDB',
  town: '#F4F3F0',
  homes: '#EFEEEE',
  trade: '#F7EFE6',
  lawn: '#E2F0DD',
  park: '#CBE8C6',
  water: '#B4D8F5',
  building: '#E4E3E6',
  wall: '#D6D5DB',
  number: '#A3A3B1',
  kerb: '#DEDDDB',
  mainRoad: '#FFF0C4',
  mainKerb: '#EFD596',
  farKerb: '#E6BE66',
};

/** The zoom from which each is drawn. */
const FROM_ZOOM = { streets: 12, lanes: 14, buildings: 16, gardens: 17, numbers: 19 };
/** No road or river of a city is further from its centre. */
const CITY_METRES = 62_000;
/** No wall or tree of a building is further from its centre. */
const BUILDING_METRES = 90;
/**
 * The side of a grid cell that holds at most one wood. The cell numbers seed the woods, so another
 * value rearranges them all.
 */
const WOOD_DEGREES = 0.035;

type Lot = Block['corners'];

interface Building {
  number: number;
  centre: Point;
  corners: Lot;
  garden?: Lot;
}

/**
 * Later layers cover earlier ones. The streets of all cities follow the ground and rivers of all
 * cities, so no town's ground hides a neighbour's road, and labels come last.
 */
export async function drawTile(tile: Tile): Promise<Buffer> {
  const sheet = new Sheet(tile);
  const cities = CITIES.filter(({ centre }) => sheet.touches(centre, CITY_METRES));
  const layers = [
    box(0, 0, TILE_SIZE, TILE_SIZE, COLOURS.country),
    drawWoods(sheet),
    ...cities.map(({ centre, sprawl }) => (sprawl ? shape(patch(sheet, centre, sprawl), COLOURS.town) : '')),
    ...cities.flatMap((city) => [drawTown(sheet, townOf(city)), drawRivers(sheet, city)]),
    ...cities.map((city) => drawStreets(sheet, city)),
    ...cities.map((city) => drawLabels(sheet, city)),
  ];
  const picture = await rasterize({ width: TILE_SIZE, height: TILE_SIZE, frames: [layers.join('')] }, 2);
  return picture.png({ compressionLevel: 3 }).toBuffer();
}

function drawWoods(sheet: Sheet): string {
  const cellsOf = (axis: 0 | 1) => {
    // Woods spill over from cells outside the tile, hence the spare ones on both sides. If the
    // edges lie at 100.3 and 100.9 cells, columns 98 to 102 are tried.
    const first = Math.floor(sheet.southWest[axis] / WOOD_DEGREES) - 2;
    return Array.from({ length: Math.ceil(sheet.northEast[axis] / WOOD_DEGREES) + 2 - first }, (_, i) => first + i);
  };
  const woods = cellsOf(0).flatMap((column) =>
    cellsOf(1).flatMap((row) => {
      const chance = new Chance(`wood ${column},${row}`);
      const at: Point = [(column + chance.between(0, 1)) * WOOD_DEGREES, (row + chance.between(0, 1)) * WOOD_DEGREES];
      const radius = chance.between(900, 2800);
      const isWooded = chance.happens(0.45 + 0.4 * Math.sin(column * 0.7) * Math.cos(row * 0.5));
      // Keeps the wood's nominal edge 2000 metres from the centre of its area, so that it stays
      // out of the built-up blocks.
      return isWooded && metresBetween(placeAt(at).area.centre, at) > radius + 2000 ? [patch(sheet, at, radius)] : [];
    }),
  );
  return shape(woods.join(''), COLOURS.wood);
}

function drawTown(sheet: Sheet, town: Town): string {
  const blocks = town.blocks.filter(({ centre }) => sheet.touches(centre, 500));
  const ground = blocks.map(({ corners }) => sheet.ring(corners)).join('');
  const parks = town.parks.map(({ at, radius }) => patch(sheet, at, radius)).join('');
  const lanes = blocks.flatMap((block) => block.lanes.map((lane) => sheet.path(lane))).join('');
  const isNear = sheet.zoom >= FROM_ZOOM.lanes;
  const laneWidth = sheet.pixels(7, 1.2);

  return [
    // The wide edge rounds the steps of the grid off.
    line(ground, COLOURS.town, sheet.pixels(260)),
    shape(ground, COLOURS.town),
    ...(isNear ? blocks.map((block) => drawBlock(sheet, town, block)) : []),
    shape(parks, COLOURS.park),
    sheet.zoom >= FROM_ZOOM.buildings ? line(lanes, COLOURS.kerb, laneWidth + 1) : '',
    isNear ? line(lanes, WHITE, laneWidth) : '',
  ].join('');
}

/**
 * One Chance serves the purpose, the grid and then the buildings, in that order; an extra draw
 * anywhere changes all that follows in the block.
 */
function drawBlock(sheet: Sheet, town: Town, block: Block): string {
  const chance = new Chance(`use ${block.id}`);
  const use = purposeOf(town, block, chance);
  const lot = (west: number, south: number, east: number, north: number): Lot => [
    within(block, west, south),
    within(block, east, south),
    within(block, east, north),
    within(block, west, north),
  ];
  const ground = block.isTaken ? '' : shape(sheet.ring(lot(0.05, 0.05, 0.95, 0.95)), COLOURS[use]);
  if (use === 'lawn' || sheet.zoom < FROM_ZOOM.buildings) return ground;

  const [columns, rows, depth] = use === 'trade' ? [2, 2, 0.72] : [chance.whole(2, 4), chance.whole(4, 5), 0.42];
  const [width, height] = [0.84 / columns, 0.84 / rows];
  // Numbers are given before any building drops out, so gaps remain. The random filter must also
  // run before the one that asks the sheet, or the tile's position would change which buildings
  // survive.
  const buildings = Array.from({ length: columns * rows }, (_, i): Building => {
    const west = 0.1 + (i % columns) * width;
    // Centres the building in its row. For trade, the fourth building (i = 3) has west 0.1 + 0.42
    // = 0.52 and south 0.08 + 1.14 * 0.42 = 0.559, and reaches north to 0.861.
    const south = 0.08 + (Math.floor(i / columns) + (1 - depth) / 2) * height;
    const east = west + width * chance.between(0.6, 0.84);
    return {
      number: i + 1,
      centre: within(block, (west + east) / 2, south + (height * depth) / 2),
      corners: lot(west, south, east, south + height * depth),
      garden: use === 'homes' ? lot(west, south - height * 0.36, east, south - height * 0.08) : undefined,
    };
  })
    .filter(() => chance.happens(0.88))
    .filter(({ centre, corners }) => sheet.touches(centre, BUILDING_METRES) && hasRoom(town, corners));
  return ground + buildings.map((building) => drawBuilding(sheet, town, building)).join('');
}

/**
 * Blocks near an estate are homes before any chance is drawn, so an estate never ends up on a lawn
 * or among trade.
 */
function purposeOf({ estates }: Town, block: Block, chance: Chance): 'homes' | 'lawn' | 'trade' {
  if (estates.some(({ at }) => metresBetween(at, block.centre) < 180)) return 'homes';
  if (chance.happens(0.05)) return 'lawn';
  return block.metresToStreet < 150 && chance.happens(0.2) ? 'trade' : 'homes';
}

function drawBuilding(sheet: Sheet, town: Town, { number, centre, corners, garden }: Building): string {
  const walls = sheet.ring(corners);
  const plain = shape(walls, COLOURS.building) + line(walls, COLOURS.wall, 0.5);
  if (sheet.zoom < FROM_ZOOM.gardens) return plain;
  return [
    garden && hasRoom(town, garden) ? drawGarden(sheet, garden) : '',
    moved(`translate(0 ${sheet.pixels(1.4)})`, shape(walls, COLOURS.wall)),
    plain,
    sheet.zoom >= FROM_ZOOM.numbers
      ? moved(`translate(${sheet.place(centre)})`, words(`${number}栋`, 0, 0, 12, COLOURS.number))
      : '',
  ].join('');
}

function drawGarden(sheet: Sheet, [a, b, c, d]: Lot): string {
  const chance = new Chance(`garden ${a}`);
  const trees = [0.12, 0.31, 0.5, 0.69, 0.88]
    .filter(() => chance.happens(0.7))
    .map((share) => {
      const at = along([along([a, b], share), along([d, c], share)], chance.between(0.3, 0.7));
      return moved(`translate(${sheet.place(at)})`, circle(0, 0, sheet.pixels(chance.between(1.8, 3)), COLOURS.park));
    });
  return shape(sheet.ring([a, b, c, d]), COLOURS.lawn) + trees.join('');
}

function hasRoom(town: Town, corners: Point[]): boolean {
  // Repeating the first corner closes the ring. Four corners give four walls and eight tested
  // points, the corners and the middles, so a street or bank cutting through a wall's middle is
  // noticed too.
  const outline = segmentsOf([...corners, ...corners.slice(0, 1)]).flatMap((wall) => [wall[0], along(wall, 0.5)]);
  return outline.every((at) => isDryLand(town, at, 20) && metresToStreet(town.city, at) > 22);
}

function drawRivers(sheet: Sheet, { rivers }: City): string {
  return rivers
    .map((river) => line(meander(sheet, river.line), COLOURS.water, sheet.pixels(river.width, 0.6)))
    .join('');
}

function drawStreets(sheet: Sheet, { streets, highways }: City): string {
  const pathOf = (some: Street[]) => some.map((street) => sheet.path(street.line)).join('');
  const side = sheet.zoom >= FROM_ZOOM.streets ? pathOf(streets.filter(({ main }) => !main)) : '';
  const main =
    pathOf(streets.filter(({ main }) => main)) + highways.map((course) => meander(sheet, course, 4000)).join('');
  const sideWidth = sheet.pixels(17, (sheet.zoom - 10) * 0.9);
  // The ground width wins close up and the minimum far out: at zoom 18 a main road is about 52
  // pixels wide, at zoom 12 it gets 2.6 instead of 0.8, and at zoom 9 the 1.6 replaces a negative
  // minimum.
  const mainWidth = sheet.pixels(27, Math.max((sheet.zoom - 10) * 1.3, 1.6));
  // Both kerbs come before both fillings, so that no kerb line runs across a junction.
  return [
    line(side, COLOURS.kerb, sideWidth + 1.2),
    line(main, sheet.zoom < FROM_ZOOM.streets ? COLOURS.farKerb : COLOURS.mainKerb, mainWidth + 1.2),
    line(side, WHITE, sideWidth),
    line(main, COLOURS.mainRoad, mainWidth),
  ].join('');
}

/** Rounds the bends off, but only within `reach` metres of them: estates stand close to the banks. */
function meander(sheet: Sheet, course: Point[], reach = 600): string {
  const bends = segmentsOf(course).map((segment, i) => {
    // At most half, so that the curves at both ends of a segment cannot overlap. With a reach of
    // 600, a 3000 metre segment stays straight from 0.2 to 0.8, and a 1000 metre one only touches
    // its middle.
    const share = Math.min(reach / metresBetween(...segment), 0.5);
    const ends = [i ? share : 0, i < course.length - 2 ? 1 - share : 1];
    const [leave, arrive] = ends.map((at) => sheet.place(along(segment, at)));
    return `${i ? 'Q' : 'M'}${sheet.place(segment[0])} ${leave}L${arrive}`;
  });
  return bends.join('');
}

function patch(sheet: Sheet, centre: Point, radius: number): string {
  const corners = patchAround(centre, radius);
  // Curves run from the middle of one side to the next, with the corner between as control point.
  // The first two corners are repeated so that the last curve ends where the first began.
  const curves = segmentsOf([...corners, ...corners.slice(0, 2)]).map((side, i) => {
    const middle = sheet.place(along(side, 0.5));
    return i ? `Q${sheet.place(side[0])} ${middle}` : `M${middle}`;
  });
  return `${curves.join('')}Z`;
}
