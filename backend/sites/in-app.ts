/**
 * In a phone that a browser tab plays, no script of the application can run in our pages. This one
 * does the same there: it tells what the page left in its session storage, whenever it is asked.
 */
export const inAppScript = `<script>
  if (window.name.startsWith('in-app-')) {
    let kept;
    try {
      kept = sessionStorage;
    } catch {
      // Some browsers give a frame no storage: this page then has one of its own.
      const values = new Map();
      kept = {
        getItem: (key) => values.get(key) ?? null,
        setItem: (key, value) => void values.set(key, String(value)),
        removeItem: (key) => void values.delete(key),
        clear: () => values.clear(),
      };
      Object.defineProperty(window, 'sessionStorage', { value: kept });
    }
    if (kept.getItem('window') !== window.name) {
      kept.clear();
      kept.setItem('window', window.name);
    }
    const left = (key) => kept.getItem(key);
    const tell = () =>
      parent.postMessage(
        { inApp: { url: left('url'), done: left('done'), close: left('close') }, href: location.href },
        '*',
      );
    addEventListener('message', ({ source, data }) => {
      if (source !== parent || data?.inApp !== 'exchange') return;
      kept.setItem('siteOpener', 'true');
      for (const link of document.querySelectorAll('a[target="_blank"]')) link.target = '_self';
      tell();
    });
    tell();
  }
</script>`;
