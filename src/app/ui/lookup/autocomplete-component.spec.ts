/*
 * Drives the lookup field as a student would, by focus, typing and blur, against a service whose
 * answers the tests release by hand. That control over timing lets them deliver answers late, out
 * of order, as failures or not at all. The helper `shown` builds the field and returns the
 * actions, together with a record of what the field reported.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { AutocompleteComponent } from './autocomplete-component';
import { AutocompleteLocalComponent } from './autocomplete-local-component';
import type { Candidate, LookupOptions } from './lookup-options';

const town = (name: string, pc_id: number): Candidate => Object.assign({ name }, { pc_id });
const lyon = town('Lyon (69003)', 3);
const paris = [town('Paris (75001)', 4), town('Paris (75011)', 5)];

function shown(options: Partial<LookupOptions>, type = AutocompleteComponent) {
  // Keyed by the text asked for. Asking the same text again replaces its subject, so an answer
  // goes to the newest question.
  const answers: Record<string, Subject<readonly Candidate[] | null>> = {};
  const service = { get: (text: string) => (answers[text] = new Subject()) };
  const fixture = TestBed.createComponent(type);
  const host = fixture.nativeElement as HTMLElement;
  const heard: unknown[] = [];
  fixture.componentInstance.inputSelected.subscribe((value) => heard.push(value));
  const give = async (more: Partial<LookupOptions>) => {
    fixture.componentRef.setInput('compOptions', more);
    await fixture.whenStable();
  };
  const fields = { fields: ['name', 'pc_id'], fieldname: 'name', output: 'pc_id' };
  const input = () => host.querySelector('input')!;
  const write = async (text: string) => {
    // The field must hold the focus, or the later `blur` would fire no event and nothing would
    // settle.
    input().focus();
    input().value = text;
    input().dispatchEvent(new Event('input'));
    await fixture.whenStable();
  };
  const answer = async (text: string, list: readonly Candidate[] | null) => {
    // Throws if this text was never asked, which makes a missing question fail the test.
    answers[text]!.next(list);
    await fixture.whenStable();
  };
  const leave = async () => {
    input().blur();
    await fixture.whenStable();
  };
  const names = () => [...host.querySelectorAll('li')].map((li) => li.textContent?.trim());
  // Already under way when `shown` returns; tests await it before they act.
  const ready = give({ service, ...fields, ...options });
  const settled = () => fixture.componentInstance.settled();
  return { ready, host, heard, answers, input, write, answer, leave, names, give, settled };
}

test('asks from two characters on, and hears only the newest answer', async () => {
  const field = shown({});
  await field.ready;
  await field.write('7');
  await field.write('75');
  await field.write('75011');
  expect(Object.keys(field.answers)).toEqual(['75', '75011']);
  await field.answer('75011', paris.slice(1));
  // The older question is answered last and must not replace the one town already found.
  await field.answer('75', paris);
  expect(field.names()).toEqual(['Paris (75011)']);

  // Leaving with a single candidate picks it, and `output` reduces the report to its `pc_id`, 5.
  await field.leave();
  expect(field.input().value).toBe('Paris (75011)');
  expect(field.heard).toEqual([5]);
});

test('a known value is looked up; a text typed meanwhile wins', async () => {
  const known = shown({ value: '69003' });
  await known.ready;
  await known.answer('69003', [lyon]);
  expect([known.input().value, known.heard]).toEqual(['Lyon (69003)', [3]]);
  // Filling in a known value must not pull the focus into the field.
  expect(document.activeElement).not.toBe(known.input());

  const early = shown({ value: '69003' });
  await early.ready;
  // Typing asks a new question, so the answer for 69003 is dropped. Two towns then match "Paris",
  // and as the field isn't left, nothing is picked or reported.
  await early.write('Paris');
  await early.answer('69003', [lyon]);
  await early.answer('Paris', paris);
  expect([early.input().value, early.heard]).toEqual(['Paris', []]);
});

test('a failed lookup is told, and asked again when the student comes back', async () => {
  const field = shown({});
  await field.ready;
  await field.write('Lyon');
  // Null stands for a failed lookup, unlike an empty list. On leaving, the text stays and an empty
  // list is reported.
  await field.answer('Lyon', null);
  await field.leave();
  expect(field.host.textContent).toContain('La recherche a échoué');
  expect([field.input().value, field.heard]).toEqual(['Lyon', [[]]]);
  // Focus alone repeats the failed question, so the next answer reaches a fresh subject.
  field.input().focus();
  await field.answer('Lyon', [lyon]);
  await field.leave();
  expect([field.input().value, field.heard]).toEqual(['Lyon (69003)', [[], 3]]);
});

test('a form that is sent waits for the answer, asks again after a failure, and hangs on nothing', async () => {
  const field = shown({ value: '69003' });
  await field.ready;
  // Ends at once although the lookup of 69003 is still open: the field has no text yet, so nothing
  // is undecided.
  await field.settled();
  await field.write('Lyon');
  // Kept without awaiting, since the promise can't end before the answer given below.
  const first = field.settled();
  await field.answer('Lyon', null);
  field.answers['Lyon']!.complete();
  await first;
  expect([field.input().value, field.heard]).toEqual(['Lyon', [[]]]);
  // The failure before makes this call ask "Lyon" again; its single town is then picked and 3
  // reported.
  const second = field.settled();
  await field.answer('Lyon', [lyon]);
  field.answers['Lyon']!.complete();
  await second;
  expect([field.input().value, field.heard]).toEqual(['Lyon (69003)', [[], 3]]);

  const left = shown({});
  await left.ready;
  await left.write('Lyon');
  const never = left.settled();
  // Destroys the field with its question still open. The promise must end all the same, or sending
  // the form would hang.
  TestBed.resetTestingModule();
  await never;
});

test('a search reports all that was found, reduced to its fields', async () => {
  const field = shown({ type: 'search', fields: ['pc_id'] });
  await field.ready;
  // The space at the end is trimmed when the search starts, so the answer is filed under "Paris".
  // Both towns are reported once it arrives, with `pc_id` renamed to `id`.
  await field.write('Paris ');
  field.host.querySelector<HTMLElement>('.ok')!.click();
  await field.answer('Paris', paris);
  expect(field.heard).toEqual([[{ id: 4 }, { id: 5 }]]);
});

test('a list with a known value has it picked and reports it each time', async () => {
  const selectData = ['Permis A', 'Permis B'].map((name) =>
    Object.assign({ name }, { value: name }),
  );
  const field = shown(
    { type: 'select', selectData, fields: ['name'], output: 'value', value: 'Permis B' },
    AutocompleteLocalComponent,
  );
  await field.ready;
  // `selectData` is left out and kept from the first options, so "Permis A" is still found.
  await field.give({ type: 'select', fields: ['name'], output: 'value', value: 'Permis A' });
  expect([field.input().value, field.heard]).toEqual(['Permis A', ['Permis B', 'Permis A']]);
  // An empty value clears the field without a report: the count stays at 2.
  await field.give({ type: 'select', fields: ['name'], output: 'value', value: '' });
  expect([field.input().value, field.heard.length]).toEqual(['', 2]);
});
