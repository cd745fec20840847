/*
 * Fits the Android project that Capacitor generates to this application, and can do so again on
 * each run. The constants hold the texts, and fitAndroid puts them into the manifest, the styles
 * and the Gradle file through edit, which throws if a place is missing. Marked blocks and patterns
 * that match their own result let a later run replace what an earlier one wrote. The pictures are
 * drawn last, over the samples in the project.
 */
import { copyFileSync, globSync } from 'node:fs';
import { join } from 'node:path';
import { deployment } from './deployment.ts';
import { block, edit, write } from './files.ts';
import { LINK_PATH } from './links.ts';
import { draw, LOOKS, redraw, SKY } from './pictures.ts';

/**
 * With autoVerify, Android opens these links in the application only once the host publishes the
 * assetlinks.json that links.ts writes.
 */
const LINKS = `<intent-filter android:autoVerify="true">
    <action android:name="android.intent.action.VIEW" />
    <category android:name="android.intent.category.DEFAULT" />
    <category android:name="android.intent.category.BROWSABLE" />
    <data android:scheme="https" android:host="${deployment.linkHost}" android:pathPrefix="${LINK_PATH}" />
</intent-filter>`;

const NOTIFICATIONS = `<meta-data android:name="com.google.firebase.messaging.default_notification_icon" android:resource="@drawable/notification" />`;

/** Camera and gallery need none: the phone's own applications take and choose the picture. */
const PERMISSIONS = ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION', 'POST_NOTIFICATIONS']
  .map((name) => `<uses-permission android:name="android.permission.${name}" />`)
  .join('\n');

/** The store holds the student's tokens: they go into no backup, and onto no other phone. */
const SAFE = `android:allowBackup="false" android:dataExtractionRules="@xml/no_backup" android:usesCleartextTraffic="false"`;
/**
 * The path "." stands for a whole domain, so nothing in it is copied.
 */
const NOTHING = ['root', 'file', 'database', 'sharedpref', 'external']
  .map((domain) => `        <exclude domain="${domain}" path="." />`)
  .join('\n');
/**
 * Cloud backup and the move to a new phone are separate rules, so each repeats the full list.
 */
const NO_BACKUP = `<?xml version="1.0" encoding="utf-8"?>
<data-extraction-rules>
    <cloud-backup>\n${NOTHING}\n    </cloud-backup>
    <device-transfer>\n${NOTHING}\n    </device-transfer>
</data-extraction-rules>
`;

/** From Android 12 on, the system draws the splash screen from these. */
const SPLASH = `<item name="windowSplashScreenBackground">${SKY}</item>
<item name="windowSplashScreenAnimatedIcon">@mipmap/ic_launcher_foreground</item>`;

/**
 * The keys are file names looked for in the project's resource folders, so they must match
 * Capacitor's own.
 */
const PICTURES = {
  'ic_launcher.png': LOOKS.icon,
  'ic_launcher_round.png': LOOKS.roundIcon,
  'ic_launcher_foreground.png': LOOKS.iconLayer,
  'splash.png': LOOKS.splash,
};

/** Makes Capacitor's project ours. */
export async function fitAndroid(project: string): Promise<void> {
  // The first two patterns run to the end of the line, so their replacements must stay on one line
  // to be covered whole by the next run.
  const res = join(project, 'app/src/main/res');
  edit(join(project, 'app/src/main/AndroidManifest.xml'), [
    [/android:allowBackup=.*/, SAFE],
    [
      /android:launchMode=.*/,
      'android:launchMode="singleTask" android:windowSoftInputMode="adjustResize"',
    ],
    block('</activity>', 'links', LINKS),
    block('</application>', 'notifications', NOTIFICATIONS),
    block('</manifest>', 'permissions', PERMISSIONS),
  ]);
  write(join(res, 'xml/no_backup.xml'), NO_BACKUP);
  edit(join(res, 'values/styles.xml'), [
    // The application has no dark look, so the system's bars get none.
    [/Theme\.AppCompat\.\w+\.NoActionBar/, 'Theme.AppCompat.Light.NoActionBar'],
    block('<item name="android:background">@drawable/splash', 'splash', SPLASH),
  ]);
  edit(join(project, 'app/build.gradle'), [
    [/versionCode .*/, `versionCode ${deployment.buildNumber}`],
    [/versionName .*/, `versionName "${deployment.version}"`],
  ]);
  // The same value makes make.ts define QRN_ANDROID_PUSH, so the web build and the project agree.
  if (deployment.googleServices) {
    copyFileSync(deployment.googleServices, join(project, 'app/google-services.json'));
  }

  // 72 pixels at xxhdpi, three to a unit, make an icon of 24 units.
  await draw(join(res, 'drawable-xxhdpi/notification.png'), LOOKS.notification, 72);
  for (const [name, look] of Object.entries(PICTURES)) {
    // One name stands in several density folders, and redraw keeps the size of each file it
    // replaces.
    for (const file of globSync(`*/${name}`, { cwd: res })) await redraw(join(res, file), look);
  }
}
