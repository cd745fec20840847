import type { Sign } from './codes.ts';
import type { CabinScene, ThingScene } from './scene-close.ts';

export type * from './scene-close.ts';

/**
 * A picture of the question bank as plain data. Everything is optional but the view (and what a thing is).
 * Distances are metres ahead of our eyes (5 = just over the bonnet, 10 to 25 = well seen, 60 = far).
 * Lanes: 1 is the right one of our direction, 2 the next to its left…; -1 is the oncoming lane nearest to us, -2 the next.
 */
export type Scene =
  RoadScene | TopScene | DashboardScene | SignScene | CabinScene | ThingScene | PairScene;

/** Two scenes side by side; made by `pair` and `choice`. */
export interface PairScene {
  view: 'pair';
  halves: [Scene, Scene];
  /** Where in each scene its strip of 420 begins; default in the middle. */
  cuts?: [number, number];
  numbered?: boolean;
}

// ------------------------------------------------------------------ the road from the driver's seat

export interface RoadScene {
  view: 'road';
  /** Default 'city'. */
  // prettier-ignore
  place?:
    | 'city' | 'village' | 'suburb' | 'industrial' | 'country' | 'forest' | 'mountain' | 'coast'
    | 'motorway' | 'expressway' | 'tunnel' | 'carpark' | 'garage' | 'boulevard';
  /** Another look of the same place: its houses, its fields, a bridge. Default: by the question's id. */
  variant?: 0 | 1 | 2 | 3;
  /** Seen from higher up: junctions and markings show much better. */
  high?: boolean;
  /** 1.3 to 2 brings far things near, and hides the first metres. */
  zoom?: number;
  /** Distance of a tunnel's mouth. */
  tunnelAt?: number;
  /** Lanes in our direction, default 1 (motorway 2). */
  lanes?: number;
  /** Lanes towards us, default 1 (motorway 0, its other side lies behind a barrier). 0 = one way. */
  oncoming?: number;
  /** The lane that we drive in, default 1. -1 = we are overtaking on the oncoming side. */
  lane?: number;
  /** Line between the two directions, default 'dashed'. 'solid-ours': solid on our side, dashed beyond; 'dashed-ours': the reverse; 'warning': close dashes before a solid line (ligne d'annonce); 'dissuasion': long dashes, short gaps. */
  // prettier-ignore
  centre?:
    | 'none' | 'dashed' | 'solid' | 'solid-ours' | 'dashed-ours' | 'double' | 'warning'
    | 'dissuasion';
  /** Lines between lanes of one direction, default 'dashed'. */
  between?: 'none' | 'dashed' | 'solid' | 'dissuasion' | 'warning';
  /** Right edge of the road. Default: kerb in towns, 'dashed' in the country, 'solid' with hard shoulder on motorways. Yellow lines lie along the kerb. */
  edge?: 'none' | 'dashed' | 'solid' | 'yellow-dashed' | 'yellow-solid';
  /** Hard shoulder on the right (motorways have it unless false). */
  shoulder?: boolean;
  /** Temporary yellow markings in place of white ones; 'both': white ones, and yellow ones that lead to the left of them. */
  yellow?: boolean | 'both';
  /** A special lane on the right of lane 1. 'parking': marked parking places. */
  rightLane?: 'bus' | 'cycle' | 'parking' | 'entry' | 'exit';
  /** A cycle lane on the left for cyclists who come towards us. */
  leftCycleLane?: boolean;
  /** The road turns further ahead. */
  bend?: 'left' | 'right' | 'sharp-left' | 'sharp-right';
  /** 'crest': we can't see what comes behind the top. */
  slope?: 'up' | 'down' | 'crest';
  /** What crosses or joins our road. Default distance 22. 'right', 'left': a side road. */
  junction?: {
    kind: 'crossroads' | 'T' | 'right' | 'left' | 'roundabout' | 'dirt-right' | 'driveway-right';
    at?: number;
    /** The side roads have this line, and we see the back of their sign. */
    others?: 'stop' | 'give-way';
  };
  /** Distance of a zebra crossing. */
  zebra?: number;
  /** Distance of a thick solid line across our lanes (stop): 0.8 less than the junction's, whose edge it marks. */
  stopLine?: number;
  /** Distance of a thick dashed line across our lanes (give way). */
  giveWayLine?: number;
  /** Thin dashed line of a traffic light without crossing (ligne d'effet). */
  lightLine?: number;
  /** Forward box for cyclists before a light: distance of its near line. */
  cycleBox?: number;
  /** Painted arrows. 'merge-right' and 'merge-left': bent arrows that send us back; without a lane they lie on the line between the directions. */
  arrows?: {
    lane?: number;
    at?: number;
    // prettier-ignore
    to:
      | 'straight' | 'left' | 'right' | 'straight-left' | 'straight-right' | 'left-right'
      | 'merge-right' | 'merge-left';
  }[];
  /** Painted words or symbols on our lane. */
  painted?: {
    what: 'bike' | 'BUS' | '30' | 'zigzag' | 'PAYANT' | 'STOP' | 'wheelchair' | 'charging';
    at?: number;
    lane?: Lane;
  }[];
  /** Level crossing. Barriers default 'up'; 'none' = never had any. Below 4 metres we stand on the rails and see the barrier beyond them. */
  railway?: {
    at: number;
    barriers?: 'up' | 'down' | 'closing' | 'none';
    lights?: 'off' | 'flashing';
    train?: boolean;
  };
  /** Tram rails along the road ('along') or across it. */
  tramRails?: 'along' | 'across';
  /** Hump, raised crossing, or pair of cushions. */
  hump?: number;
  /** Central island or barrier between the directions. */
  island?: number;
  /** Traffic lights. `arrow` makes it a light for one direction. */
  lights?: TrafficLight[];
  /** 'B14:50' alone stands on the right, 11 metres ahead. Signs of one place share a post. */
  signs?: (Sign | SignPost)[];
  vehicles?: Vehicle[];
  people?: Person[];
  animals?: {
    kind: 'deer' | 'boar' | 'cow' | 'sheep' | 'dog' | 'cat' | 'horse-rider';
    at?: number;
    lane?: Lane;
    x?: number;
  }[];
  things?: Obstacle[];
  weather?: 'sun' | 'clouds' | 'rain' | 'heavy-rain' | 'fog' | 'snow' | 'wind' | 'after-rain';
  /** Ground: default follows the weather. */
  ground?: 'dry' | 'wet' | 'snow' | 'ice' | 'leaves' | 'gravel' | 'mud' | 'flood';
  time?: 'day' | 'dusk' | 'night' | 'low-sun';
  /** Our own lights at night or in bad weather; shows how far we see. */
  beams?: 'none' | 'side' | 'low' | 'high';
  /** Street lamps (lit at night). */
  lamps?: boolean;
  /** km/h on our own instruments. */
  speed?: number;
  /** Our own indicator, lit on the instruments. */
  indicator?: 'left' | 'right' | 'hazard';
  /** Small tell-tales beside the speed, at most three. */
  telltales?: Telltale[];
  /** Words on the instrument's screen, such as "13 °C" or "2 h 10 de conduite". */
  display?: string;
  /** Inside mirror; default an empty road. false = none. */
  mirror?: MirrorView | false;
  /** Left outside mirror, shown only when given. */
  leftMirror?: MirrorView;
  /** Right outside mirror, shown only when given. */
  rightMirror?: MirrorView;
  /** Who we are. 'pavement': on foot, looking along the road; 'kerb': about to cross it (give `zebra` any number; traffic 'from-left' passes at 6.5, 'from-right' at 10, placed by `shift`); 'outside': standing on it. */
  from?: 'car' | 'motorcycle' | 'bicycle' | 'e-scooter' | 'pavement' | 'kerb' | 'outside';
  /** Videos only: metres driven so far; the surroundings pass by. */
  moved?: number;
}

