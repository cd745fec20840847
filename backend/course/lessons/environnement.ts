/*
 * Supplies the environment lessons, on using less fuel, choosing transport, pollution stickers,
 * noise and waste. The import is type-only, so it disappears at run time and this module loads
 * nothing from lesson.ts; every picture here is written out as an object literal. Calling a helper
 * such as bars or signs would need a value import as well. The Lesson[] annotation has the
 * compiler check those literals, but it cannot tell whether a picture suits the paragraph it
 * illustrates.
 */
import type { Lesson } from '../lesson.ts';

/**
 * Ids continue the same pattern in four digits, from 1001 in array order. In the red-light scene
 * the light is at 70 and the crossroads at 73, so the light stands just before the junction; move
 * them together. Pictos are bare names here, while the roadworthiness lesson in divers pairs each
 * with a caption. Document pictures vary with kind: the energy label takes a value from the A to G
 * scale in its text, and the Crit’Air sticker takes its number as the string '1'. The motorway
 * saving of 3 to 5 litres is per 500 km, or 0.6 to 1 litre per 100 km.
 */
export const lessons: Lesson[] = [
  {
    id: 1001,
    subtheme: 'Consommer moins',
    name: 'L’éco-conduite',
    paragraphs: [
      {
        title: 'Une conduite souple',
        picture: { view: 'dashboard', speed: 50, rpm: 1.8, gear: '4', telltales: ['eco'] },
        text: `Démarre sans faire chauffer le moteur à l’arrêt. Monte les rapports tôt, vers *2 000 à 2 500 tours* par minute, et garde une allure régulière : sur une autoroute dégagée, le régulateur t’y aide. Si le moteur vibre et peine, rétrograde.
        Tu économises jusqu’à *15 %* de carburant.`,
      },
      {
        title: 'Anticiper',
        picture: {
          view: 'road',
          mirror: false,
          zoom: 2,
          junction: { kind: 'crossroads', at: 73 },
          lights: [{ colour: 'red', at: 70, size: 2.2 }],
        },
        text: `Un feu rouge au loin ? Lève le pied en laissant la vitesse enclenchée : en *frein moteur*, tu ne consommes presque rien. Au point mort, le moteur consomme pour tourner.
        Pour un arrêt qui dure, coupe-le. En stationnement, c’est obligatoire. Le Stop and Start le fait pour toi, et le relance seul.`,
      },
      {
        title: 'Le poids, l’air et la clim',
        text: `Tout cela fait grimper la consommation :
        - la vitesse : 10 km/h de moins sur autoroute épargnent 3 à 5 litres sur 500 km ;
        - un coffre de toit, même vide ;
        - des pneus sous-gonflés ;
        - la climatisation : ne la règle pas à plus de 4 ou 5 °C sous l’air du dehors.`,
      },
    ],
    memo: 'chaque coup de frein jette du carburant déjà payé.',
  },
  {
    id: 1002,
    subtheme: 'Consommer moins',
    name: 'Choisir son moyen de transport',
    paragraphs: [
      {
        title: 'Les petits trajets',
        picture: { view: 'thing', thing: 'pictos', pictos: ['walking', 'bicycle', 'bus', 'train'] },
        text: `Un moteur froid consomme et pollue bien plus pendant les premiers kilomètres. Sous *2 km*, la marche ou le vélo vont souvent aussi vite.
        Plus loin, pense au bus, au train ou au covoiturage, où l’on partage les frais sans faire de bénéfice.`,
      },
      {
        title: 'Ce que rejette une voiture',
        picture: { view: 'thing', thing: 'document', kind: 'energy-label', value: 'B' },
        text: `Le *CO2* réchauffe le climat : l’étiquette énergie dit combien une voiture en rejette par kilomètre, de A à G.
        Les *particules* et les oxydes d’azote abîment les poumons. Une voiture bien entretenue en émet moins. Une fumée noire ou une fuite d’huile se font réparer sans attendre.`,
      },
    ],
    memo: 'le kilomètre le plus propre est celui qu’on ne fait pas en voiture.',
  },
  {
    id: 1003,
    subtheme: 'Polluer moins',
    name: 'Crit’Air et les pics de pollution',
    paragraphs: [
      {
        title: 'La vignette Crit’Air',
        picture: { view: 'thing', thing: 'document', kind: 'critair', title: '1' },
        text: `Collée sur le pare-brise, elle classe la voiture d’après son énergie et son âge. La verte est pour l’électrique et l’hydrogène, puis viennent les numéros *1 à 5*. Les voitures les plus anciennes n’en ont pas.`,
      },
      {
        title: 'Les zones à faibles émissions',
        picture: { view: 'sign', place: 'city', signs: ['B56'] },
        text: `Dans une ZFE, la vignette est obligatoire et les véhicules les plus polluants sont interdits. Chaque métropole fixe ses classes et ses horaires : lis le panonceau. L’amende est de *68 €*.
        Lors d’un pic de pollution, le préfet peut partout *baisser les vitesses* ou ne laisser rouler que certaines vignettes.`,
      },
    ],
    memo: 'plus le chiffre est petit, plus la voiture est propre.',
  },
  {
    id: 1004,
    subtheme: 'Polluer moins',
    name: 'Le bruit et les déchets',
    paragraphs: [
      {
        title: 'Le bruit pollue aussi',
        picture: { view: 'sign', place: 'city', signs: ['B16'] },
        text: `La nuit, un seul véhicule bruyant peut réveiller toute une ville. Un échappement modifié coûte *135 €*, et le véhicule peut être immobilisé.
        En agglomération, tu ne klaxonnes qu’en cas de *danger immédiat*. Ailleurs, de jour, un bref avertissement est permis.`,
      },
      {
        title: 'Rien dans la nature',
        picture: { view: 'thing', thing: 'pictos', pictos: ['droplet', 'battery', 'recycle'] },
        text: `Huile, batterie et pneus usés vont *en déchèterie* ou chez le vendeur, jamais à l’égout. Lave ta voiture en station, où l’eau est traitée.
        Jeter un déchet par la fenêtre coûte 135 €, et un mégot suffit à brûler une forêt.`,
      },
    ],
    memo: 'ce qui sort de la voiture va au tri, pas au fossé.',
  },
];
