/*
 * Checks how an upload, a correction or a deletion ends when its own answer is a failure: by what
 * the school's list holds afterwards. `outcome` plays the server, whose list changes from `before`
 * to `after` the moment a write arrives, while the writer is told of an error. Each case then
 * expects success or failure from the lists, not from the status alone.
 */
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../../core/errors/service-error';
import { recordsTestBed } from '../../core/records/testing';
import { failure, success } from '../../core/result';
import { AppInitService } from '../../core/start-up/app-init-service';
import { StorageService } from '../../core/store/storage-service';
import { Student } from '../../core/student/student';
import { provideStudent } from '../../core/student/testing';
import {
  documentTypeDrivingLicense as LICENSE,
  documentTypeRegistrationCertificate as NEPH,
  type OfficialPaperInput,
} from './official-paper';
import { StudentDocumentsService } from './student-documents-service';

// The service may wait between its looks at the list; fake timers let `outcome` run through those
// waits at once.
beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const student = new Student({ remoteId: '7', status: 'registered' });
const certificate: OfficialPaperInput = {
  type: NEPH,
  firstName: 'Zoë',
  lastName: "D'Arc",
  gender: 'f',
  birthdate: '2004-02-14',
  NEPHNumber: '123456789012',
  license: 'Permis B',
};
const license: OfficialPaperInput = {
  type: LICENSE,
  drivingLicenseRectoFile: 'data:a',
  drivingLicenseVersoFile: 'data:b',
};
const paper = (id: string, type: string, sub_data: object = {}) => ({
  id,
  attributes: { type, sub_data },
});
/** As the school writes it. */
const sent = {
  first_name: 'Zoë',
  family_name: "D'Arc",
  gender: 'f',
  dob: '14/02/2004',
  number_neph: 123456789012,
  categ_permis: 'Permis B',
};

/** The school held `before` when the student looked, and holds `after` once its answer was lost. */
async function outcome(
  before: object[],
  after: object[],
  status: number,
  act: (papers: StudentDocumentsService) => Promise<unknown>,
) {
  let held = before;
  // Every write takes effect and still reports failure, as when the answer is lost on its way
  // back.
  const lose = async () => {
    held = after;
    return failure(new ServiceError('E301', 'Lost', undefined, status));
  };
  const server = { get: async () => success({ data: held }), post: lose, put: lose, delete: lose };
  const runLightInit = vi.fn();
  const startUp = { provide: AppInitService, useValue: { runLightInit } };
  TestBed.configureTestingModule({ providers: [startUp, ...provideStudent(student)] });
  recordsTestBed(server as never);
  const papers = TestBed.inject(StudentDocumentsService);
  // This first fetch stores the list `before`, from which an upload knows the papers that were
  // there already.
  await papers.fetchStudentsDocumentsByUserId(student);
  const acting = act(papers);
  // `act` is started but not awaited before this: its promise could not end while the fake timers
  // stand still.
  await vi.runAllTimersAsync();
  const ended = (await acting) as { ok: boolean };
  // The account is read again once after a success and not at all after a failure.
  expect(runLightInit).toHaveBeenCalledTimes(ended.ok ? 1 : 0);
  return ended.ok;
}

const [old, fresh] = [paper('1', LICENSE), paper('2', LICENSE)];

// The certificate matches although the school writes the day as 14/02/2004 and the number as a
// number. A licence of pictures has no values to compare, so only an id not seen before, "2"
// beside "1", proves that it arrived.
test.each([
  ['a certificate that arrived', [], [paper('3', NEPH, sent)], 504, certificate, true],
  [
    'one with another number',
    [],
    [paper('3', NEPH, { ...sent, number_neph: '1' })],
    504,
    certificate,
    false,
  ],
  ['"you have sent it", after a second delivery', [old], [old, fresh], 422, license, true],
  ['"you have sent it", of a licence from before', [old], [old], 422, license, false],
  ['nothing but the licence from before', [old], [old], 503, license, false],
])(
  'an upload is known by what the school holds: %s',
  async (_, before, after, status, it, done) => {
    expect(await outcome(before, after, status, (papers) => papers.uploadDocument(it, '7'))).toBe(
      done,
    );
  },
);

// Storage is overwritten after the first fetch, as another tab would do. Both ids are then known,
// so paper "2" can't be taken for this upload, although the school holds it.
test('a licence that another tab has sent is not this one', async () => {
  const act = async (papers: StudentDocumentsService) => {
    await TestBed.inject(StorageService).set('7-studentDocuments', { data: [old, fresh] });
    return papers.uploadDocument(license, '7');
  };
  expect(await outcome([old], [old, fresh], 422, act)).toBe(false);
});

// Deletion goes by the id alone: "2" may stay, "1" must be gone.
test.each([
  ['gone', [fresh], true],
  ['still there', [old, fresh], false],
])('a deletion whose answer was lost: %s', async (_, after, done) => {
  const act = (papers: StudentDocumentsService) => papers.deleteDocument('1', '7');
  expect(await outcome([old, fresh], after, 404, act)).toBe(done);
});

// The paper keeps its id "3" and only the category differs, so the values must decide.
test('a correction is done when the school has the new values', async () => {
  const before = paper('3', NEPH, { ...sent, categ_permis: 'Permis A' });
  const act = (papers: StudentDocumentsService) => papers.updateDocument(certificate, '7', '3');
  expect(await outcome([before], [paper('3', NEPH, sent)], 0, act)).toBe(true);
  // A test bed that has been used can't be configured again without a reset, and `outcome`
  // configures it on each call.
  TestBed.resetTestingModule();
  expect(await outcome([before], [before], 0, act)).toBe(false);
});
