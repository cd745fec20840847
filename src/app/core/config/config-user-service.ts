/*
 * Keeps one record of settings per student in the device's storage. Each public operation on a
 * given student first derives the storage key from the id, then leaves reading, defaults and
 * merging to StoredConfig, which runs the work on one key in turn. At the start, a flag shared
 * through StudentStore decides whether the notices are reset.
 */
import { inject, Service } from '@angular/core';
import { StorageService } from '../store/storage-service';
import type { Student } from '../student/student';
import { StudentStore } from '../student/student-store';
import { StoredConfig } from './stored-config';

export interface CoursProgression {
  lessonName: string;
  lessonSubtheme: string;
  theme: string;
  title: string;
  total: number;
  url: string;
}

export interface ModalSerie {
  serieId: string;
  sessionId: string;
  type: string;
  counter?: number;
  nbErrors?: number;
}

/** What the application already did or showed for one student. */
export interface UserConfig {
  firstScreen: boolean;
  coursProgression: CoursProgression[];
  appRatingStepDone: number;
  appRatingDone: boolean;
  learningContractStickyToasterShown: boolean;
  validateEmailStickyToasterShown: boolean;
  validateEmailStickyToasterClicked: boolean;
  /** The notice of an unpaid instalment is due. */
  outstandingPaymentModalShown: boolean;
  showPostRegistration: boolean;
  mute: boolean;
  modalSeries: ModalSerie[];
  iOSATTSliderShown: boolean;
  iOSATTFromRegister: boolean;
  iOSATTAnswered: boolean;
  iOSATTFirstTime: boolean;
  notationModalShownLastDate: number | null;
  pushNotifConsentActive: boolean;
  pushNotifConsent?: boolean;
  impayesStickyToasterShown?: boolean;
  /** The student set out to settle an unpaid instalment. */
  outstandingPayment?: boolean;
  celebrationAnimShown?: { highFive: number; thumbsUp: number; signeWux: number };
}

/**
 * A function, so that every fresh record gets its own arrays. The defaults are used only when
 * nothing is stored: a field added here stays undefined in records that already exist, and so do
 * the optional fields left out here until something sets them.
 */
const defaults = (): UserConfig => ({
  firstScreen: false,
  coursProgression: [],
  appRatingStepDone: 0,
  appRatingDone: false,
  learningContractStickyToasterShown: false,
  validateEmailStickyToasterShown: false,
  validateEmailStickyToasterClicked: false,
  outstandingPaymentModalShown: false,
  showPostRegistration: false,
  mute: true,
  modalSeries: [],
  iOSATTSliderShown: false,
  iOSATTFromRegister: false,
  iOSATTAnswered: false,
  iOSATTFirstTime: true,
  notationModalShownLastDate: null,
  pushNotifConsentActive: false,
});

type Whose = Pick<Student, 'remoteId'> | null | undefined;

/** Every operation is null for a student without an id: nobody's settings are not kept. */
@Service()
export class ConfigUserService {
  readonly #store = inject(StudentStore);
  readonly #config = new StoredConfig<UserConfig>(inject(StorageService), defaults);

  /** A new student, or the same one coming back, sees the lasting notices again. */
  async init(): Promise<void> {
    const student = await this.#store.getProfil();
    // This read has an effect too: it stores the defaults for a student who has no record yet.
    if (!this.#store.studentInitLaunched) {
      await this.getUserConfig(student);
      return;
    }
    // The update merges, so the fields not named here, such as `mute` or `coursProgression`, keep
    // their stored values.
    await this.update(student, {
      learningContractStickyToasterShown: false,
      validateEmailStickyToasterShown: false,
      validateEmailStickyToasterClicked: false,
      outstandingPaymentModalShown: false,
      impayesStickyToasterShown: false,
    });
    // Lowered only once the update is through. If that throws, the flag stays up and the next init
    // resets the notices again.
    this.#store.studentInitLaunched = false;
  }

  async getUserConfig(student: Whose): Promise<UserConfig | null> {
    const key = keyOf(student);
    return key ? this.#config.read(key) : null;
  }
  /**
   * Pass a function when the new value depends on the old one. Two callers that each add a lesson
   * to a list they read earlier would lose one of the two; a function gets what is stored when its
   * turn comes.
   */
  async update(
    student: Whose,
    change: Partial<UserConfig> | ((now: UserConfig) => Partial<UserConfig>),
  ): Promise<UserConfig | null> {
    const key = keyOf(student);
    return key ? this.#config.update(key, change) : null;
  }
  /**
   * Gives the value after the switch. Null means that there was no id and nothing changed, so
   * compare with null before taking it for "off".
   */
  async switchBoolean(
    student: Whose,
    flag: Parameters<StoredConfig<UserConfig>['switchBoolean']>[1],
  ): Promise<boolean | null> {
    const key = keyOf(student);
    return key ? this.#config.switchBoolean(key, flag) : null;
  }
}

/**
 * '104' gives '104-Config'; no student, or an empty id, gives null. Settings already on devices
 * are found by this suffix.
 */
function keyOf(student: Whose): string | null {
  return student?.remoteId ? `${student.remoteId}-Config` : null;
}
