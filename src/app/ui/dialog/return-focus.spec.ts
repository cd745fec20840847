/*
 * Checks where the focus goes when the element that had it before is removed along with its
 * window.
 */
import { returnFocus } from './return-focus';

test('a window that opened out of another one gives the focus to the page, which stays where it lies', async () => {
  const main = document.body.appendChild(document.createElement('main'));
  onTestFinished(() => main.remove());
  main.tabIndex = -1;
  const focused = vi.spyOn(main, 'focus');
  const inOther = document.body.appendChild(document.createElement('button'));
  inOther.focus();
  const gone = Promise.resolve();
  returnFocus(gone);
  // Removing the focused button leaves the focus on the body, without which `returnFocus` does
  // nothing.
  inOther.remove();
  await gone;
  expect(focused).toHaveBeenCalledExactlyOnceWith({ preventScroll: true });
});
