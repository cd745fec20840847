/*
 * Supplies the advice sheets as plain data, in the order of the array. Figures that depend on the
 * test's rules are worked out from theoryTest when the module loads and written into the texts, so
 * they stay fixed for the run; the other numbers are part of the prose. The section helper builds
 * the headed sections. The key figure, the title and the trivia title are left out where a sheet
 * has none. Where a title is given beside the name, changing it does not change the list, since
 * SheetRow shows the name.
 */
import { theoryTest } from '../../../../environments/exam-rules';
import type { Sheet } from './sheet';

/**
 * Key figures are texts, hence the String() around each result. If questions were 40 and passMark
 * 35, the first sheet would show 5 as the most mistakes allowed, the sheet on readiness 37 as the
 * score to aim for, and the sheet on plateaus would speak of being at 31. Some sentences spell the
 * offset out in words: passMark - 4 goes with 'quatre questions' and passMark + 2 with 'deux
 * points d’avance', so the number and the wording have to change together. The half hour given for
 * the test is plain text too, and does not follow questions or seconds.
 */
const { fee, passMark, questions, seconds } = theoryTest;

/**
 * Puts the heading first as an object and leaves each further argument as a paragraph of its own,
 * in order: a heading with two texts gives three entries. With no text the result is the heading
 * alone, as in the closing good-luck lines. A section without a heading can't be made this way,
 * since the first argument always becomes one; the sheet on revising therefore writes its first
 * section as a bare array. Tables, lists, pictures and tags don't fit either, because the
 * paragraphs are typed as strings.
 */
const section = (heading: string, ...paragraphs: string[]) => [{ heading }, ...paragraphs];

