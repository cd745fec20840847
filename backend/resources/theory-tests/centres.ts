export interface Centre {
  id_laposte: string;
  site_name: string;
  address: string;
  zipcode: string;
  city: string;
  latitude: number;
  longitude: number;
  /** It has no slot to give. */
  isFull: boolean;
}

const TOWNS = [
  { name: 'Paris', postcode: '75001', lat: 48.8566, lng: 2.3522 },
  { name: 'Lyon', postcode: '69001', lat: 45.7578, lng: 4.832 },
];

/** The centres of every town: name, address, and how far north and east of its middle. */
const SITES = [
  ['Centre', '4 place de la Poste', 0.002, 0.001],
  ['Gare', '27 avenue de la Gare', -0.006, 0.011],
  ['Nord', '112 route des Acacias', 0.014, -0.004],
] as const;

const centres: Centre[] = TOWNS.flatMap((town, place) =>
  SITES.map(([name, address, north, east], i) => ({
    id_laposte: `${place + 1}${i}`,
    site_name: `${town.name} ${name}`,
    address,
    zipcode: town.postcode,
    city: town.name,
    latitude: town.lat + north,
    longitude: town.lng + east,
    isFull: name === 'Nord',
  })),
);

export const centreById = (id: string): Centre | undefined =>
  centres.find(({ id_laposte }) => id_laposte === id);

export const centresIn = (department: string): Centre[] =>
  centres.filter(({ zipcode }) => zipcode.startsWith(department));

/** The six nearest, the nearest first. */
export function centresNear(lat: number, lng: number): Centre[] {
  const far = (to: Centre) => Math.hypot(to.latitude - lat, (to.longitude - lng) * 0.7);
  return centres.toSorted((a, b) => far(a) - far(b)).slice(0, 6);
}
