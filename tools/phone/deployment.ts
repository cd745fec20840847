import { readFileSync } from 'node:fs';
import { phoneApp } from '../../src/environments/phone-app.ts';

/** A variable of the environment. It goes into the projects' files, so its form is checked. */
function value(name: string, form: RegExp): string | undefined {
  const given = process.env[name] || undefined;
  if (given === undefined || form.test(given)) return given;
  console.error(`${name} doesn't have the form ${form}`);
  process.exit(1);
}

const { version } = JSON.parse(
  readFileSync(new URL('../../package.json', import.meta.url), 'utf8'),
) as { version: string };

/** What differs from one deployment to another; docs/going-live.md names the variables. */
export const deployment = {
  appId: phoneApp.id,
  version,
  /** The stores want a higher one for each upload: 6.1.0 gives 60100. */
  buildNumber:
    value('PHONE_BUILD', /^\d+$/) ?? version.split('.').reduce((n, part) => n * 100 + +part, 0),
  linkHost: value('PHONE_LINK_HOST', /^[a-z\d.-]+$/) ?? phoneApp.linkHost,
  appleTeam: value('APPLE_TEAM_ID', /^[A-Z\d]{10}$/),
  certificates: value('ANDROID_CERT_SHA256', /^(([\dA-F]{2}:){31}[\dA-F]{2},?)+$/)?.split(','),
  googleServices: value('GOOGLE_SERVICES', /\.json$/),
};