/** A lane number, or a place beside the lanes. 'kerb': parked along the right edge; 'left-kerb': along the left one. */
// prettier-ignore
export type Lane =
  | number
  | 'kerb' | 'left-kerb' | 'shoulder' | 'right-lane' | 'pavement' | 'left-pavement' | 'middle';

export interface SignPost {
  /** From top to bottom. */
  sign: Sign | Sign[];
  /** Additional panels below, white with black text. Arrows ← → ↑ ↓ ↕ ↗ ↖ and {bike} {car} {lorry} {bus} {moto} {wheelchair} {tow} {snow} {caravan} {tram} {moped} {walker} {tractor} {disc} {charging} are drawn; "|" starts a new line. */
  panel?: string | string[];
  /** Default 'right'. 'above': over the road. */
  side?: 'left' | 'right' | 'above';
  at?: number;
  /** Larger or smaller than life; default 1. */
  size?: number;
}

export interface TrafficLight {
  colour: 'red' | 'amber' | 'green' | 'flashing-amber' | 'flashing-red' | 'off';
  /** 'bike-go': a light with the small sign that lets cyclists go on (its way by `arrow`, default right); 'lane-open', 'lane-closed', 'lane-leave': signs over a lane; 'pedestrian', 'bike', 'bus', 'tram': lights for them. */
  // prettier-ignore
  kind?:
    | 'car' | 'bike-go' | 'pedestrian' | 'bike' | 'bus' | 'tram' | 'lane-open' | 'lane-closed'
    | 'lane-leave';
  arrow?: 'left' | 'right' | 'straight';
  /** A small amber flashing arrow beside the light: this way is free if we give way. */
  flashingArrow?: 'left' | 'right' | 'straight';
  side?: 'left' | 'right' | 'above';
  at?: number;
  /** Larger than the others; default 1. For lights that are far. */
  size?: number;
  /** For lights over a lane. */
  lane?: number;
}

