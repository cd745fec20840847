// Scenes seen from close by: people in the car, and things.
import type { Vehicle } from './scene.ts';

// ------------------------------------------------------------------ people in the car

export interface CabinScene {
  view: 'cabin';
  /** 'wheel': driver from the side, at the wheel (default); 'back': the back seat from the front; 'front': driver and passenger through the windscreen. */
  seen?: 'wheel' | 'back' | 'front';
  driver?: 'calm' | 'tired' | 'yawning' | 'angry' | 'ill' | 'dazzled' | 'happy' | 'elder' | 'none';
  /** In the driver's hand, or at the ear. */
  holds?: 'phone' | 'phone-ear' | 'drink' | 'food' | 'cigarette' | 'tablet' | 'make-up';
  /** What else is seen. */
  // prettier-ignore
  with?: (
    | 'earphones' | 'headset' | 'glasses' | 'sunglasses' | 'satnav' | 'phone-holder'
    | 'hands-on-wheel' | 'coffee' | 'loud-music' | 'dog' | 'coat'
  )[];
  /** Default on. 'off' holds for all in the picture; 'under-arm', 'twisted': worn wrongly. */
  belt?: 'on' | 'off' | 'under-arm' | 'twisted';
  /** Head rest: default right. */
  headrest?: 'right' | 'low' | 'none';
  /** Back of the seat: default upright. */
  seat?: 'right' | 'too-far' | 'too-close' | 'lying';
  /** View 'front': beside the driver; view 'back': from left to right, up to three. 'baby-rear': in a shell facing backwards; 'child-seat': facing ahead; 'booster'; 'child-belt': too small for the belt, which lies on the neck; 'pregnant-over', '-under' (back seat): where the lap strap passes. */
  // prettier-ignore
  passengers?: (
    | 'adult' | 'pregnant' | 'baby-rear' | 'child-seat' | 'booster' | 'child-belt' | 'child-free'
    | 'dog' | 'dog-net' | 'bags' | 'empty' | 'on-lap' | 'feet-up' | 'adult-free'
    | 'pregnant-over' | 'pregnant-under'
  )[];
  time?: 'day' | 'night';
}

// ------------------------------------------------------------------ things that are not a road

