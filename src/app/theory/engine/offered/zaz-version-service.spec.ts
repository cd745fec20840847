/*
 * Runs the version service and the device data service against a faked server and a storage filled
 * with known keys, then checks which keys are left. Student 7 is the one whose data gets emptied;
 * the keys that must outlive this are listed once and compared in every test. Server replies are
 * set by path, a bare number standing for a failing status.
 */
import { TestBed } from '@angular/core/testing';
import { StorageService } from '../../../core/store/storage-service';
import { theoryTestBed } from '../testing';
import { DeviceDataService } from './device-data-service';
import { ZazVersionService } from './zaz-version-service';

/**
 * '70-Sessions' belongs to another student whose id also starts with 7: clearing by the prefix "7"
 * without its dash would take it too.
 */
const KEPT = ['jwtToken', 'AppConfig', 'Student', '7-Config', '7-zazLessons', '70-Sessions'];

async function device() {
  const bed = theoryTestBed();
  const storage = TestBed.inject(StorageService);
  await Promise.all([...KEPT, '7-Sessions', '7-badges'].map((key) => storage.set(key, 'x')));
  // Here the student is at 2 of 3, so the modal shows; the server already answers 3 of 3, which
  // lets the update end.
  bed.students.student = bed.students.student.with({ userZazVersion: 2, currentZazVersion: 3 });
  bed.school.rules['students/7'] = { userZazVersion: 3, currentZazVersion: 3 };
  return { ...bed, storage, version: TestBed.inject(ZazVersionService) };
}

test('the first update of the bank empties the device, the next one does not', async () => {
  const { storage, version, toasts, students } = await device();
  expect(version.displayMajModal).toBe(true);
  // Two calls at once share one outcome: both give true, but only one toast appears.
  const runs = await Promise.all([version.handleMajCode2023(), version.handleMajCode2023()]);
  expect(runs).toEqual([true, true]);
  expect(toasts).toHaveLength(1);
  expect(version.displayMajModal).toBe(false);
  expect(await storage.keys()).toEqual([...KEPT, '7-storageCleanedAfterMajCode2023']);

  await storage.set('7-Sessions', 'x');
  students.student = students.student.with({ userZazVersion: 3, currentZazVersion: 4 });
  expect(await version.handleMajCode2023()).toBe(true);
  expect(version.displayMajModal).toBe(false);
  expect(await storage.get('7-Sessions')).toBe('x');
});

test.each([
  ['user_version', { student_info: { user_zaz_version: 2, current_zaz_version: 3 } }],
  ['the profile', 500],
])('a failure of %s leaves all as it was', async (path, profile) => {
  const { school, storage, version, toasts } = await device();
  school.rules['students/7'] = profile;
  // In the second row this path is just a label for the title; there the 500 of the profile is
  // what fails.
  school.rules[path] = 422;
  expect(await version.handleMajCode2023()).toBe(false);
  expect(version.displayMajModal).toBe(true);
  expect(toasts).toEqual([]);
  // Both '7-Sessions' and '7-badges' are still there, and no marker of a cleaning was added.
  expect(await storage.keys()).toHaveLength(KEPT.length + 2);
});

test('statistics that the server has reset are reset here too, whatever fails afterwards', async () => {
  const { school, storage } = await device();
  const data = TestBed.inject(DeviceDataService);
  const attributes = { type: 'Zaz::ExamSession', answers_count: 3 };
  const played = { serie_id: '12', sessions: { data: [{ id: '1', attributes }] } };
  school.rules['account/7/sessions'] = [played];
  school.rules['sessions/reset'] = 422;
  expect((await data.resetStats()).ok).toBe(false);
  expect(await storage.get('7-Sessions')).toBe('x');

  // A gateway gave up, and the server did it.
  school.rules['account/7/sessions'] = [];
  // A 504 leaves open whether the reset took place; the list, now empty, settles it.
  school.rules['sessions/reset'] = 504;
  school.rules['students/7'] = 500;
  expect((await data.resetStats()).ok).toBe(true);
  // Only the sessions go: unlike the update of the bank, a reset spares '7-badges'.
  expect(await storage.keys()).toEqual([...KEPT, '7-badges']);
});

test('who comes while another one’s statistics are reset keeps their own', async () => {
  const { school, storage, students } = await device();
  school.rules['students/7'] = 401;
  // Not awaited yet, so the student changes while the reset is under way; it must still clear the
  // keys of 7, not those of 70.
  const reset = TestBed.inject(DeviceDataService).resetStats();
  students.student = students.student.with({ remoteId: '70' });
  students.remoteId = '70';
  expect((await reset).ok).toBe(true);
  expect(await storage.keys()).toEqual([...KEPT, '7-badges']);
});
