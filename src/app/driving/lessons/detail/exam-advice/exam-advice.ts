/*
 * Shows advice for the exam from the inputs it is given and leaves the purchase to its parent,
 * through `creditAsked`. Links go through the app's own `Links`.
 */
import { Component, inject, input, output } from '@angular/core';
import { Links, type NavigationOptions } from '../../../../core/ports/links';
import { CheckoutNotice } from '../../../../shell/checkout/checkout-notice';
import { Checkouts } from '../../../../shell/checkout/checkouts';
import { QrnPicture } from '../../../../ui';

/** What the student has to do before the exam: buy the missing credit, or get ready. */
@Component({
  selector: 'exam-advice',
  imports: [CheckoutNotice, QrnPicture],
  templateUrl: './exam-advice.html',
  styleUrl: './exam-advice.css',
})
export class ExamAdvice {
  readonly awaitingCredit = input.required<boolean>();
  readonly seeksTeacher = input.required<boolean>();
  readonly teacherName = input.required<string>();
  readonly centre = input.required<string>();
  readonly creditAsked = output();

  readonly #links = inject(Links);
  /**
   * Shared with the other users of `Checkouts`, so a payment begun elsewhere counts too.
   */
  protected readonly busy = inject(Checkouts).busy;

  protected open(event: Event, link: string, options?: NavigationOptions): void {
    // Keeps the browser from following the element's own address as well.
    event.preventDefault();
    void this.#links.open(link, options);
  }
}
