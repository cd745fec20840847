/*
 * Lets the student pick an image, uploads it and stores the result locally. A tap opens the hidden
 * file input, whose change event starts processFile; the waiting modal shows for as long as
 * uploading is true. The parent hears the end through exactly one of two outputs, saved or
 * refused.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ServiceError } from '../../../core/errors/service-error';
import { failure, success, type Result } from '../../../core/result';
import type { Student } from '../../../core/student/student';
import { StudentService } from '../../../core/student/student-service';
import { offlineGuard } from '../../../shell/page/offline-guard';
import { ModalComponent, QrnIcon } from '../../../ui';
import { StudentPicture } from '../../offered/student-picture/student-picture';

/** The student's picture, which a tap replaces. */
@Component({
  selector: 'profile-picture',
  imports: [IonSpinner, ModalComponent, QrnIcon, StudentPicture],
  template: `
    <button type="button" aria-label="Changer ma photo" (click)="doUpload(file)">
      <student-picture [address]="student().picUrl" [size]="112" />
      <span class="camera"><qrn-icon name="Camera" /></span>
    </button>
    <input #file type="file" accept="image/*" hidden (change)="processFile(file)" />
    @if (uploading()) {
      <modal-comp [compOptions]="{ id: 'customModalUpload2', size: 'small', closable: false }">
        <div class="wait" role="status">
          <ion-spinner name="crescent" aria-hidden="true" />
          <p>Ton image est en cours<br />de chargement...</p>
        </div>
      </modal-comp>
    }
  `,
  styleUrl: './profile-picture.css',
})
export class ProfilePicture {
  readonly student = input.required<Student>();
  readonly saved = output();
  readonly refused = output<ServiceError>();

  readonly #students = inject(StudentService);
  readonly #isOffline = offlineGuard();
  protected readonly uploading = signal(false);

  protected doUpload(file: HTMLInputElement): void {
    if (!this.#isOffline()) file.click();
  }

  protected async processFile(input: HTMLInputElement): Promise<void> {
    // Must be read before the input is emptied, because that clears its file list too. It is
    // undefined when no file was chosen.
    const file = input.files?.[0];
    // The same file can be chosen again.
    input.value = '';
    // The network is checked again, since it can drop while the file dialog is open.
    if (!file || this.uploading() || this.#isOffline()) return;
    this.uploading.set(true);
    const picture = await dataAddress(file);
    // A file that can not be read skips the upload, and its failure becomes the answer. Reading
    // and uploading errors thus leave by the same output.
    const answer = picture.ok
      ? await this.#students.uploadProfilePic(picture.value, this.student().remoteId)
      : picture;
    // Awaited before saved is emitted, so that the local update is over when the parent reacts.
    if (answer.ok) await this.#students.updateLocalPic(answer.value);
    this.uploading.set(false);
    if (answer.ok) this.saved.emit();
    else this.refused.emit(answer.error);
  }
}

/**
 * A reading error resolves to a failure and does not reject, so the caller checks ok and needs no
 * catch. Success holds a data URL, such as one starting with 'data:image/png;base64,'.
 */
function dataAddress(file: File): Promise<Result<string>> {
  return new Promise((resolve) => {
    const reader = new FileReader();
    reader.onload = () => resolve(success(String(reader.result)));
    reader.onerror = () =>
      resolve(failure(new ServiceError('E201', 'The file can not be read', reader.error)));
    reader.readAsDataURL(file);
  });
}
