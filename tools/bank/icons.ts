// Writes the pictograms of the question bank's pictures to backend/bank/scenes/: icons.ts (one colour, 256 × 256) and pictos.ts (coloured, 32 × 32). Format them afterwards.
import { readFileSync, writeFileSync } from 'node:fs';

/**
 * Two folders up from this one, so the reads and writes below reach the same places whatever
 * folder the script is started from.
 */
const root = new URL('../../', import.meta.url);

/**
 * The space that ends each piece keeps its last name apart from the first of the next, and the
 * final piece has none, since split would make an empty name of it. Each name has to match a file
 * of the fill style, or the read below throws.
 */
const ICONS = (
  'bicycle motorcycle moped scooter tractor car taxi police-car truck-trailer bus tram train person-simple-walk person-simple-run person-simple-bike ' +
  'wheelchair phone phone-call gas-pump charging-station tent toilet fire-extinguisher airplane-tilt first-aid-kit engine headlights car-battery thermometer ' +
  'seatbelt seat fan fire wrench steering-wheel wind tire drop baby plug leaf key warning hand-palm anchor camera'
).split(' ');

/**
 * From the name that our scenes file gets to the name in the emoji set. The two may differ:
 * "water" is drawn with the set's "glass-of-milk".
 */
const PICTOS: Record<string, string> = {
  eye: 'eye',
  ear: 'ear',
  brain: 'brain',
  heart: 'red-heart',
  pill: 'pill',
  syringe: 'syringe',
  stethoscope: 'stethoscope',
  bed: 'bed',
  'sleeping-face': 'sleeping-face',
  'yawning-face': 'yawning-face',
  'dizzy-face': 'face-with-spiral-eyes',
  'angry-face': 'angry-face',
  glasses: 'glasses',
  sunglasses: 'sunglasses',
  beer: 'beer-mug',
  wine: 'wine-glass',
  cocktail: 'cocktail-glass',
  'herbal-leaf': 'herb',
  cigarette: 'cigarette',
  coffee: 'hot-beverage',
  water: 'glass-of-milk',
  food: 'fork-and-knife-with-plate',
  clock: 'three-oclock',
  hourglass: 'hourglass-not-done',
  alarm: 'alarm-clock',
  calendar: 'calendar',
  phone: 'mobile-phone',
  headphones: 'headphone',
  camera: 'camera',
  money: 'euro-banknote',
  card: 'credit-card',
  coins: 'coin',
  scales: 'balance-scale',
  'police-officer': 'police-officer',
  'police-car': 'police-car',
  ambulance: 'ambulance',
  'fire-engine': 'fire-engine',
  car: 'automobile',
  bus: 'bus',
  train: 'locomotive',
  bicycle: 'bicycle',
  motorcycle: 'motorcycle',
  scooter: 'motor-scooter',
  walking: 'person-walking',
  plane: 'airplane',
  ship: 'ferry',
  leaf: 'leaf-fluttering-in-wind',
  tree: 'deciduous-tree',
  seedling: 'seedling',
  globe: 'globe-showing-europe-africa',
  cloud: 'cloud',
  factory: 'factory',
  fuel: 'fuel-pump',
  plug: 'electric-plug',
  battery: 'battery',
  bulb: 'light-bulb',
  recycle: 'recycling-symbol',
  bin: 'wastebasket',
  speaker: 'speaker-high-volume',
  mute: 'muted-speaker',
  droplet: 'droplet',
  fire: 'fire',
  snowflake: 'snowflake',
  sun: 'sun',
  moon: 'crescent-moon',
  thermometer: 'thermometer',
  wind: 'wind-face',
  key: 'key',
  wrench: 'wrench',
  toolbox: 'toolbox',
  gear: 'gear',
  shield: 'shield',
  lock: 'locked',
  warning: 'warning',
  stop: 'no-entry',
  check: 'check-mark-button',
  cross: 'cross-mark',
  question: 'red-question-mark',
  document: 'page-facing-up',
  pencil: 'pencil',
  envelope: 'envelope',
  bandage: 'adhesive-bandage',
  hospital: 'hospital',
  house: 'house',
  school: 'school',
  baby: 'baby',
  child: 'child',
  dog: 'dog-face',
  luggage: 'luggage',
  megaphone: 'megaphone',
  seat: 'seat',
  helmet: 'rescue-workers-helmet',
  vest: 'safety-vest',
  'chart-up': 'chart-increasing',
  'chart-down': 'chart-decreasing',
  people: 'busts-in-silhouette',
  pregnant: 'pregnant-woman',
};

const icons = Object.fromEntries(
  ICONS.map((name) => {
    // Only the outlines are kept. The space before d= stops the pattern from matching inside a
    // longer attribute such as id=. An icon of several paths becomes one string, joined in the
    // order of the file; one without a path would give an empty string and no error.
    const file = readFileSync(
      new URL(`node_modules/@phosphor-icons/core/assets/fill/${name}-fill.svg`, root),
      'utf8',
    );
    return [name, [...file.matchAll(/ d="([^"]+)"/g)].map((m) => m[1]).join('')];
  }),
);
const set = JSON.parse(
  readFileSync(new URL('node_modules/@iconify-json/fluent-emoji-flat/icons.json', root), 'utf8'),
);
/**
 * Tries the name itself, then the icon that an alias points to (one step only), then the name with
 * "-default" behind it: "child" would end at "child-default". A name without an alias looks up the
 * key undefined, finds nothing and falls through to the last try.
 */
const body = (name: string): string => {
  const at =
    set.icons[name] ?? set.icons[set.aliases?.[name]?.parent] ?? set.icons[`${name}-default`];
  // Thrown while the pictos are gathered, which is before either file is written, so a wrong name
  // leaves both files as they were.
  if (!at) throw new Error(`No pictogram "${name}"`);
  return at.body;
};
const pictos = Object.fromEntries(Object.entries(PICTOS).map(([name, from]) => [name, body(from)]));

/**
 * Replaces the whole file. JSON is also a valid TypeScript literal, so the data needs no other
 * conversion.
 */
const write = (file: string, comment: string, name: string, data: object) =>
  writeFileSync(
    new URL(`backend/bank/scenes/${file}`, root),
    `// Written by tools/bank/icons.ts. ${comment}\nexport const ${name} = ${JSON.stringify(data, null, 1)};\n`,
  );
write('icons.ts', 'Outlines in one colour, 256 × 256.', 'ICONS', icons);
write('pictos.ts', 'Coloured pictograms, 32 × 32.', 'PICTOS', pictos);