/** The sheets on preparing and taking the theory test. */
export const adviceSheets: Sheet[] = [
  {
    name: 'Les 4 règles de base pour le code de la route',
    opening: ['Pas besoin d’une mémoire d’éléphant : quatre bonnes habitudes suffisent. 💪'],
    sections: [
      section(
        'Un peu tous les jours ⏰',
        'Vingt minutes par jour valent mieux que trois heures le dimanche. Choisis un moment fixe, dans le bus ou après le dîner, et tiens-t’y.',
      ),
      section(
        'Comprendre avant de retenir 💡',
        'Chaque règle protège quelqu’un. Demande-toi qui, et de quoi : tu retrouveras la réponse même quand l’image change.',
      ),
      section(
        'Lire toutes les corrections 📝',
        'Même quand tu as juste. Une bonne réponse trouvée par chance est une faute qui attend le jour de l’examen.',
      ),
      section(
        'Regarder la vraie route 👀',
        'À pied ou en passager, joue au conducteur : qui passe en premier ? À quelle vitesse peut-on rouler ici ? C’est de l’entraînement gratuit.',
      ),
      section('Bonne chance, tu vas y arriver ! 🤞'),
    ],
    keyFigure: String(questions - passMark),
    recap: [
      `C’est le nombre de fautes que tu peux faire, au plus, sur les ${questions} questions de l’examen.`,
    ],
    trivia: [
      'Ton cerveau range ce qu’il a appris pendant que tu dors. Une règle revue le lendemain tient bien mieux qu’une règle lue deux fois de suite.',
    ],
  },
  {
    name: 'Comment réviser efficacement son code de la route ?',
    opening: ['Apprendre, t’entraîner, te tester : trois étapes, dans cet ordre. 📚'],
    sections: [
      [
        'Avec Quorna, tout tient dans ta poche. Choisis ce qui convient à ton niveau et au temps que tu as devant toi.',
      ],
      section(
        'Deux minutes ? Un cours 💡',
        'Commence par la signalisation et la circulation, qui servent partout. Après chaque thème, lance sa série thématique pour voir ce qui est resté.',
      ),
      section(
        'Un quart d’heure ? Une série 🚦',
        'Les séries simples mélangent les thèmes et corrigent chaque question tout de suite. Finis par « Mes erreurs », qui te repose celles que tu as ratées.',
      ),
      section(
        'Une demi-heure ? Un examen blanc ⏱️',
        'Mets-toi dans les conditions du jour J : au calme, notifications coupées, sans pause et sans aide.',
        'À la fin, relis chacune de tes fautes et retourne au cours qui en parle.',
      ),
      section('Bonnes révisions, et bonne chance ! 🤞'),
    ],
    keyFigure: '20',
    recap: ['Vingt minutes par jour, c’est déjà dix heures de code en un mois.'],
    trivia: [
      'Chercher une réponse dans ta tête la fixe mieux que la relire. Ferme le cours, et explique la règle à voix haute.',
    ],
  },
  {
    name: 'Code de la route : les 5 fautes à éviter !',
    opening: [
      'Bien des points se perdent sur des règles que l’on connaît. Voici comment garder les tiens. 🎯',
    ],
    sections: [
      section(
        '1. Lire trop vite',
        '« Je peux » n’est pas « je dois », et « m’arrêter » n’est pas « stationner ». Lis la question et toutes les réponses jusqu’au bout.',
      ),
      section(
        '2. Oublier un coin de l’image',
        'Fais toujours le même tour : la route, les panneaux et leurs panonceaux, le sol, les rétroviseurs, le tableau de bord.',
      ),
      section(
        '3. Ne cocher qu’une réponse',
        'L’écran te dit si une ou plusieurs réponses sont attendues. S’il en faut plusieurs, juge-les une par une : une réponse incomplète est fausse.',
      ),
      section(
        '4. Chercher un piège',
        'Les questions ne sont pas écrites pour te tromper. Réponds avec ce que tu vois, sans inventer ce qui pourrait se cacher hors de l’image.',
        'Si tu hésites encore, choisis ce qui protège le plus fragile.',
      ),
      section(
        '5. Ruminer la question d’avant',
        'Elle est passée, et tu as le droit de te tromper. Y repenser te ferait rater la suivante.',
        'Souffle une fois, et repars de zéro à chaque image.',
      ),
    ],
    keyFigure: '1',
    recap: [
      'Chaque question vaut un point, facile ou difficile. Donne-leur à toutes la même attention.',
    ],
    trivia: [
      'Une mauvaise réponse ne coûte pas plus qu’une absence de réponse : tente toujours ta chance.',
      'Certaines questions te mettent à la place d’un motard, d’un cycliste ou d’un piéton. Regarde d’abord qui tu es !',
    ],
  },
  {
    name: 'J’ai atteint un palier : comment réduire mon nombre de fautes ?',
    opening: [
      'Toujours huit ou dix fautes ? C’est normal, et c’est le moment de changer de méthode. ⛰',
    ],
    sections: [
      section(
        'Trouve tes thèmes faibles 📊',
        'Tes fautes ne tombent pas au hasard. Regarde tes résultats par thème, prends le plus faible, relis son cours et refais sa série.',
      ),
      section(
        'Trie tes erreurs 📝',
        'Pour chacune, note la cause : je ne savais pas, je n’ai pas vu, ou j’ai mal lu. La première se soigne avec le cours, les deux autres en prenant ton temps.',
      ),
      section(
        'Refais-les jusqu’au bout 🎯',
        '« Mes erreurs » te repose les questions ratées. Avant de cocher, dis pourquoi la réponse est juste : reconnaître l’image ne suffit pas.',
      ),
      section(
        'Lève le pied 😴',
        'Après deux séries de suite, ton attention baisse et les fautes reviennent, même sur ce que tu sais.',
        'Accorde-toi un jour sans série. On franchit souvent un palier juste après une pause.',
      ),
    ],
    keyFigure: String(passMark),
    recap: [
      `C’est le score à atteindre sur ${questions}. Si tu es à ${passMark - 4}, il ne te manque que quatre questions.`,
    ],
    trivia: [
      'Une erreur dont on était sûr se corrige très bien : la surprise grave la bonne réponse dans la mémoire.',
    ],
  },
  {
    name: 'Comment savoir si je suis prêt.e à  passer le code ?',
    title: 'Comment savoir si je suis prêt à passer le code ?',
    opening: [
      'Un bon score un soir de chance ne dit pas grand-chose.',
      'Ce qui compte, c’est de réussir à chaque fois. 🎯',
    ],
    sections: [
      section(
        'Regarde ta courbe 📊',
        `Ouvre tes « [statistiques] » : tes derniers scores doivent rester à ${passMark} ou plus, sans grand écart d’un jour à l’autre.`,
      ),
      section(
        'Enchaîne les examens blancs ⏱️',
        'Fais-les comme le vrai : chronométrés, sans pause et sans aide.',
        'Choisis-en de nouveaux, sinon tu testes ta mémoire des images.',
        'Cinq réussites de suite, sur plusieurs jours, sont un très bon signe.',
      ),
      section(
        'Ne laisse aucun thème de côté 📚',
        'Tous tombent à l’examen. Les premiers secours, la mécanique et l’environnement s’apprennent vite : ce sont des points faciles.',
      ),
      section(
        'Garde une marge 💪',
        'Le jour J, le trac peut te coûter une ou deux questions.',
        'Si tu y es presque, réserve pour dans deux semaines : une date aide à s’y mettre.',
      ),
    ],
    keyFigure: String(passMark + 2),
    recap: [
      `C’est le score que nous te conseillons de viser à l’entraînement : deux points d’avance sur les ${passMark} demandés.`,
    ],
    triviaTitle: 'Le savais-tu ?',
    trivia: ['Une fois réussi, ton code reste valable cinq ans pour passer la conduite.'],
  },
  {
    name: 'Nos conseils pour bien se préparer la veille de l’examen',
    opening: ['Le travail est fait. Ce soir, ta mission est d’arriver en forme demain ! 😎'],
    sections: [
      section(
        'Révise léger 📚',
        'Relis les fiches récap’ et leurs chiffres clés. Une série au plus : un mauvais score dû à la fatigue ne ferait que t’inquiéter.',
      ),
      section(
        'Prépare tes papiers 📝',
        'Mets dans ton sac ta convocation et une pièce d’identité valable, l’original et non une photo. Sans elle, tu ne peux pas passer l’épreuve.',
      ),
      section(
        'Repère le trajet 🚗',
        'Vérifie l’adresse, l’heure et les horaires de transport. Prévois un bon quart d’heure d’avance : les retardataires ne sont pas admis.',
      ),
      section(
        'Pense à autre chose 🎵',
        'Marche, écoute de la musique, dîne tranquillement. Évite l’alcool et les boissons énergisantes, qui abîment le sommeil.',
      ),
      section(
        'Dors 😴',
        'Règle deux réveils, pose ton téléphone et couche-toi à ton heure habituelle. Demain, prends un vrai petit-déjeuner.',
      ),
    ],
    keyFigure: '8',
    recap: ['Huit heures de sommeil te rapporteront plus de points qu’une nuit de révisions.'],
    trivia: [
      'Demain, pas de devinette : à chaque question, l’écran te dira si une ou plusieurs réponses sont attendues.',
      'Souffler lentement calme le cœur. Inspire pendant quatre secondes, expire pendant six, et recommence cinq fois.',
    ],
  },
  {
    name: 'Le déroulé de l’examen du code de la route.',
    title: 'Le déroulé de l’examen du code de la route',
    opening: ['Une demi-heure environ, et aucune surprise si tu sais ce qui t’attend. ⏱️'],
    sections: [
      section(
        'À ton arrivée 📝',
        'On vérifie ta convocation et ta pièce d’identité. Tu éteins ton téléphone, tu ranges tes affaires, et tu reçois un écran et un casque.',
      ),
      section(
        'Avant de commencer 👀',
        'Les consignes et quelques questions d’essai, qui ne comptent pas, te montrent comment répondre. Règle le son, et signale tout de suite ce qui ne marche pas.',
      ),
      section(
        'Pendant l’épreuve 🎯',
        `Les ${questions} questions sont affichées et lues, sur une image ou parfois une courte vidéo. L’écran te dit si une ou plusieurs réponses sont attendues. Tu as environ ${seconds} secondes pour cocher, et tu ne peux pas revenir en arrière.`,
      ),
      section(
        'Le résultat 🎉',
        `Il ne t’est pas donné sur place : tu le reçois par email, en général sous un ou deux jours. Avec ${passMark} bonnes réponses ou plus, tu as ton code !`,
      ),
    ],
    keyFigure: String(questions),
    recap: ['C’est le nombre de questions, tirées d’une banque qui en compte environ mille.'],
    trivia: [
      'Ton voisin n’a pas la même série que toi. S’il finit avant, cela ne veut rien dire !',
    ],
  },
  {
    name: 'Comment rebondir après avoir raté son code ?',
    opening: [
      'Rater son code arrive à beaucoup de monde, et n’a jamais empêché de bien conduire. 💪',
    ],
    sections: [
      section(
        'Souffle un peu 🍫',
        'La déception est normale. Prends un jour ou deux, pas un mois : ce que tu as appris est encore là.',
      ),
      section(
        'Lis ton résultat 📊',
        'Combien de points t’a-t-il manqué ? Note les questions qui t’ont fait hésiter, tant que tu t’en souviens.',
      ),
      section(
        'Cherche la vraie cause 🧐',
        'Une règle inconnue se retrouve dans le cours. Le manque de temps et le trac se soignent avec des examens blancs.',
      ),
      section(
        'Fais-toi un plan 📝',
        'Chaque jour, un thème faible et « Mes erreurs ». Deux fois par semaine, un examen blanc pour mesurer tes progrès.',
      ),
      section(
        'Reprends une date 🚀',
        'Réserve dès que tu réussis cinq examens blancs de suite. Cette fois, tu connais la salle, l’écran et le rythme.',
      ),
    ],
    recap: [
      `Chaque passage coûte ${fee} €, et tu peux te représenter autant de fois qu’il le faut.`,
    ],
    trivia: ['Ton permis ne dira jamais en combien de fois tu as eu ton code.'],
  },
];