// prettier-ignore
export type VehicleKind =
  | 'car' | 'small-car' | 'suv' | 'van' | 'taxi' | 'lorry' | 'tanker' | 'bus' | 'school-bus'
  | 'coach' | 'tram' | 'tractor' | 'campervan' | 'caravan' | 'trailer' | 'motorcycle' | 'scooter'
  | 'bicycle' | 'cargo-bike' | 'e-scooter' | 'microcar' | 'ambulance' | 'fire-engine' | 'police'
  | 'police-motorcycle' | 'tow-truck' | 'bin-lorry' | 'wide-load' | 'snow-plough' | 'road-service';

export interface Vehicle {
  kind: VehicleKind;
  at?: number;
  /** Default: lane 1, or -1 when it comes towards us. */
  lane?: Lane;
  /** 'same' (we see its back, default), 'towards' (its front; default in lanes below 0), 'from-right' and 'from-left': crossing our road, seen from the side. */
  heading?: 'same' | 'towards' | 'from-right' | 'from-left';
  /** Side as its own driver names it. */
  indicator?: 'left' | 'right' | 'hazard';
  brake?: boolean;
  reversing?: boolean;
  /** Blue (or, on works and wide vehicles, amber) beacons flash. */
  beacon?: boolean;
  /** Lights: default by time and weather. 'dazzle': main beams towards us; 'off': unlit at night; 'rear-fog': rear fog lights. */
  lights?: 'off' | 'on' | 'dazzle' | 'rear-fog';
  /** Disc on the back: A = new driver, learner = driving school's roof sign. */
  disc?: 'A' | 'learner' | 'conduite-accompagnee' | '80' | '90' | '100';
  colour?: 'red' | 'blue' | 'green' | 'white' | 'grey' | 'yellow' | 'black' | 'orange';
  /** A door opens towards the road. */
  door?: boolean;
  /** Cyclist's or rider's arm; crossing people. */
  arm?: 'left' | 'right';
  /** Rider without helmet. */
  noHelmet?: boolean;
  /** Something falls or sticks out of the load. */
  load?: 'roof' | 'sticks-out' | 'loose' | 'bikes';
  /** Somebody is behind it: we see 'feet' under it, or half of a 'child' or an 'adult' at its corner. */
  hides?: 'feet' | 'child' | 'adult';
  /** Metres right of its lane's middle. */
  shift?: number;
}

