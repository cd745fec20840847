import { DeepLinks } from './deep-links';

export class PhoneDeepLinks extends DeepLinks {
  async start(): Promise<string | null> {
    const { App } = await import('@capacitor/app');
    const first = (await App.getLaunchUrl())?.url ?? null;
    let told = false;
    await App.addListener('appUrlOpen', ({ url }) => {
      // Some phones tell of the first link in both ways.
      if (url === first && !told) told = true;
      else this.arrived(url);
    });
    return first;
  }
}
