import type { FrameLocator, Locator, Page } from '@playwright/test';

type Scope = Page | Locator | FrameLocator;
type Name = string | RegExp;

/** By its whole name. */
export const button = (scope: Scope, name: Name) =>
  scope.getByRole('button', { name, exact: true });
/** By a part of its name, for cards that say more than their title. */
export const buttonWith = (scope: Scope, name: Name) => scope.getByRole('button', { name });
export const heading = (scope: Scope, name: Name) => scope.getByRole('heading', { name });
export const field = (scope: Scope, name: Name) => scope.getByLabel(name, { exact: true });

/** In the shop's page over the application. By keyboard: a tap misses while its sheet slides in. */
export const pay = (page: Page) => buttonWith(page.frameLocator('iframe'), 'Payer').press('Enter');
