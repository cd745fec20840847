// npm run phone -- android (or ios, or both): builds for production and creates or refreshes the
// phone's project, with the values of docs/going-live.md. What follows goes to the builder.
import { install, start } from './set-up.mjs';

install();
start('node', ['tools/phone/make.ts', ...process.argv.slice(2)]).on('close', (code) =>
  process.exit(code ?? 1),
);
