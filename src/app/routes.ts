import type { Routes } from '@angular/router';
import { SplashPage } from './splash/splash-page';

export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'splash' },
  { path: 'splash', title: 'Quorna', component: SplashPage },
];
