import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { MailcheckerService } from '../../core/outlets/mailchecker-service';
import { StudentService } from '../../core/student/student-service';

const TAKEN = 'Adresse mail déjà utilisée';
/** Between two letters, in milliseconds. */
const TYPING = 300;

/** Asks whether an address is free, and sees when it is mistyped. Only the latest one counts. */
@Injectable()
export class EmailCheck {
  readonly #student = inject(StudentService);
  readonly #checker = inject(MailcheckerService);
  readonly #checked = signal({ address: '', isTaken: false });
  #address = '';
  #asked: Promise<void> = Promise.resolve();
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#timer));
  }

  isTaken(typed: string): boolean {
    const { address, isTaken } = this.#checked();
    return isTaken && address === typed.trim();
  }

  /** What a mistyped address was meant to be, once it was checked. */
  suggestion(typed: string): string | null {
    const { address, isTaken } = this.#checked();
    if (isTaken || !address || address !== typed.trim()) return null;
    return this.#checker.checkeMail(address)?.full ?? null;
  }

  typed(address: string): void {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => void this.check(address), TYPING);
  }

  /** An address that can't be asked about counts as free: the server has the last word. */
  check(typed: string): Promise<void> {
    clearTimeout(this.#timer);
    const address = typed.trim();
    if (!/^\S+@\S+\.\S{2,}$/.test(address)) return Promise.resolve();
    if (address !== this.#address) {
      this.#address = address;
      this.#asked = this.#ask(address);
    }
    return this.#asked;
  }

  async #ask(address: string): Promise<void> {
    const answer = await this.#student.isEmailAvailable(address);
    if (address !== this.#address) return;
    // A failure is forgotten: the next time asks again.
    if (!answer.ok || !answer.value) this.#address = '';
    const isTaken = answer.ok && answer.value?.data?.error === TAKEN;
    this.#checked.set({ address, isTaken });
  }
}
