/*
 * Reads the command line, then prints the help or starts the server on localhost. The parsed
 * values go to createServer nearly as they are; once it listens, the real address is printed and,
 * on request, a sign-in link for each sample account. Errors during the start end the process with
 * code 1.
 */
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { parseArgs } from 'node:util';
import { SAMPLE_ACCOUNTS } from './seed/samples.ts';
import { createServer } from './server/server.ts';

const HELP = `Starts the stand-in for the school's servers.
  --port N      where it listens (4200; 0 takes a free port)
  --fresh       starts again with the sample data
  --data FILE   where it keeps its data (backend/.data/school.db)
  --site DIR    the built application (dist/quorna/browser)
  --links       prints a link for each sample account that signs in once
  --control     answers /control/…, for checks
  --other-forms answers in the servers' rarer forms (also: OTHER_FORMS=1)
  --live        reloads open pages when the application was built anew
  --quiet       says nothing about addresses that nobody answers`;

/**
 * Options not listed here make parseArgs throw. OTHER_FORMS counts as set with any text, even 0,
 * because only an empty or absent value is false.
 */
const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '4200' },
    data: { type: 'string', default: fileURLToPath(new URL('.data/school.db', import.meta.url)) },
    site: { type: 'string' },
    fresh: { type: 'boolean' },
    links: { type: 'boolean' },
    control: { type: 'boolean' },
    'other-forms': { type: 'boolean', default: Boolean(process.env['OTHER_FORMS']) },
    live: { type: 'boolean' },
    quiet: { type: 'boolean' },
    help: { type: 'boolean' },
  },
});

async function start(): Promise<void> {
  const server = createServer({ ...values, otherForms: values['other-forms'] });
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    // The server closes before the process exits. As the handler runs once, a second signal of the
    // same kind has its default effect and ends a close that hangs.
    process.once(signal, () => void server.close().then(() => process.exit()));
  }
  await server.listen({ port: Number(values.port), host: 'localhost' });
  // Read from the socket, since port 0 lets the system choose and values.port would still say 0.
  const { port } = server.server.address() as AddressInfo;
  const address = `http://localhost:${port}`;
  console.log(`Listening on ${address}`);
  if (!values.links) return;
  for (const email of SAMPLE_ACCOUNTS) {
    console.log(`${email.padEnd(22)} ${address}${server.createSignInLink(email)}`);
  }
}

if (values.help) console.log(HELP);
else
  await start().catch((error: NodeJS.ErrnoException) => {
    // A taken port gets a short hint, other errors are printed whole.
    const isTaken = error.code === 'EADDRINUSE';
    console.error(isTaken ? `Port ${values.port} is taken: choose another with --port` : error);
    process.exit(1);
  });
