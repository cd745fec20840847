/*
 * Follows the phone's network through the Capacitor plugin, listening before it asks, so that no
 * change in between is missed.
 */
import { Connection } from './connection';

export class PhoneConnection extends Connection {
  async start(): Promise<void> {
    const { Network } = await import('@capacitor/network');
    await Network.addListener('networkStatusChange', (status) => this.changed(status.connected));
    const { connectionType } = await Network.getStatus();
    this.stands(connectionType !== 'none' && connectionType !== 'unknown');
  }
}
