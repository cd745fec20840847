import { Observable } from 'rxjs';
import { PhoneFrame } from './phone-frame';

export class NativeFrame extends PhoneFrame {
  readonly back = new Observable<void>((listener) => {
    void import('@capacitor/app').then(({ App }) =>
      App.addListener('backButton', () => listener.next()),
    );
  });

  async ready(): Promise<void> {
    const [{ StatusBar, Style }, { Keyboard }, { SplashScreen }] = await Promise.all([
      import('@capacitor/status-bar'),
      import('@capacitor/keyboard'),
      import('@capacitor/splash-screen'),
    ]);
    // Not every phone knows each of these; the splash screen must go all the same.
    await Promise.allSettled([
      StatusBar.setOverlaysWebView({ overlay: false }),
      // Dark signs, also on a phone in dark mode.
      StatusBar.setStyle({ style: Style.Light }),
      StatusBar.setBackgroundColor({ color: '#ffffff' }),
      StatusBar.show(),
      // An iPhone's number pad has no other key to close it.
      Keyboard.setAccessoryBarVisible({ isVisible: true }),
      Keyboard.addListener('keyboardDidShow', showField),
    ]);
    // The page shrinks for the keyboard, on iPhones only after it has come.
    addEventListener('resize', showField);
    await SplashScreen.hide();
  }
}

/** Moves the field that is being filled only where the keyboard, or a bar above it, covers it. */
function showField(): void {
  const field = document.activeElement;
  if (!field?.matches('input, textarea')) return;
  const { left, width, bottom } = field.getBoundingClientRect();
  if (document.elementFromPoint(left + width / 2, bottom - 1) === field) return;
  field.scrollIntoView({ block: 'center' });
}
