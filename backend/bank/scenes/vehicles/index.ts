/*
 * Turns a vehicle into SVG markup, either alone, seen from an end or from the side, or standing on
 * a road in perspective. SHAPES supplies size, default paint and an `art` name; that name picks
 * the end drawing, while the side drawing is picked by kind. Drawings are in centimetres and the
 * road in metres, so `v.k(Z) / 100` scales one to the other. onRoad reports the vehicle to the
 * stage and then joins person, long side, end and door from far to near, because later markup
 * covers earlier.
 */
import { DARK, GLASS, PAINT } from '../colours.ts';
import type { View } from '../road/view.ts';
import { figure } from '../people/index.ts';
import type { Stage } from '../stage.ts';
import type { Vehicle, VehicleKind } from '../scene.ts';
import { ellipse, line, n, path, place, rect, stroke, type Pt } from '../svg.ts';
import { text } from '../text.ts';
import { boxBack, boxFront, carBack, carFront, tractor, type Size } from './ends.ts';
import { beaconBar, type Look } from './lamps.ts';
import { rider, RIDERS, riderSide } from './riders.ts';
import { busSide, carSide, lorrySide, tractorSide, vanSide } from './sides.ts';

/**
 * `art` names a family of drawings that several kinds may share; `paint` is a key of PAINT, not a
 * colour value.
 */
type Shape = Size & { art: string; paint: keyof typeof PAINT | string };
const car = (paint: string, w = 178, h = 146, l = 4.2): Shape => ({ w, h, l, art: 'car', paint });
const box = (art: string, paint: string, w: number, h: number, l: number): Shape => ({
  w,
  h,
  l,
  art,
  paint,
});

/**
 * The Record type makes the compiler demand an entry for a new kind. Riders and the tractor are
 * drawn with fixed measures, so their sizes here serve the spot reported to the stage and the
 * place of a hidden person, not the drawing.
 */
const SHAPES: Record<VehicleKind, Shape> = {
  car: car('blue'),
  'small-car': car('yellow', 164, 148, 3.6),
  suv: car('grey', 190, 168, 4.6),
  taxi: car('black', 182, 148, 4.7),
  police: car('white', 182, 148, 4.5),
  microcar: car('white', 150, 146, 2.9),
  van: box('van', 'white', 200, 235, 5.4),
  ambulance: box('ambulance', 'white', 205, 250, 5.6),
  'road-service': box('works', 'yellow', 200, 235, 5.4),
  campervan: box('campervan', 'white', 225, 290, 6.5),
  caravan: box('caravan', 'white', 220, 255, 5),
  trailer: box('works', 'grey', 160, 130, 2.5),
  lorry: box('lorry', 'green', 250, 375, 12),
  tanker: box('tanker', 'grey', 250, 350, 12),
  'fire-engine': box('fire-engine', 'red', 250, 320, 8),
  'tow-truck': box('works', 'yellow', 240, 280, 7),
  'bin-lorry': box('bin', 'green', 250, 340, 8),
  'snow-plough': box('works', 'orange', 250, 310, 7),
  'wide-load': box('wide', 'grey', 320, 340, 14),
  bus: box('bus', 'green', 255, 305, 12),
  'school-bus': box('school-bus', 'white', 255, 320, 12),
  coach: box('coach', 'blue', 255, 350, 12),
  tram: box('tram', 'green', 255, 335, 30),
  tractor: box('tractor', 'green', 210, 280, 4),
  motorcycle: box('rider', 'red', 80, 185, 2.1),
  scooter: box('rider', 'blue', 70, 180, 1.8),
  bicycle: box('rider', 'blue', 60, 185, 1.8),
  'cargo-bike': box('rider', 'green', 70, 185, 2.4),
  'e-scooter': box('rider', 'yellow', 50, 205, 1.1),
  'police-motorcycle': box('rider', 'blue', 80, 185, 2.2),
};

/**
 * The vehicle's own colour wins over the default of its kind. The cast switches off the check of
 * the name, so one that PAINT lacks gives an undefined paint.
 */
export const look = (it: Vehicle, dark = false): Look => ({
  ...it,
  dark,
  paint: PAINT[(it.colour ?? SHAPES[it.kind].paint) as keyof typeof PAINT],
});

/** From behind or from the front, in centimetres. */
export function endView(it: Vehicle, back: boolean, dark = false): string {
  const shape = SHAPES[it.kind];
  const own = look(it, dark);
  if (shape.art === 'rider') return rider(own, it.kind, back);
  if (shape.art === 'tractor') return tractor(own, back);
  // What remains is a box, and it gets `shape.art` instead of the kind: 'road-service' and
  // 'snow-plough' both arrive as 'works' and differ in size and paint.
  if (shape.art !== 'car')
    return back ? boxBack(own, shape, shape.art) : boxFront(own, shape, shape.art);
  const extra = it.kind === 'police' || it.kind === 'taxi' ? carRoof(it, shape.h) : '';
  return (back ? carBack(own, shape) : carFront(own, shape)) + extra;
}

