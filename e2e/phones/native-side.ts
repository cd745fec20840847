// Plays a phone around the project's web files: Capacitor's own bridge, only the methods that the
// Android project's plugins have, and no server at the page's origin.
import { existsSync, globSync, readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import type { Page } from '@playwright/test';
import { environment } from '../../src/environments/environment';
import type { School } from '../kit/school';

export const ORIGIN = 'https://localhost';
/**
 * Cut down to the origin, because install compares it with the origin of each request and keeps
 * path and query apart.
 */
const API = new URL(environment.token_auth_config.apiBase).origin;
const BRIDGE = 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js';

const read = (file: string) => readFileSync(file, 'utf8');

/** What the page sends to a plugin of Capacitor, or to one of Cordova. */
interface Call {
  /**
   * The next three fields come with calls to Capacitor, the last three with calls to Cordova. The
   * id leads an answer back to the callback that waits in the page.
   */
  callbackId: string;
  pluginId?: string;
  methodName?: string;
  options?: { eventName?: string; statement?: string; statements?: string; values?: string[] };
  service?: string;
  action?: string;
  actionArgs?: unknown[];
}

/** Comes with the bridge itself. */
const COOKIES = { pkg: '@capacitor', classpath: 'com.getcapacitor.plugin.CapacitorCookies' };

/** Each plugin's name and methods, read from its native source. */
function pluginHeaders(assets: string) {
  const plugins = JSON.parse(read(join(assets, 'capacitor.plugins.json')));
  return [COOKIES, ...(plugins as (typeof COOKIES)[])].map(({ pkg, classpath }) => {
    const name = classpath.split('.').at(-1);
    // The file is found by the last part of the class path. A plugin without such a source stops
    // the install here, since there is no path to read.
    const source = read(
      globSync(`node_modules/${pkg}/android/**/src/main/**/${name}.{java,kt}`)[0]!,
    );
    const own = [...source.matchAll(/@PluginMethod[^]*?(?:void|fun) (\w+)\(/g)].map(([, it]) => it);
    return {
      name: /@CapacitorPlugin\(\s*name = "(\w+)"/.exec(source)?.[1] ?? name,
      methods: [...own.map((it) => ({ name: it, rtype: 'promise' })), { name: 'addListener' }],
    };
  });
}

/**
 * Stands in for the system behind the bridge. The page's calls come in through toPhone, are
 * recorded, and get their result from #answer; events and later results go out through tell and
 * reply. It lives in the test's process, so its records and database outlast a reload of the page.
 */
export class NativeSide {
  readonly calls: Call[] = [];
  /** What the page wanted from its own origin, and the folder lacks. */
  readonly missing: string[] = [];
  /**
   * One database for each instance: what the page stored is there after a reload, and a new
   * instance starts empty.
   */
  readonly #database = new DatabaseSync(':memory:');
  /**
   * Like the database, this outlasts a reload, so a page that starts again meets the connection of
   * the page before.
   */
  #connected = false;

  constructor(
    private readonly page: Page,
    private readonly kind: 'android' | 'ios',
  ) {}

  /**
   * Must be done before the first visit, since the init script runs only in documents that are
   * loaded later.
   */
  async install(project: string, school: School): Promise<void> {
    const assets = join(project, 'app/src/main/assets');
    const folder = join(assets, 'public');
    await this.page.route('**', async (route) => {
      const { origin, pathname, search } = new URL(route.request().url());
      // The page calls the real API address, and the school answers with the same path and query.
      // The page sees the answer as coming from the address it asked.
      if (origin === API) {
        const url = school.address + pathname + search;
        return route.fulfill({ response: await route.fetch({ url }) });
      }
      // Requests to other origins fail, so the web files can't lean on the network.
      if (origin !== ORIGIN) return route.abort();
      // An address without an extension, such as /profil, is a route of the app and gets
      // index.html. A path like /main.js must exist in the folder, or it is noted and answered
      // with 404.
      const isPage = route.request().isNavigationRequest() && !extname(pathname);
      const path = join(folder, isPage ? 'index.html' : pathname);
      if (existsSync(path)) return route.fulfill({ path });
      this.missing.push(pathname);
      return route.fulfill({ status: 404 });
    });
    await this.page.exposeFunction('toPhone', (call: Call) => this.#answer(call));
    const cordova = ['cordova.js', 'cordova_plugins.js', 'plugins/**/*.js'];
    // The order counts: the bridge finds the plugin headers and the door to the system already in
    // place, and Cordova's scripts come after the bridge.
    const scripts = [
      `window.Capacitor = { Plugins: {}, PluginHeaders: ${JSON.stringify(pluginHeaders(assets))} };
       const send = async (call) => {
         const answer = await toPhone(call);
         if (answer) Capacitor.fromNative(answer);
       };`,
      // The bridge tells the system by the door that it finds.
      this.kind === 'ios'
        ? 'window.webkit = { messageHandlers: { bridge: { postMessage: send } } }'
        : 'window.androidBridge = { postMessage: (text) => send(JSON.parse(text)) }',
      read(BRIDGE),
      ...cordova.flatMap((files) => globSync(join(folder, files))).map(read),
    ];
    // The indirect eval runs the text in the global scope, so its top-level functions and vars
    // become globals, as from script tags. The newline in the separator keeps a closing line
    // comment from swallowing the next script.
    await this.page.addInitScript(`(0, eval)(${JSON.stringify(scripts.join(';\n'))})`);
  }

  called(name: string): Call[] {
    return this.calls.filter((call) => nameOf(call) === name);
  }

  /** An event of a plugin, to whoever listened last. */
  async tell(plugin: string, event: string, data: object): Promise<void> {
    // After a reload the page listens again under a new id, and older ids belong to a document
    // that is gone, hence the last match. If nobody listened for the event, this throws.
    const listeners = this.called(`${plugin}.addListener`);
    const { callbackId } = listeners.findLast(({ options }) => options?.eventName === event)!;
    await this.page.evaluate(
      `Capacitor.fromNative(${JSON.stringify({ callbackId, success: true, data })})`,
    );
  }

  /** A result for a call to a plugin of Cordova; more may follow. */
  async reply({ callbackId }: Call, value: unknown): Promise<void> {
    // The arguments after the id are success, status 1 for OK, the values, and true to keep the
    // callback for further results.
    await this.page.evaluate(
      `cordova.callbackFromNative('${callbackId}', true, 1, [${JSON.stringify(value)}], true)`,
    );
  }

  #answer(call: Call): object | null {
    this.calls.push(call);
    // Null means no answer now: send passes nothing on, and the callback waits for tell or reply.
    if (call.service || call.methodName === 'addListener') return null;
    const { callbackId } = call;
    try {
      return { callbackId, success: true, data: this.#do(call) };
    } catch (error) {
      // A failure goes back as a result, so the page's own promise is rejected with the message,
      // as it would be by a plugin.
      return { callbackId, success: false, error: { message: String(error) } };
    }
  }

  #do(call: Call): unknown {
    const { statement = '', statements = '', values = [] } = call.options ?? {};
    switch (nameOf(call)) {
      case 'CapacitorSQLite.checkConnectionsConsistency':
        // Forgets the connection, so that a page started again may create one. The tables and rows
        // stay.
        this.#connected = false;
        return { result: false };
      case 'CapacitorSQLite.createConnection':
        // Creating twice without the check in between fails, for example after a reload that skips
        // it.
        if (this.#connected) throw new Error('Connection quorna already exists');
        this.#connected = true;
        return {};
      case 'CapacitorSQLite.execute':
        // exec takes several statements in one text, whereas run and query prepare a single one
        // with its values.
        this.#database.exec(statements);
        return { changes: { changes: 0 } };
      case 'CapacitorSQLite.run':
        return { changes: this.#database.prepare(statement).run(...values) };
      case 'CapacitorSQLite.query':
        return { values: this.#database.prepare(statement).all(...values) };
      default:
        // A call without an entry, such as SplashScreen.hide, succeeds with an empty object.
        return ANSWERS[nameOf(call)] ?? {};
    }
  }
}

/**
 * Gives names like App.addListener for Capacitor and InAppBrowser.open for Cordova; calls are
 * counted and answered under these.
 */
const nameOf = (call: Call) => `${call.pluginId ?? call.service}.${call.methodName ?? call.action}`;

const ANSWERS: Record<string, object> = {
  'Device.getId': { identifier: 'phone-of-the-checks' },
  'Device.getInfo': { model: 'A1', platform: 'android', osVersion: '14', manufacturer: 'Any' },
  'FreeSpace.measure': { bytes: 5e9 },
  'Filesystem.readdir': { files: [] },
  'Network.getStatus': { connected: true, connectionType: 'wifi' },
  'Geolocation.getCurrentPosition': { coords: { latitude: 45.7605, longitude: 4.8596 } },
};
