export interface MailSuggestion {
  address: string;
  domain: string;
  /** The whole address, corrected. */
  full: string;
}

export interface MailDomains {
  /** Whole domains. */
  domains: readonly string[];
  /** What stands before the last dots, such as "gmail". */
  secondLevel: readonly string[];
  topLevel: readonly string[];
}

const known: MailDomains = {
  domains:
    'gmail.com outlook.com outlook.fr hotmail.com hotmail.fr live.com live.fr msn.com yahoo.com yahoo.fr icloud.com me.com mac.com aol.com protonmail.com proton.me gmx.com gmx.fr mail.com free.fr orange.fr sfr.fr wanadoo.fr laposte.net bbox.fr neuf.fr club-internet.fr numericable.fr'.split(
      ' ',
    ),
  secondLevel: 'yahoo hotmail mail live outlook gmx gmail icloud free'.split(' '),
  topLevel: 'com fr net org eu info edu gouv.fr be ch ca lu es it de pt co.uk io me'.split(' '),
};

/** Two slips of the finger. */
const NEAR = 2;

/** Finds what a mistyped domain was meant to be; null when nothing needs correcting. */
export function suggestMail(
  address: string,
  more: Partial<MailDomains> = {},
): MailSuggestion | null {
  const [, name = '', domain = ''] = /^(.+)@([^@\s]+)$/.exec(address.trim().toLowerCase()) ?? [];
  if (!name) return null;
  const domains = [...known.domains, ...(more.domains ?? [])];
  const secondLevel = [...known.secondLevel, ...(more.secondLevel ?? [])];
  const topLevel = [...known.topLevel, ...(more.topLevel ?? [])];
  const meant = domains.includes(domain) ? domain : correct(domain, domains, secondLevel, topLevel);
  if (!meant || meant === domain) return null;
  return { address: name, domain: meant, full: `${name}@${meant}` };
}

function correct(
  domain: string,
  domains: string[],
  secondLevel: string[],
  topLevel: string[],
): string | null {
  const dot = domain.indexOf('.');
  const [second, top] = dot < 0 ? [domain, ''] : [domain.slice(0, dot), domain.slice(dot + 1)];
  if (secondLevel.includes(second) && topLevel.includes(top)) return null;
  const whole = nearest(domain, domains);
  if (whole) return whole;
  if (!top) return null;
  const left = nearest(second, secondLevel) ?? second;
  // An unknown domain may well have an ending of two letters that we don't know.
  const sound = topLevel.includes(top) || (top.length < 3 && !secondLevel.includes(left));
  return `${left}.${sound ? top : (nearest(top, topLevel, 1) ?? top)}`;
}

function nearest(text: string, candidates: string[], most = NEAR): string | null {
  let found: string | null = null;
  let least = most + 1;
  for (const candidate of candidates) {
    // In a short word two slips make another word.
    const limit = Math.min(least - 1, candidate.length < 8 ? 1 : most);
    const distance = slips(text, candidate);
    if (distance > limit) continue;
    found = candidate;
    least = distance;
  }
  return found;
}

/** Letters added, missing, changed or swapped with their neighbour. */
function slips(a: string, b: string): number {
  const rows: number[][] = [Array.from({ length: b.length + 1 }, (_, j) => j)];
  for (let i = 1; i <= a.length; i++) {
    const row = [i];
    for (let j = 1; j <= b.length; j++) {
      const change = a[i - 1] === b[j - 1] ? 0 : 1;
      let least = Math.min(rows[i - 1]![j]! + 1, row[j - 1]! + 1, rows[i - 1]![j - 1]! + change);
      if (i > 1 && j > 1 && a[i - 1] === b[j - 2] && a[i - 2] === b[j - 1])
        least = Math.min(least, rows[i - 2]![j - 2]! + 1);
      row.push(least);
    }
    rows.push(row);
  }
  return rows[a.length]![b.length]!;
}
