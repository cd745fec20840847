import { Observable } from 'rxjs';
import { phonePlugin, type PhoneApp } from '../phone-plugin';
import { PhoneFrame } from './phone-frame';

interface StatusBar {
  setOverlaysWebView(options: { overlay: boolean }): Promise<void>;
  setStyle(options: { style: 'DEFAULT' }): Promise<void>;
  setBackgroundColor(options: { color: string }): Promise<void>;
  show(): Promise<void>;
}

interface SplashScreen {
  hide(): Promise<void>;
}

export class NativeFrame extends PhoneFrame {
  readonly back = new Observable<void>((listener) => {
    void phonePlugin<PhoneApp>('App').then(({ plugin }) =>
      plugin.addListener('backButton', () => listener.next()),
    );
  });

  async ready(): Promise<void> {
    const [{ plugin: bar }, { plugin: splash }] = await Promise.all([
      phonePlugin<StatusBar>('StatusBar'),
      phonePlugin<SplashScreen>('SplashScreen'),
    ]);
    // Not every phone lets its bar be changed; the splash screen must go all the same.
    await Promise.allSettled([
      bar.setOverlaysWebView({ overlay: false }),
      bar.setStyle({ style: 'DEFAULT' }),
      bar.setBackgroundColor({ color: '#ffffff' }),
      bar.show(),
    ]);
    await splash.hide();
  }
}
