/**
 * What our pages do where the application shows them: in a frame over its own page they talk by
 * messages, in its browser window they leave word in their session storage.
 *
 * `data-tell` names the message that a link or button sends, `data-value` its value and `data-next`
 * the page of the application that follows; in a plain browser the link is simply followed.
 * `data-tell-now` sends its message as soon as the page is there.
 */
export const embeddedScript = `<script>
  (() => {
    const inWindow = window.name.startsWith('in-app-');
    const inFrame = window !== parent && !inWindow;
    const application = location.protocol + '//localhost' + (location.port && ':' + location.port);
    const tell = (action, more) =>
      parent.postMessage(JSON.stringify({ action, ...more }), application);

    addEventListener('message', ({ origin, data }) => {
      if (origin !== application || !data || data.inApp) return;
      if (data.action === 'goBack') history.back();
      else document.documentElement.dataset.rules = JSON.stringify(data);
    });
    addEventListener('click', (event) => {
      const pressed = event.target.closest('[data-tell]');
      if (!pressed || !(inFrame || inWindow)) return;
      event.preventDefault();
      const { tell: action, value, next } = pressed.dataset;
      if (inFrame) return tell(action, action === 'redirect' ? JSON.parse(value) : { value });
      if (next) sessionStorage.setItem('url', next);
      sessionStorage.setItem('done', 'true');
    });
    addEventListener('DOMContentLoaded', () => {
      document.documentElement.classList.toggle('embedded', inFrame);
      if (!inFrame) return;
      tell('iframeSource', { value: location.href });
      const cameFromHere = document.referrer.startsWith(location.origin);
      tell('backBtn', { value: cameFromHere ? 'show' : 'hide' });
      for (const { dataset } of document.querySelectorAll('[data-tell-now]')) {
        tell(dataset.tellNow, { value: dataset.value });
      }
    });
  })();
</script>`;