export type ThingScene = {
  view: 'thing';
  place?: 'plain' | 'road' | 'garage' | 'home' | 'night';
} & (
  | {
      thing: 'tyre';
      state?: 'new' | 'limit' | 'worn' | 'cut' | 'flat' | 'under' | 'over' | 'uneven';
      gauge?: string;
      label?: 'summer' | 'winter' | 'all-season';
    }
  /** A tyre cut across, with its wear indicators. */
  | { thing: 'groove'; millimetres: number }
  | { thing: 'tread'; worn: 'edges' | 'centre' | 'side' }
  | { thing: 'sidewall'; words: string; alpine?: boolean }
  /** The red lead between two batteries. */
  | { thing: 'jump-leads'; crossed?: boolean }
  /** A variable message sign; "|" starts a new line. */
  | { thing: 'board'; words: string }
  /** Opened bonnet; one cap may be marked with an arrow. */
  | {
      thing: 'engine';
      mark?: 'oil' | 'coolant' | 'washer' | 'brake-fluid' | 'battery' | 'air-filter';
      level?: 'low' | 'right' | 'high';
    }
  /** Dipstick or tank with MIN and MAX. */
  | {
      thing: 'level';
      of: 'oil' | 'coolant' | 'brake-fluid' | 'washer';
      level: 'low' | 'right' | 'high';
    }
  | {
      thing: 'boot';
      // prettier-ignore
      load?: (
        | 'suitcases' | 'loose-boxes' | 'dog' | 'net' | 'triangle' | 'vest' | 'shopping'
        | 'spare-wheel' | 'on-shelf'
      )[];
      above?: boolean;
    }
  | {
      thing: 'fuel';
      kind?: 'petrol' | 'diesel' | 'charging' | 'lpg' | 'hydrogen';
      labels?: ('E5' | 'E10' | 'E85' | 'B7' | 'B10' | 'XTL' | 'LPG' | 'CNG' | 'H2')[];
      smoker?: boolean;
      phone?: boolean;
    }
  /** Medicine box with its pictogram: 1 yellow, 2 orange, 3 red. `wordless`: without the advice beside it. */
  | { thing: 'medicine'; level: 1 | 2 | 3; name?: string; wordless?: boolean }
  /** A paper or card, with your own lines. 'licence', 'registration', 'insurance', 'inspection', 'constat', 'fine', 'telepoints', 'letter', 'critair' (title = its number or E). */
  | {
      thing: 'document';
      // prettier-ignore
      kind:
        | 'licence' | 'registration' | 'insurance' | 'inspection' | 'constat' | 'fine' | 'points'
        | 'letter' | 'critair' | 'energy-label' | 'tyre-label' | 'prescription' | 'notice';
      title?: string;
      lines?: string[];
      value?: string;
      onPhone?: boolean;
    }
  | {
      thing: 'phone';
      text?: string;
      caller?: string;
      app?: 'call' | 'message' | 'satnav' | 'licence' | 'emergency';
    }
  | {
      thing: 'kit';
      // prettier-ignore
      items: (
        | 'triangle' | 'vest' | 'extinguisher' | 'first-aid' | 'jack' | 'spare-wheel' | 'lamp'
        | 'chains' | 'cables' | 'scraper' | 'gloves' | 'helmet' | 'bulbs' | 'defibrillator'
        | 'breathalyser' | 'mirror'
      )[];
    }
  /** Somebody hurt on the ground. */
  | {
      thing: 'casualty';
      state?: 'awake' | 'unconscious' | 'bleeding' | 'on-side' | 'trapped' | 'helmet';
      helper?:
        'none' | 'opens-airway' | 'phones' | 'massage' | 'massage-belly' | 'presses' | 'covers';
      nearby?: 'car' | 'burning-car' | 'motorcycle' | 'bicycle';
    }
  /** A car from the side, at rest. */
  | {
      thing: 'car';
      // prettier-ignore
      shows?: (
        | 'door-open' | 'driver-gets-out' | 'bonnet-open' | 'boot-open' | 'roof-box' | 'roof-bikes'
        | 'trailer' | 'caravan' | 'heavy-boot' | 'frost' | 'snow-roof' | 'smoke' | 'fire'
        | 'hazard' | 'beams-too-high' | 'flat-tyre' | 'charging' | 'washing' | 'triangle'
        | 'child-behind' | 'cyclist-behind' | 'uphill' | 'downhill' | 'kerb' | 'open-windows'
        | 'air-conditioning' | 'leak' | 'tow-rope' | 'planks' | 'planks-marked'
        | 'planks-ahead' | 'exhaust'
      )[];
      /** Written on a scale under the planks' end. */
      overhang?: string;
      colour?: Vehicle['colour'];
    }
  /** Drinks that hold as much alcohol; or other amounts. */
  | {
      thing: 'drinks';
      items: ('beer' | 'wine' | 'spirits' | 'cocktail' | 'water' | 'coffee' | 'juice')[];
      text?: string;
    }
  /** Bars beside one another, such as the parts of a stopping distance. `label` under it, `value` in it. */
  | {
      thing: 'bars';
      bars: {
        label: string;
        value: string;
        size: number;
        colour?: 'orange' | 'blue' | 'green' | 'red' | 'grey';
      }[];
      title?: string;
    }
  /** A hand on something inside the car. */
  | {
      thing: 'control';
      // prettier-ignore
      of:
        | 'handbrake' | 'gear' | 'ignition' | 'start-button' | 'wheel' | 'pedals' | 'lights-stalk'
        | 'wiper-stalk' | 'inside-mirror' | 'outside-mirror' | 'headrest' | 'belt-buckle'
        | 'isofix' | 'airbag-switch' | 'hazard-button' | 'child-lock' | 'heating';
      /** On the button, the gear gate or the heating's screen; 'ON' or 'OFF' turns the airbag's switch. */
      text?: string;
      /** A mirror that is badly set. */
      askew?: boolean;
    }
  /** One to four pictograms in a row, with a word under each if you like. For what no other picture shows. */
  | { thing: 'pictos'; pictos: (Picto | { picto: Picto; text: string })[]; title?: string }
);

// prettier-ignore
export type Picto =
  | 'eye' | 'ear' | 'brain' | 'heart' | 'pill' | 'syringe' | 'stethoscope' | 'bed'
  | 'sleeping-face' | 'yawning-face' | 'dizzy-face' | 'angry-face' | 'glasses' | 'sunglasses'
  | 'beer' | 'wine' | 'cocktail' | 'herbal-leaf' | 'cigarette' | 'coffee' | 'water' | 'food'
  | 'clock' | 'hourglass' | 'alarm' | 'calendar' | 'phone' | 'headphones' | 'camera' | 'money'
  | 'card' | 'coins' | 'scales' | 'police-officer' | 'police-car' | 'ambulance' | 'fire-engine'
  | 'car' | 'bus' | 'train' | 'bicycle' | 'motorcycle' | 'scooter' | 'walking' | 'plane' | 'ship'
  | 'leaf' | 'tree' | 'seedling' | 'globe' | 'cloud' | 'factory' | 'fuel' | 'plug' | 'battery'
  | 'bulb' | 'recycle' | 'bin' | 'speaker' | 'mute' | 'droplet' | 'fire' | 'snowflake' | 'sun'
  | 'moon' | 'thermometer' | 'wind' | 'key' | 'wrench' | 'toolbox' | 'gear' | 'shield' | 'lock'
  | 'warning' | 'stop' | 'check' | 'cross' | 'question' | 'document' | 'pencil' | 'envelope'
  | 'bandage' | 'hospital' | 'house' | 'school' | 'baby' | 'child' | 'dog' | 'luggage'
  | 'megaphone' | 'seat' | 'helmet' | 'vest' | 'chart-up' | 'chart-down' | 'people' | 'pregnant';