export interface Person {
  // prettier-ignore
  kind:
    | 'adult' | 'child' | 'elder' | 'wheelchair' | 'white-cane' | 'pram' | 'worker' | 'jogger'
    | 'police' | 'phone' | 'group';
  at?: number;
  /** Where: 'right' and 'left' pavement (default right, at the kerb), 'crossing': on the road before us, or a lane. */
  where?: 'right' | 'left' | 'crossing' | Lane;
  /** Direction of walking. Default: towards the road. 'none': stands. */
  walks?: 'to-left' | 'to-right' | 'ahead' | 'towards' | 'none';
  /** Policeman or road worker. 'stop-all': one arm up; 'arms-out': both arms to the side, facing us; 'profile': seen from the side, arms along our way (we may go); 'slow': arm moves up and down; 'come': waves us on; 'lamp': red lamp at night. */
  signal?: 'stop-all' | 'arms-out' | 'profile' | 'slow' | 'come' | 'lamp';
  /** Reflecting vest. */
  vest?: boolean;
  runs?: boolean;
  /** Metres right of the place. */
  shift?: number;
  /** Videos only: steps done so far. */
  step?: number;
}

export interface Obstacle {
  // prettier-ignore
  kind:
    | 'cones' | 'works-barrier' | 'works-chevrons' | 'digger' | 'pothole' | 'puddle' | 'ice'
    | 'leaves' | 'gravel' | 'oil' | 'rocks' | 'branch' | 'crate' | 'ball' | 'triangle' | 'bins'
    | 'bollards' | 'island' | 'barrier' | 'phone-post' | 'bus-shelter' | 'toll' | 'gantry'
    | 'radar' | 'exit-door' | 'extinguisher' | 'crash' | 'smoke' | 'windsock' | 'trees' | 'hedge'
    | 'wall' | 'parked-row' | 'speed-cushion' | 'markers' | 'charging-post' | 'terrace' | 'school'
    | 'narrowing' | 'electric-crash';
  at?: number;
  lane?: Lane;
  /** Metres right of the place. */
  shift?: number;
}

/** What a mirror shows; {} is an empty road. */
export interface MirrorView {
  vehicle?: VehicleKind;
  /** Default 'middle'. */
  at?: 'close' | 'middle' | 'far';
  /** Where it stands in the mirror; default 'behind' inside, 'beside' (next lane) outside. */
  lane?: 'behind' | 'beside';
  indicator?: 'left' | 'right';
  beacon?: boolean;
  lights?: Vehicle['lights'];
  colour?: Vehicle['colour'];
}

// ------------------------------------------------------------------ from above

export interface TopScene {
  view: 'top';
  /** We come from the south unless a vehicle marked `us` says otherwise. 'road': a straight road from west to east, two lanes. 'parking-…': places along a street. */
  // prettier-ignore
  layout:
    | 'crossroads' | 'T' | 'T-left' | 'T-right' | 'roundabout' | 'road' | 'one-way'
    | 'motorway-entry' | 'motorway-exit' | 'parking-parallel' | 'parking-bays' | 'parking-angled';
  vehicles?: TopVehicle[];
  /** Signs at the arms, facing who comes from there. */
  signs?: Partial<Record<Arm, Sign>>;
  /** Line across the arm: 'stop' solid, 'give-way' dashed. Roundabouts have 'give-way' unless 'none'. */
  lines?: Partial<Record<Arm, 'stop' | 'give-way' | 'zebra' | 'none'>>;
  /** Lights at the arms. */
  lights?: Partial<Record<Arm, 'red' | 'amber' | 'green' | 'flashing-amber'>>;
  people?: { arm: Arm; kind?: 'adult' | 'police' }[];
  /** Blind spots of our vehicle or of the first lorry. */
  blindSpots?: boolean;
  /** Line between the directions of a 'road', default dashed. */
  centre?: 'dashed' | 'solid' | 'solid-south' | 'solid-north';
  /** Safety distance or gap to show between the first two vehicles of a 'road', with its text: "1,50 m", "2 s". */
  gap?: string;
  place?: 'city' | 'country';
}
export type Arm = 'south' | 'north' | 'east' | 'west';

