/*
 * Holds fixed French street and park names; `streetName` hands its keys on to `oneOf`, so the keys
 * settle which name comes back and callers never index the list.
 */
import { oneOf } from './chance.ts';

export const STREETS = `de la République|Victor Hugo|Jean Jaurès|Pasteur|de la Gare|des Écoles
Gambetta|de la Paix|du Marché|des Lilas|Voltaire|Émile Zola|Jean Moulin|de la Liberté|Carnot
des Tilleuls|du Stade|Marie Curie|Molière|du Moulin|de Verdun|George Sand|des Acacias|Lafayette
Garibaldi|du Château|Jules Ferry|des Jardins|Colette|du Port|Louise Michel|de la Fontaine`.split(
  /[|\n]/,
);

export const PARKS = ['des Cèdres', 'de la Roseraie', 'du Belvédère', 'des Sources', 'Bellevue'];

export const streetName = (...keys: (string | number)[]): string => oneOf(STREETS, ...keys);
