/*
 * Asks the student for a reason, sends it with the request to delete the account and reports the
 * result. The form's reason is the shared state: choose writes it, the computed values read it,
 * and deleteAccount sends either it or the free text. A request that is under way blocks a second
 * one, and success is told on the page itself or, once that is gone, by a toast.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { applyWhen, form, FormField, required } from '@angular/forms/signals';
import { TraceMethods } from '../../core/debug/trace-methods';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { QrnPicture } from '../../ui';
import { ActButton } from '../../ui/act-button/act-button';
import { QrnField } from '../../ui/field/qrn-field';
import { AutocompleteLocalComponent } from '../../ui/lookup/autocomplete-local-component';
import type { LookupOptions } from '../../ui/lookup/lookup-options';
import { tapsBelongTo } from '../../ui/taps/tap-guard';
import { filled } from '../../ui/field/field-rules';
import { SignedInPage } from '../../shell/page/signed-in-page';

const PASSED = "J'ai obtenu mon code";
const OTHER = 'Autre raison';
/**
 * Label and value are the same words, so the French label is what the server receives and what
 * PASSED and OTHER are compared with. Rewording one changes the data that is sent.
 */
const reasonList = [
  PASSED,
  "J'ai obtenu mon permis",
  "J'ai changé d'auto-école",
  "J'ai un autre compte",
  OTHER,
].map((reason) => ({ name: reason, value: reason }));

/** Deletes the account once the student has said why, and stays to tell that it is gone. */
@TraceMethods('DeleteAccountPage')
@Component({
  selector: 'delete-account-page',
  imports: [ActButton, AutocompleteLocalComponent, FormField, PageFrame, QrnField, QrnPicture],
  templateUrl: './delete-account-page.html',
  styleUrls: ['../frame/form-card.css', './delete-account-page.css'],
})
export class DeleteAccountPage extends SignedInPage {
  readonly #leaving = inject(DestroyRef);
  protected readonly deleted = 'Ton compte a bien été supprimé';
  protected readonly deletion = form(signal({ reason: '', reasonText: '' }), (path) => {
    required(path.reason);
    // The free text must be filled in only for 'Autre raison'; with another choice an empty text
    // does not make the form invalid.
    applyWhen(
      path,
      ({ valueOf }) => valueOf(path.reason) === OTHER,
      (other) => filled(other.reasonText),
    );
  });
  protected readonly reasons: Partial<LookupOptions> = {
    id: 'reasonAutoComp',
    type: 'select',
    placeholder: 'Choisis un motif',
    fields: ['name'],
    fieldname: 'name',
    output: 'value',
    value: '',
    selectData: reasonList,
  };
  protected readonly reason = computed(() => this.deletion.reason().value());
  protected readonly otherChoice = computed(() => this.reason() === OTHER);
  protected readonly hasPassed = computed(() => this.reason() === PASSED);
  /** The student who has passed the theory test hears first what comes next. */
  protected readonly displayCodePage = signal(false);
  protected readonly deleting = signal(false);
  protected readonly accountJustDeleted = signal(false);

  constructor() {
    super();
    // The offer comes up where "Valider" was.
    tapsBelongTo(this.displayCodePage);
  }

  protected choose(reason: unknown): void {
    // Whatever is not a string becomes the empty reason, which the required rule turns down.
    this.deletion.reason().value.set(typeof reason === 'string' ? reason : '');
  }

  protected async deleteAccount(): Promise<void> {
    const student = this.student();
    if (!student || this.deleting() || this.isOffline()) return;
    const text = this.deletion.reasonText().value().trim();
    // With 'Autre raison' and the text ' Trop cher ' the server gets 'Trop cher'; with another
    // choice it gets that label.
    const reason = this.otherChoice() ? text : this.reason();
    this.deleting.set(true);
    // Start-up takes the guest before the answer is here.
    this.isFarewell = true;
    const answer = await this.studentService.deleteAccount({ reason }, student.remoteId);
    this.deleting.set(false);
    // A failed deletion takes the mark back, since the student still has the account.
    this.isFarewell = answer.ok;
    if (!answer.ok) return this.refuse(answer.error, 'deletion');
    this.accountJustDeleted.set(true);
    // The page can be destroyed during the request, and then nobody would see accountJustDeleted.
    if (this.#leaving.destroyed)
      this.launchToaster({ text: this.deleted, kind: 'done', duration: 8000 });
  }
}
