import { phonePlugin, type PhoneApp } from '../phone-plugin';
import { DeepLinks } from './deep-links';

export class PhoneDeepLinks extends DeepLinks {
  async start(): Promise<string | null> {
    const { plugin: app } = await phonePlugin<PhoneApp>('App');
    const first = (await app.getLaunchUrl())?.url ?? null;
    let told = false;
    await app.addListener('appUrlOpen', ({ url }) => {
      // Some phones tell of the first link in both ways.
      if (url === first && !told) told = true;
      else this.arrived(url);
    });
    return first;
  }
}
