/*
 * Sends the typed address to `AccountFlow`, which asks for the reset mail, and keeps the outcome
 * for the notice. The values are a two-way model, so parent and form work on one object, and the
 * signal form validates that same object. The button follows two sources: the form's validity and
 * the flow's own `resetting` signal.
 */
import { Component, computed, inject, model, output, signal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { LoadingButtonComponent } from '../../../ui/loading-button/loading-button-component';
import { QrnField } from '../../../ui/field/qrn-field';
import { isEmail } from '../../../ui/field/field-rules';
import { AccountFlow, type Told } from '../../offered/account-flow';
import { ToldNotice } from '../told-notice/told-notice';

/** Sends a mail with which the student chooses a new password. */
@Component({
  selector: 'reset-form',
  imports: [FormField, LoadingButtonComponent, QrnField, ToldNotice],
  templateUrl: './reset-form.html',
  styleUrl: '../login-form.css',
})
export class ResetForm {
  /** Those of the sign-in: the address need not be typed again. */
  readonly values = model({ email: '', password: '' });
  readonly cancelled = output<void>();

  readonly #flow = inject(AccountFlow);
  /**
   * Only the address has a rule here, so an empty password leaves the form valid.
   */
  protected readonly fields = form(this.values, (path) => isEmail(path.email));
  protected readonly notice = signal<Told | null>(null);
  protected readonly button = computed(() => ({
    text: 'Réinitialiser',
    loading: this.#flow.resetting(),
    disabled: !this.fields().valid(),
  }));

  protected readonly hints = [
    {
      title: 'On te donne un indice...',
      text: 'Ton mot de passe contient au minimum 6 caractères.',
    },
    {
      title: 'Google ou Facebook',
      text: 'Si tu as créé ton compte avec un social login, nous t’invitons à rentrer ton adresse mail afin que nous puissions t’envoyer un lien pour réinitialiser ton mot de passe.',
    },
    {
      title: 'Rien ne fonctionne\u00a0?',
      text: 'Pas de panique ! Tu peux réinitialiser ton mot de passe par mail. Pense à vérifier tes spams 😇',
    },
  ];

  /**
   * The event is optional: with a native submit it stops the page from reloading, and a caller
   * without one can still start the reset.
   */
  protected async reset(event?: Event): Promise<void> {
    event?.preventDefault();
    const told = await this.#flow.resetPassword(this.values().email);
    // Null means that the flow asked nothing, being offline or already busy; the earlier notice
    // then stays.
    if (told) this.notice.set(told);
  }
}
