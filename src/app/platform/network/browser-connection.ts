import { Connection } from './connection';

/** What the browser says of its network; a simulated phone follows it too. */
export class BrowserConnection extends Connection {
  start(): Promise<void> {
    this.stands(navigator.onLine);
    addEventListener('online', () => this.changed(true));
    addEventListener('offline', () => this.changed(false));
    return Promise.resolve();
  }
}
