/*
 * Leads a student through three screens: whether they attend a school, how much they want to
 * train, and a closing word that depends on the first answer. `screen` decides which choices are
 * offered and `choice` holds the pick on it. `validate` moves on: the first answer waits in
 * `#hasSchool`, and both are sent together after the second. Where to go next is only reported,
 * through `left`.
 */
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
} from '@angular/core';
import { ConfigUserService } from '../../../core/config/config-user-service';
import { StatsService } from '../../../core/outlets/stats-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { StudentService } from '../../../core/student/student-service';
import { Device } from '../../../platform/device/device';
import { ModalComponent, QrnIcon, QrnPicture } from '../../../ui';
import { QrnButton } from '../../../ui/button/qrn-button';
import { tapsBelongTo } from '../../../ui/taps/tap-guard';
import type { PitchPrices } from '../pitch-prices';

/** Where the student wants to go; "later" when the answers could not be sent. */
export type WayOn = 'serie-discovery' | 'permis' | 'later';

/** The screens, as the analytics call them. */
const screens = {
  school: 'RegisterQuestionAutoecole',
  goal: 'RegisterQuestionMotivation',
  hasSchool: 'RegisterEnAutoecole',
  hasNoSchool: 'RegisterPasEnAutoecole',
};

/**
 * Keyed by screen; the two closing screens have no entry, so nothing can be picked there.
 * `validate` compares the school's value with 'oui' and sends the goal's value as it stands.
 */
const choices: Record<string, { value: string; label: string; picture?: string }[]> = {
  school: [
    { value: 'oui', label: 'Oui' },
    { value: 'non', label: 'Non' },
  ],
  goal: [
    { value: 'very_strong', label: '1h/jour', picture: 'racing-car' },
    { value: 'strong', label: '20 min/jour', picture: 'motor-scooter' },
    { value: 'weak', label: '5 min/jour', picture: 'kick-scooter' },
    { value: 'very_weak', label: 'Quand j’ai le temps', picture: 'person-walking' },
  ],
};

/** Two questions for a student who has registered on the school's site, and a word on their answers. */
@Component({
  selector: 'post-registration',
  imports: [ModalComponent, QrnButton, QrnIcon, QrnPicture],
  templateUrl: './post-registration.html',
  styleUrls: ['../../../ui/answer/answer.css', './post-registration.css'],
})
export class PostRegistration {
  readonly prices = input.required<PitchPrices>();
  readonly left = output<WayOn>();

  readonly #account = inject(StudentService);
  readonly #student = inject(CurrentStudent);
  readonly #config = inject(ConfigUserService);
  readonly #stats = inject(StatsService);
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #injector = inject(Injector);
  readonly #leaving = inject(DestroyRef);
  readonly #id = `customModalPostRegistration${inject(Device).isPhone ? 'Device' : ''}`;
  /**
   * Sent along with the goal, then picks the closing screen.
   */
  #hasSchool = false;

  protected readonly screen = signal<keyof typeof screens>('school');
  protected readonly choices = computed(() => choices[this.screen()]);
  protected readonly choice = signal<string | null>(null);
  protected readonly sending = signal(false);
  protected readonly failed = signal(false);
  /** A server that fails holds nobody here. */
  protected readonly window = computed(() => ({
    id: this.#id,
    dynamicHeight: true,
    closable: this.failed() && !this.sending(),
  }));

  constructor() {
    tapsBelongTo(this.screen);
    // `screen` starts at 'school' already, but this also reports the view to the analytics.
    this.#show('school');
  }

  protected async validate(): Promise<void> {
    const choice = this.choice();
    if (!choice || this.sending()) return;
    if (this.screen() === 'school') {
      this.#hasSchool = choice === 'oui';
      return this.#show('goal');
    }
    // Set before the first await, so that a second tap stops at the guard above.
    this.sending.set(true);
    const { student } = this.#student;
    const isKept = await this.#account.postRegistration(this.#hasSchool, choice);
    // Also for who leaves without reading the last word.
    if (isKept) await this.#config.update(student, { showPostRegistration: false });
    // Without this, a closing screen that nobody sees would still be reported as viewed.
    if (this.#leaving.destroyed) return;
    this.sending.set(false);
    this.failed.set(!isKept);
    // After a failure the goal screen and its pick stay as they are, so the answers can be sent
    // again.
    if (isKept) this.#show(this.#hasSchool ? 'hasSchool' : 'hasNoSchool');
  }

  protected choose(way: WayOn, label?: 'vers_code' | 'vers_pack_permis'): void {
    // Without a label the way is emitted but no click is counted.
    if (label) this.#stats.send({ name: 'button:click', payload: { category: 'register', label } });
    this.left.emit(way);
  }

  #show(screen: keyof typeof screens): void {
    this.screen.set(screen);
    // A leftover 'oui' would pass the guard in `validate` and be sent as the goal.
    this.choice.set(null);
    this.#stats.send({ name: 'modal:view', payload: { page: `/modal/${screens[screen]}` } });
    if (screen === 'school') return;
    // The new heading exists only once Angular has rendered the screen. The injector is handed
    // over because a call from `validate` runs outside an injection context.
    afterNextRender(() => this.#element.querySelector('h2')?.focus(), { injector: this.#injector });
  }
}
