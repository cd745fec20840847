interface Experiment {
  id: number;
  active: boolean;
  associatedVariation?: { id: number } | null;
}

interface TestingPage {
  Kameleoon?: { API?: { Experiments?: { getActive?: () => Experiment[] } } };
}

/** The experiments that the testing script of the host page runs with this visitor. */
export function activeExperiments(): Experiment[] {
  return (globalThis as TestingPage).Kameleoon?.API?.Experiments?.getActive?.() ?? [];
}
