import { join, relative } from 'node:path';
import { deployment } from './deployment.ts';
import { write } from './files.ts';

/** Only these open the application: every other address of the host stays in the browser. */
export const LINK_PATH = '/ul/';

const { appId, appleTeam, certificates, linkHost } = deployment;

const FILES = {
  android: {
    name: 'assetlinks.json',
    needs: 'ANDROID_CERT_SHA256',
    content: certificates && [
      {
        relation: ['delegate_permission/common.handle_all_urls'],
        target: {
          namespace: 'android_app',
          package_name: appId,
          sha256_cert_fingerprints: certificates,
        },
      },
    ],
  },
  ios: {
    name: 'apple-app-site-association',
    needs: 'APPLE_TEAM_ID',
    content: appleTeam && {
      applinks: {
        details: [{ appIDs: [`${appleTeam}.${appId}`], components: [{ '/': `${LINK_PATH}*` }] }],
      },
    },
  },
};

/** Writes what the host must publish before a phone hands its links over, and says so. */
export function writeLinkFiles(phone: keyof typeof FILES, folder: string): string {
  const { name, needs, content } = FILES[phone];
  if (!content) return `No ${needs}, so no ${name}: links will open in the browser.`;
  const file = join(folder, name);
  write(file, `${JSON.stringify(content, null, 2)}\n`);
  return `Publish ${relative('.', file)} as JSON at https://${linkHost}/.well-known/${name}`;
}
