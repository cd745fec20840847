/*
 * Lets the student edit the personal data, and keeps the form, the town lookup and the saved
 * profile in step. The form starts from the student signal, and chooseTown writes the postal code
 * into it. A submission waits for the lookup, sends the values, stores them and resets the form to
 * what was stored, after which a badge may come up. Input that does not pass turns showFormErrors
 * on.
 */
import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { FormField, FormRoot } from '@angular/forms/signals';
import { TraceMethods } from '../../core/debug/trace-methods';
import { PostalCodeService } from '../../core/places/postal-code-service';
import type { Badge } from '../../engagement/offered/badge';
import { GamificationService } from '../../engagement/offered/gamification-service';
import { NewBadgeModal } from '../../engagement/offered/new-badge-modal/new-badge-modal';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { QrnIcon, Screen } from '../../ui';
import { LoadingButtonComponent } from '../../ui/loading-button/loading-button-component';
import { CardComponent } from '../../ui/cards/card-component';
import { QrnField } from '../../ui/field/qrn-field';
import { AutocompleteComponent } from '../../ui/lookup/autocomplete-component';
import type { LookupOptions } from '../../ui/lookup/lookup-options';
import { CustomRadioComponent } from '../../ui/radio/custom-radio-component';
import { SignedInPage } from '../../shell/page/signed-in-page';
import { HelpButton } from '../frame/help-button';
import { profileFields, sentProfile, valuesOf } from './profile-form';
import { ProfilePicture } from './profile-picture/profile-picture';

/** The student's personal data and picture, and the ways to the address, the password and the deletion. */
@TraceMethods('EditProfilPage')
@Component({
  selector: 'edit-profil-page',
  imports: [
    HelpButton,
    PageFrame,
    AutocompleteComponent,
    CardComponent,
    CustomRadioComponent,
    FormField,
    FormRoot,
    LoadingButtonComponent,
    NewBadgeModal,
    ProfilePicture,
    QrnField,
    QrnIcon,
  ],
  templateUrl: './edit-profil-page.html',
  styleUrls: ['../frame/form-card.css', './edit-profil-page.css'],
})
export class EditProfilPage extends SignedInPage {
  readonly #badges = inject(GamificationService);
  readonly #towns = inject(PostalCodeService);
  readonly #desktop = inject(Screen).desktop;

  /**
   * Both callbacks use members that are set up further down or on the prototype; that works
   * because they run only on a submission, when the page is complete.
   */
  protected readonly profile = profileFields(this.student, {
    action: () => this.submitProfilForm(),
    onInvalid: () => this.showFormErrors.set(true),
  });
  /** A submission was turned down here, and nothing has changed since. */
  protected readonly showFormErrors = linkedSignal({
    source: () => this.profile().value(),
    // The result is false for whatever values come in: each change of the form wipes out an
    // earlier set(true), so the errors stay only as long as the input they were raised for.
    computation: () => false,
  });
  protected readonly name = computed(() => {
    const { firstName, lastName } = this.profile().value();
    return `${firstName || 'Prénom'} ${lastName || 'Nom'}`;
  });
  protected readonly hasPassword = computed(() => this.student()?.provider === 'email');
  protected readonly badge = signal<Badge | null>(null);
  /**
   * The bars are covered only while a badge is there on a screen that is not desktop.
   */
  protected readonly bars = computed(() => (this.badge() && !this.#desktop() ? 'covered' : 'both'));

  protected readonly accountCards = [
    { id: 'edit-email', text: 'Modifier mon email', icon: 'Envelope' },
    { id: 'edit-password', text: 'Modifier mon mot de passe', icon: 'ShieldDone' },
    { id: 'delete-account', text: 'Supprimer mon compte', icon: 'Trash' },
  ];
  /**
   * A computed of its own, so that a change elsewhere in the student, such as the phone number,
   * gives the same string and does not rebuild the lookup's options.
   */
  readonly #savedPostalCode = computed(() => this.student()?.postalCode ?? '');
  protected readonly town = computed<Partial<LookupOptions>>(() => ({
    id: 'registerPageAutocomplete',
    value: this.#savedPostalCode(),
    service: this.#towns,
    fields: ['pc_value', 'name', 'pc_id'],
    fieldname: 'name',
    output: 'pc_value',
    placeholder: 'Rechercher un code postal...',
    required: false,
  }));
  /** Only another saved value makes the choice begin anew: what was tapped stays. */
  readonly #savedGender = computed(() => this.student()?.gender || 'm');
  protected readonly genders = computed(() => ({
    options: [
      { value: 'm', text: 'Homme' },
      { value: 'f', text: 'Femme' },
    ],
    selected: this.#savedGender(),
    isSmall: true,
  }));
  /** The lookup also reports nothing when its first search failed: that must not cost the stored code. */
  protected townTouched = false;
  private readonly townField = viewChild(AutocompleteComponent);

  /**
   * An empty report is dropped until townTouched is set. With 69001 stored, a first '' leaves
   * 69001 in the form; once 75011 has been chosen, a later '' clears it.
   */
  protected chooseTown(code: unknown): void {
    const postalCode = typeof code === 'string' ? code : '';
    if (!postalCode && !this.townTouched) return;
    this.townTouched = true;
    this.profile.postalCode().value.set(postalCode);
  }

  protected async submitProfilForm(): Promise<void> {
    const student = this.student();
    if (!student || this.isOffline()) return;
    // Only a town that was found says which postal code is meant.
    const town = this.townField();
    // The checks below have to wait for this: a search that is still running can not yet say
    // whether a town was found. Without a lookup on the page only the form's own rules count.
    await town?.settled();
    if (town?.undecided() || town?.noMatch() || this.profile().invalid()) {
      return this.showFormErrors.set(true);
    }
    // Read after the wait, so that changes made in the meantime are sent too. The same object goes
    // to the server and into the stored profile, which keeps the two alike.
    const form = sentProfile(this.profile().value());
    const answer = await this.studentService.updateProfile(form, student.remoteId);
    if (!answer.ok) return this.refuse(answer.error);
    // Resets to the profile that was stored, not to the typed text: ' Léa ' was sent as 'Léa' and
    // should read so now. Form and saved profile are then equal, and the form follows later
    // updates again.
    this.profile().reset(valuesOf(await this.studentService.updateUserProfil(form)));
    this.launchToaster({ text: 'Ton profil a bien été mis à jour', kind: 'done' });
    // Not awaited, so the submission ends without waiting for the badge.
    void this.celebrate('fill_information');
  }

  protected async celebrate(name: string): Promise<void> {
    // Takes away the badge of an earlier save while the new one is being fetched.
    this.badge.set(null);
    this.badge.set(await this.whileHere(this.#badges.newBadge(name)));
  }
}