/**
 * The police band is 178 cm wide and leaves 2 cm free on either side of the 182 cm car. As a const
 * declared below endView, this exists once the module has finished loading; calling endView for a
 * police car or taxi before that would throw.
 */
const carRoof = (it: Vehicle, h: number) =>
  it.kind === 'police'
    ? rect(-89, -72, 178, 8, '#0A55B5') + beaconBar(0, -h, it.beacon)
    : rect(-24, -h - 15, 48, 15, '#fff', 3) + text('TAXI', 0, -h - 3, 13, '#1B1D22');

/** From the side, driving to the left, in centimetres. */
export function sideView(it: Vehicle, dark = false): string {
  const own = look(it, dark);
  // Tested before the switch, whose default would draw a two-wheeler as a car.
  if (RIDERS.includes(it.kind)) return riderSide(own, it.kind);
  switch (it.kind) {
    case 'tractor':
      return tractorSide(own);
    case 'bus':
    case 'school-bus':
    case 'coach':
    case 'tram':
      return busSide(own, it.kind);
    case 'lorry':
    case 'tanker':
    case 'fire-engine':
    case 'bin-lorry':
    case 'wide-load':
    case 'snow-plough':
    case 'tow-truck':
      return lorrySide(own, it.kind);
    case 'van':
    case 'ambulance':
    case 'road-service':
    case 'campervan':
    case 'caravan':
      return vanSide(own, it.kind);
    default:
      return carSide(own, it.kind);
  }
}

/** The long side that we see of a vehicle in another lane. */
function flank(
  v: View,
  X: number,
  Z: number,
  shape: Size & { art: string },
  paint: string,
  back: boolean,
): string {
  // Half the width in metres: 178 cm gives 0.89.
  const half = shape.w / 200;
  // A vehicle nearly straight ahead shows no side. For a width of 178 cm that holds up to 1.09 m
  // from the middle.
  if (Math.abs(X) <= half + 0.2) return '';
  // The side we see is the one nearer the middle: with X = 3 and half = 0.89 it stands at 2.11.
  const x = X > 0 ? X - half : X + half;
  const [l, h] = [shape.l, shape.h / 100];
  // windows lean inwards
  const lean = shape.art === 'car' ? (X > 0 ? 0.3 : -0.3) : 0;
  // Points are metres from the near end and metres above the ground. Above 0.9 m a car's side
  // shifts away from us, from nothing at 0.9 to 0.3 m at the roof; for h = 1.46 a point at 1.18
  // moves by 0.15. The height must exceed 0.9, or the division fails.
  const outline = (pts: [number, number][]) =>
    `M${pts
      .map(([z, y]) =>
        v
          .at(x + lean * Math.max(0, (y - 0.9) / (h - 0.9)), y, Z + z)
          .map(n)
          .join(' '),
      )
      .join('L')}z`;
  // Seen at a slant, a wheel is a narrow ellipse: its half width is half the projected distance
  // between its front and rear points, its half height the radius at that distance's scale.
  const wheel = (z: number, r: number) => {
    const [a, b]: Pt = v.at(x, r, Z + z);
    return ellipse(
      a,
      b,
      Math.abs(v.at(x, r, Z + z - r)[0] - v.at(x, r, Z + z + r)[0]) / 2,
      r * v.k(Z + z),
      '#23262D',
    );
  };
  if (shape.art === 'car') {
    // nearest end first: boot and roof, or bonnet and windscreen
    const body: [number, number][] = back
      ? [
          [0, 0.3],
          [0, 0.95],
          [0.1, h - 0.04],
          [l * 0.55, h],
          [l * 0.75, 0.95],
          [l, 0.8],
          [l, 0.3],
        ]
      : [
          [0, 0.3],
          [0, 0.75],
          [l * 0.22, 0.92],
          [l * 0.42, h],
          [l * 0.9, h],
          [l, 0.95],
          [l, 0.3],
        ];
    const glass: [number, number][] = back
      ? [
          [0.25, 0.98],
          [0.35, h - 0.08],
          [l * 0.53, h - 0.08],
          [l * 0.7, 0.98],
        ]
      : [
          [l * 0.28, 0.98],
          [l * 0.44, h - 0.08],
          [l * 0.88, h - 0.08],
          [l * 0.94, 0.98],
        ];
    // The outline is painted twice: the 16% black layer makes the side darker than the end, so the
    // edge between them shows.
    return (
      path(outline(body), paint) +
      path(outline(body), 'rgba(0,0,0,.16)') +
      path(outline(glass), GLASS) +
      wheel(0.8, 0.32) +
      wheel(l - 0.8, 0.32)
    );
  }
  const body: [number, number][] = [
    [0, 0.45],
    [0, h],
    [l, h],
    [l, 0.45],
  ];
  const windows = ['bus', 'school-bus', 'coach', 'tram'].includes(shape.art)
    ? path(
        outline([
          [0.6, h * 0.5],
          [0.6, h * 0.85],
          [l - 0.6, h * 0.85],
          [l - 0.6, h * 0.5],
        ]),
        GLASS,
      )
    : '';
  // Vehicles over 6 m get larger wheels. The second one stands 1.2 m before the far end but at
  // most 9 m away: 3.8 for a caravan of 5 m, 9 for a lorry of 12 m.
  return (
    path(outline(body), paint) +
    path(outline(body), 'rgba(0,0,0,.16)') +
    windows +
    wheel(1.2, l > 6 ? 0.45 : 0.33) +
    wheel(Math.min(l - 1.2, 9), l > 6 ? 0.45 : 0.33)
  );
}

