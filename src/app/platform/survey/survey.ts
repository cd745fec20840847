import { part } from '../part';

export interface SurveySettings {
  email: string;
  external_id: string;
  /** Seconds since 1970. */
  created_at: number;
  properties: Record<string, unknown>;
}

/** Asks how satisfied the student is, where the page that hosts us has brought the survey. */
export interface Survey {
  run(settings: SurveySettings): void;
}

interface SurveyPage {
  wootricSettings?: Record<string, unknown>;
  wootric?: (command: 'run') => void;
}

class PageSurvey implements Survey {
  run(settings: SurveySettings): void {
    const page = globalThis as SurveyPage;
    if (!page.wootric) return;
    page.wootricSettings = Object.assign(page.wootricSettings ?? {}, settings);
    page.wootric('run');
  }
}

export const SURVEY = part<Survey>('satisfaction survey', () => new PageSurvey());
