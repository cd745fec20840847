/*
 * Runs `AppInitService` on tables of tasks made up by each test and writes every state down as a
 * short string: the step, "✓" once the step is done, "!" once start-up counts as done. The tests
 * compare these strings with the expected order, and look at the errors that were handed on.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppInitService, START_UP, type StartUpTask } from './app-init-service';

function engine(steps: Partial<Record<number, StartUpTask[]>>) {
  const errors: unknown[] = [];
  TestBed.configureTestingModule({
    providers: [
      {
        provide: START_UP,
        // Steps that a test leaves out get an empty list, so all six exist.
        useValue: () => Promise.resolve([0, 1, 2, 3, 4, 5].map((step) => steps[step] ?? [])),
      },
      { provide: ErrorHandler, useValue: { handleError: (error: unknown) => errors.push(error) } },
    ],
  });
  const service = TestBed.inject(AppInitService);
  const states: string[] = [];
  service.onStepChange().subscribe(({ init, stepDone, initDone }) => {
    states.push(`${init}${stepDone ? '✓' : ''}${initDone ? '!' : ''}`);
  });
  return { service, states, errors };
}

const full = ['0', '0✓', '1', '1✓', '2', '2✓', '3', '3✓', '4', '4✓', '5', '5✓', '5✓!'];

test('a run goes through its steps, a later one from step 2, a light one stops after step 3', async () => {
  const { service, states } = engine({});
  await service.run();
  expect(states).toEqual(['-1', ...full]);
  expect(service.done).toBe(true);

  // Emptied in place, since the subscription goes on pushing into this same array.
  states.length = 0;
  await service.init2();
  expect(states).toEqual(full.slice(4));

  states.length = 0;
  await service.runLightInit();
  expect(states).toEqual(['2', '2✓', '3!', '3✓!']);
  // The light run sets `done` to false and then gives back the earlier value; without the full run
  // before, it would end as false.
  expect(service.done).toBe(true);
});

test('what fails is reported and passed over, at once or later', async () => {
  const { service, errors } = engine({
    0: [
      () => {
        throw new Error('at once');
      },
      () => Promise.reject(new Error('later')),
    ],
  });
  await service.run();
  // The thrown error is caught while the tasks are being started, the rejection only afterwards,
  // hence this order.
  expect(errors.map(String)).toEqual(['Error: at once', 'Error: later']);
  expect(service.done).toBe(true);
});

test('what hangs holds its step for ten seconds, not counting a run of its own', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  // `init2` goes through step 2 again; without this flag the task would start itself for ever.
  let inner = true;
  const { service, errors, states } = engine({
    1: [() => new Promise(() => undefined)],
    2: [
      async (injector) => {
        if (!inner) return;
        inner = false;
        await injector.get(AppInitService).init2();
      },
    ],
    4: [() => new Promise((resolve) => setTimeout(resolve, 9000))],
    5: [() => new Promise((resolve) => setTimeout(resolve, 9000))],
  });
  void service.run();
  await vi.advanceTimersByTimeAsync(9_700);
  // The hanging task is given up after 40 ticks of 250 ms, at 10,000 ms, so at 9,700 step 1 still
  // waits.
  expect(states.at(-1)).toBe('1');
  await vi.advanceTimersByTimeAsync(600);
  expect(states.at(-1)).toBe('4');
  await vi.advanceTimersByTimeAsync(37_000);
  // The inner run takes 18 seconds for steps 4 and 5 and ends first, with "5✓!". Then the outer
  // run finishes step 2 and needs 18 seconds more, until about 46,000 of the 47,300 ms played.
  expect(states.slice(-9)).toEqual(['5✓!', ...full.slice(5)]);
  // Only the hanging task is reported: the outer step 2 lasted longer than ten seconds too, but
  // its clock stood still during the inner run.
  expect(errors).toHaveLength(1);
});