/** A vehicle on the road. */
export function onRoad(v: View, it: Vehicle, dark: boolean, stage: Stage): string {
  const shape = SHAPES[it.kind];
  const Z = it.at ?? 18;
  const across = it.heading === 'from-left' || it.heading === 'from-right';
  // Without a lane, oncoming traffic goes to -1 and the rest to 1.
  const lane = it.lane ?? (it.heading === 'towards' ? -1 : 1);
  const X = v.laneX(lane) + (it.shift ?? 0);
  const [x, y] = v.at(X, 0, Z);
  const scale = v.k(Z) / 100;
  stage.count('vehicle', v.spot(X, Z, across ? shape.l : shape.w / 100, shape.h / 100));
  // sideView drives to the left, so a vehicle coming from the left is mirrored. Returning here
  // means that `hides` and `door` have no effect on crossing vehicles.
  if (across) return place(sideView(it, dark), x, y, scale, 0, it.heading === 'from-left');
  // An explicit heading decides. Without one the lane does: negative lanes and the left kerb or
  // pavement show the front, others the back.
  const back = it.heading
    ? it.heading === 'same'
    : !(typeof lane === 'number' && lane < 0) && lane !== 'left-kerb' && lane !== 'left-pavement';
  const flat = shape.art === 'rider' || shape.art === 'tractor';
  const paint = PAINT[(it.colour ?? shape.paint) as keyof typeof PAINT];
  const door = it.door ? openDoor(v, X, Z, back, paint) : '';
  const [before, after] = hidden(v, it, X, Z, stage);
  return (
    before +
    (flat ? '' : flank(v, X, Z, shape, paint, back)) +
    after +
    place(endView(it, back, dark), x, y, scale) +
    door
  );
}

/**
 * Centimetres from the ground. The pale patch is 124 wide, just more than the 118 between the
 * tyres of a 178 cm car, so it fills the gap under the body.
 */
const FEET =
  rect(-62, -34, 124, 30, '#C9CDD3') +
  stroke('M-8-40l-12 28M10-40l10 28', '#1B4A86', 13) +
  stroke('M-20-9h-14M21-9H8', '#FF3B30', 10);

/** Somebody behind a vehicle: what is drawn before its side, and after it. */
function hidden(v: View, it: Vehicle, X: number, Z: number, stage: Stage): [string, string] {
  if (!it.hides) return ['', ''];
  if (it.hides === 'feet') {
    stage.name('clue', v.spot(X, Z, 0.9, 0.35));
    // Goes after the side but before the end view, whose body hides the legs and leaves the part
    // below it visible.
    return ['', place(FEET, ...v.at(X, 0, Z), v.k(Z) / 100)];
  }
  const { w, l } = SHAPES[it.kind];
  // The person stands 12 cm past the inner edge and 40 cm beyond the far end. For a default car at
  // X = 3, Z = 18 that is x = 1.99 and z = 22.6. Drawn before the side, they are partly covered by
  // it, and they walk towards the middle.
  const [x, z] = [X - Math.sign(X) * (w / 200 + 0.12), Z + l + 0.4];
  stage.name('clue', v.spot(x, z, 0.8, it.hides === 'child' ? 1.4 : 1.9));
  const who = figure({ kind: it.hides, walks: X > 0 ? 'to-left' : 'to-right' });
  return [place(who, ...v.at(x, 0, z), v.k(z) / 100), ''];
}

/** The driver's door of a parked car, open towards the road. */
function openDoor(v: View, X: number, Z: number, back: boolean, paint: string): string {
  // Measured from the near end. For a car of 4.2 m, 2.6 from the rear is the same place as 1.6
  // from the front.
  const hinge = Z + (back ? 2.6 : 1.6);
  const side = X > 0 ? -1 : 1;
  const [a, b] = [X + side * 0.9, X + side * 1.85];
  // The edge away from the hinge is 0.4 m nearer to us, which makes the door look swung open.
  // `in1` narrows the shape at both ends, for the window within the panel.
  const quad = (y1: number, y2: number, in1: number) => {
    const pts = [
      v.at(a + side * in1, y1, hinge),
      v.at(b - side * in1, y1, hinge - 0.4),
      v.at(b - side * in1, y2, hinge - 0.4),
      v.at(a + side * in1, y2, hinge),
    ];
    return `M${pts.map(([x, y]) => `${n(x)} ${n(y)}`).join('L')}z`;
  };
  return (
    path(quad(0.3, 1.38, 0), paint, `stroke="${DARK}" stroke-width="1"`) +
    path(quad(0.95, 1.3, 0.1), GLASS) +
    line([v.at(a, 0.7, hinge), v.at(b, 0.7, hinge - 0.4)], DARK, 1)
  );
}