export interface TopVehicle {
  // prettier-ignore
  kind?:
    | 'car' | 'lorry' | 'bus' | 'tram' | 'motorcycle' | 'bicycle' | 'tractor' | 'ambulance'
    | 'police' | 'van';
  /** Our own car: orange. */
  us?: boolean;
  /** Junctions: the arm it comes from and the one it wants to (an arrow shows it). On a 'road', 'west' drives right in the lower lane, 'east' left in the upper one. */
  from?: Arm;
  to?: Arm;
  /** Junctions: 'waiting' (default) at the line, 'far' further back, 'inside' in the middle. */
  where?: 'waiting' | 'far' | 'inside';
  /** 'road', 'motorway…', 'parking…': 0 = left end of the picture to 100 = right end. */
  along?: number;
  /** Roads with more than one lane each way: 1 = right one. On a 'road', 'shoulder' = off the road; 'wrong' = in the other direction's lane. */
  lane?: number | 'shoulder' | 'wrong' | 'place';
  /** Arrow of a manoeuvre on roads and parking layouts. */
  // prettier-ignore
  does?:
    | 'straight' | 'overtake' | 'move-left' | 'move-right' | 'park' | 'leave' | 'u-turn'
    | 'reverse' | 'none';
  indicator?: 'left' | 'right' | 'hazard';
  colour?: Vehicle['colour'];
}

// ------------------------------------------------------------------ instruments, large

export interface DashboardScene {
  view: 'dashboard';
  speed?: number;
  /** 0 to 7 (thousand turns a minute). */
  rpm?: number;
  gear?: string;
  /** 0 (empty) to 1. */
  fuel?: number;
  /** Battery of an electric car in place of fuel, 0 to 1. */
  charge?: number;
  /** Coolant, 0 cold, 0.5 normal, 1 too hot. */
  temperature?: number;
  telltales?: Telltale[];
  indicator?: 'left' | 'right' | 'hazard';
  /** Words in the middle, "|" for a new line: "Pause conseillée|2 h 05 de conduite". */
  display?: string;
  /** Show the lit tell-tales very large, without the dials. */
  only?: boolean;
}

/** Tell-tales in their right colour. */
// prettier-ignore
export type Telltale =
  // red
  | 'oil' | 'battery' | 'coolant' | 'brake' | 'handbrake' | 'airbag' | 'belt' | 'door' | 'steering'
  | 'bonnet'
  // amber
  | 'engine' | 'abs' | 'esp' | 'esp-off' | 'tyre' | 'fuel' | 'glow' | 'rear-fog' | 'washer'
  | 'pads' | 'adblue' | 'particle-filter' | 'lane' | 'ice' | 'airbag-off' | 'bulb'
  | 'limited-power'
  // green, blue, white
  | 'side-lights' | 'low-beam' | 'front-fog' | 'left' | 'right' | 'hazard' | 'cruise' | 'limiter'
  | 'ready' | 'eco' | 'start-stop' | 'high-beam' | 'cold'
  // buttons and levers (white)
  | 'rear-heat' | 'front-heat' | 'recirculation' | 'fan' | 'wiper';

// ------------------------------------------------------------------ signs, large

export interface SignScene {
  view: 'sign';
  /** One to three, each with its own panels. */
  signs: (Sign | Pick<SignPost, 'sign' | 'panel'>)[];
  /** Behind them, out of focus. Default 'country'. */
  place?: 'city' | 'country' | 'motorway' | 'plain';
  time?: 'day' | 'night';
  /** Or large traffic lights. */
  lights?: Pick<TrafficLight, 'colour' | 'kind' | 'arrow' | 'flashingArrow'>[];
}
