/**
 * A plugin of the phone's side, by its name. It comes in a record, since a plugin answers to every
 * name, "then" too: a promise of the plugin itself would never end.
 */
export async function phonePlugin<T>(name: string): Promise<{ plugin: T }> {
  const { registerPlugin } = await import('@capacitor/core');
  return { plugin: registerPlugin<T>(name) };
}

/** The plugin for the application itself. */
export interface PhoneApp {
  getLaunchUrl(): Promise<{ url: string } | undefined>;
  addListener(event: 'appUrlOpen', listener: (opened: { url: string }) => void): Promise<unknown>;
  addListener(event: 'backButton', listener: () => void): Promise<unknown>;
}
