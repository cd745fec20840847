// What the host must send with the built application: see docs/going-live.md.
import { readFileSync } from 'node:fs';
import { schoolDomain } from '../src/environments/trusted-sites.ts';
import { contentPolicy, headers } from './page-headers.ts';

const page = readFileSync(new URL('../dist/quorna/browser/index.html', import.meta.url), 'utf8');
const school = `https://${schoolDomain} https://*.${schoolDomain}`;
const policy = (path: string) => `Content-Security-Policy: ${contentPolicy(page, path, school)}`;

console.log('\nThe host sends with every file:');
for (const header of Object.entries(headers)) console.log(header.join(': '));
console.log(`\nwith the four maps:\n${policy('/gmap')}`);
console.log(`\nand with all other pages:\n${policy('/')}`);
