import { globSync } from 'node:fs';
import { join } from 'node:path';
import { deployment } from './deployment.ts';
import { block, edit, write, type Change } from './files.ts';
import { LOOKS, redraw } from './pictures.ts';

/** Older web views lack what the application is built with. */
const OLDEST_SYSTEM = '17.0';

/** What the phone's questions say. Apple wants a text for all that a plugin could ask for. */
const PLACE = 'Ta position sert à trouver les points de rendez-vous autour de toi.';
const TEXTS = {
  NSCameraUsageDescription: 'L’appareil photo sert à photographier tes documents.',
  NSPhotoLibraryUsageDescription: 'Choisis dans tes photos les documents à nous envoyer.',
  NSPhotoLibraryAddUsageDescription: 'Enregistre tes documents dans tes photos.',
  NSMicrophoneUsageDescription: 'Le micro ne sert que si tu choisis de filmer.',
  NSLocationWhenInUseUsageDescription: PLACE,
  NSLocationAlwaysAndWhenInUseUsageDescription: PLACE,
  NSUserTrackingUsageDescription:
    'Cela nous aide à savoir quelle publicité t’a fait connaître Quorna et à te proposer des offres adaptées.',
  // Not a question: the application has no dark look.
  UIUserInterfaceStyle: 'Light',
};

const entry = (key: string, value: string) => `<key>${key}</key>${value}`;
const text = (value: string) => `<string>${value}</string>`;
const list = (...values: string[]) => `<array>${values.join('')}</array>`;
const plist = (...entries: string[]) => `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0"><dict>\n${entries.join('\n')}\n</dict></plist>
`;

/** Xcode turns "development" into "production" when it signs for the store. */
const ENTITLEMENTS = plist(
  entry('aps-environment', text('development')),
  entry('com.apple.developer.associated-domains', list(text(`applinks:${deployment.linkHost}`))),
);

/** Apple's codes for why we look at free space (before a download) and at our own files' dates. */
const REASONS = { DiskSpace: 'E174.1', FileTimestamp: 'C617.1' };
const PRIVACY = plist(
  entry(
    'NSPrivacyAccessedAPITypes',
    list(
      ...Object.entries(REASONS).map(
        ([kind, reason]) => `<dict>
  ${entry('NSPrivacyAccessedAPIType', text(`NSPrivacyAccessedAPICategory${kind}`))}
  ${entry('NSPrivacyAccessedAPITypeReasons', list(text(reason)))}
</dict>`,
      ),
    ),
  ),
);

const PUSH = `    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }`;

// Xcode writes its own files anew and drops comments: there a change is found again by its key.

/** A text of Info.plist, where it stands or else at the end. */
const info = (key: string, value: string): Change => [
  new RegExp(`<key>${key}</key>\\s*<string>.*</string>\\n|(?=</dict>\\s*</plist>)`),
  `${entry(key, text(value))}\n`,
];

const setting = (name: string, value: string | number): Change => [
  new RegExp(`\\b${name} = .*;`, 'g'),
  `${name} = ${value};`,
];

/** A setting that Capacitor's project lacks: taken out if it is there, then put in each configuration. */
const newSetting = (name: string, value: string): Change[] => [
  [new RegExp(`\\s*\\b${name} = .*;|$`, 'g'), ''],
  [/(\s*)INFOPLIST_FILE = /g, `$1${name} = ${value};$&`],
];

/** The privacy file becomes a resource wherever config.xml is one; the ids are ours to choose. */
const [FILE, RESOURCE] = ['A11CE0000000000000000001', 'A11CE0000000000000000002'];
const PRIVACY_IN_PROJECT: Change[] = [
  [/^.*PrivacyInfo\.xcprivacy.*\n|$(?![^])/gm, ''],
  [
    /^(\s*)\w+ \/\* config\.xml in Resources \*\/ = .*\n/m,
    `$&$1${RESOURCE} /* PrivacyInfo.xcprivacy in Resources */ = {isa = PBXBuildFile; fileRef = ${FILE}; };\n`,
  ],
  [
    /^(\s*)\w+ \/\* config\.xml \*\/ = .*\n/m,
    `$&$1${FILE} = {isa = PBXFileReference; lastKnownFileType = text.xml; path = PrivacyInfo.xcprivacy; sourceTree = "<group>"; };\n`,
  ],
  [/^(\s*)\w+ \/\* config\.xml \*\/,\n/m, `$&$1${FILE} /* PrivacyInfo.xcprivacy */,\n`],
  [
    /^(\s*)\w+ \/\* config\.xml in Resources \*\/,\n/m,
    `$&$1${RESOURCE} /* PrivacyInfo.xcprivacy in Resources */,\n`,
  ],
];

/** Makes Capacitor's project ours. It allows only secure addresses as it comes. */
export async function fitIos(project: string): Promise<void> {
  const app = join(project, 'App/App');
  edit(join(app, 'Info.plist'), [
    info('CFBundleDevelopmentRegion', 'fr'),
    ...Object.entries(TEXTS).map(([key, value]) => info(key, value)),
  ]);
  write(join(app, 'App.entitlements'), ENTITLEMENTS);
  write(join(app, 'PrivacyInfo.xcprivacy'), PRIVACY);
  edit(join(app, 'AppDelegate.swift'), [
    block('func applicationWillResignActive', 'notifications', PUSH, '// %'),
  ]);
  edit(join(project, 'App/App.xcodeproj/project.pbxproj'), [
    setting('IPHONEOS_DEPLOYMENT_TARGET', OLDEST_SYSTEM),
    setting('MARKETING_VERSION', deployment.version),
    setting('CURRENT_PROJECT_VERSION', deployment.buildNumber),
    ...newSetting('CODE_SIGN_ENTITLEMENTS', 'App/App.entitlements'),
    ...(deployment.appleTeam ? newSetting('DEVELOPMENT_TEAM', deployment.appleTeam) : []),
    ...PRIVACY_IN_PROJECT,
  ]);

  const assets = join(app, 'Assets.xcassets');
  for (const file of globSync('{AppIcon,Splash}.*/*.png', { cwd: assets })) {
    await redraw(join(assets, file), file.startsWith('Splash') ? LOOKS.squareSplash : LOOKS.icon);
  }
}
