/*
 * Pins how amounts become price texts: each row runs one amount through three writers, with
 * missing and unreadable amounts among them.
 */
import { euros, hourlyPrice, offerPrice, eurosOfCents, priceText } from './money';

it.each([
  [1299, '1299', '1299€'],
  ['1299.9', '1299,90', '1299,90€'],
  [12.345, '12,35', '12,35€'],
  [1.1 * 100, '110', '110€'],
  [0, '0', ''],
  [null, '', ''],
  [undefined, '', ''],
  [NaN, '', ''],
  ['990€', '', '990€'],
])('%s is the price "%s", on a card "%s"', (amount, text, onCard) => {
  // `euros` adds its sign even to an empty text: null gives "€" there, and nothing on a card.
  expect([priceText(amount), euros(amount), offerPrice(amount)]).toEqual([
    text,
    `${text}€`,
    onCard,
  ]);
});

it('writes hourly prices and refunds', () => {
  expect([hourlyPrice(1110, 30), hourlyPrice(1000, 30)]).toEqual(['37€/h', '33,33€/h']);
  expect([4550, '1500', null, 'x'].map(eurosOfCents)).toEqual(['45,50€', '15€', '0€', '0€']);
});
