// What the host must send with the built application: see docs/going-live.md.
import { readFileSync, writeFileSync } from 'node:fs';
import { schoolDomain } from '../src/environments/trusted-sites.ts';
import { contentPolicy, headers, nginxPolicy } from './page-headers.ts';

/**
 * Reads the built index.html, prints the fixed headers and two content policies derived from that
 * page, then writes their nginx form next to the browser folder. A build must come first: without
 * the page, readFileSync throws.
 */
const built = (file: string) => new URL(`../dist/quorna/${file}`, import.meta.url);
const page = readFileSync(built('browser/index.html'), 'utf8');
/**
 * The wildcard covers subdomains only, so the bare domain is listed too.
 */
const school = `https://${schoolDomain} https://*.${schoolDomain}`;
const policy = (path: string) => `Content-Security-Policy: ${contentPolicy(page, path, school)}`;

console.log('\nThe host sends with every file:');
for (const header of Object.entries(headers)) console.log(header.join(': '));
console.log(`\nwith the four maps:\n${policy('/gmap')}`);
console.log(`\nand with all other pages:\n${policy('/')}`);

writeFileSync(built('content-policy.conf'), nginxPolicy(page, school));
console.log('\nFor nginx the policies stand in dist/quorna/content-policy.conf too.');
