/*
 * Draws the questions of a new thematic serie, has the server create it, clears the student's
 * mistakes and reads the sudden death tally. The server is asked first, and `SeriesContext` then
 * records what came of it, so a failed request leaves the series kept here as they were. A
 * thematic serie takes two calls: the ids from `generateThematicSerie` go to `createSerie`, which
 * refuses an empty list.
 */
import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { ServiceError } from '../../../core/errors/service-error';
import { HttpService } from '../../../core/http/http-service';
import { accountBase } from '../../../core/http/own-servers';
import { settle } from '../../../core/http/settle';
import { failure, success, type Result } from '../../../core/result';
import type { Student } from '../../../core/student/student';
import { TheoryApi } from '../theory-api';
import { tallyFrom } from '../theory-documents';
import type { Serie } from './serie';
import { SeriesContext } from './series-context';
import { drawSerie } from './serie-themes';

export interface SurvivalMode {
  max_score: number;
  sessions_count: number;
}

/** Makes thematic series, and begins the mistakes anew. */
@TraceMethods('SeriesService')
@Service()
export class SeriesService {
  readonly #api = inject(TheoryApi);
  readonly #http = inject(HttpService);
  readonly seriesContext = inject(SeriesContext);

  /** 40 questions of the theme; none when it is unknown or too small. */
  async generateThematicSerie(themeName: string, student: Student | null): Promise<string[]> {
    const themes = await this.seriesContext.getThemes(student);
    const theme = themes.ok && themes.value.find(({ name }) => name === themeName);
    if (!student || !theme) return [];
    // With an empty second list this succeeds only if enough unused questions are left, which
    // spares a request.
    let drawn = drawSerie(theme.questions, []);
    if (!drawn) {
      const all = await this.#api.themes();
      const whole = all.ok && all.value.find(({ name }) => name === themeName);
      // Starts again from the unused ones. With 25 left in a theme of 100, all 25 are taken and 15
      // more come from the other 75, which leaves 60 for later series.
      drawn = whole ? drawSerie(theme.questions, whole.questions) : null;
    }
    if (!drawn) return [];
    // Saved before the ids are handed out, so that the next draw does not begin with the same
    // questions.
    await this.seriesContext.setThemeQuestions(themeName, drawn.left, student);
    return drawn.questions;
  }

  async createSerie(
    type: 'Thematic',
    questions: readonly string[],
    student: Student | null,
  ): Promise<Result<Serie>> {
    if (!student || !questions.length) {
      return failure(new ServiceError('E101', 'A serie needs a student and questions'));
    }
    const made = await this.#api.createSerie(student, type, questions);
    if (!made.ok) return made;
    // The questions must be put in before `setSerie`, which keeps a thematic serie's questions
    // only when it has some. A count of 0 gives way to the number of ids sent.
    const serie = made.value.with({
      questions,
      nbQuestions: made.value.nbQuestions || questions.length,
    });
    await this.seriesContext.setSerie(serie, student);
    return success(serie);
  }

  /** The mistakes are forgotten on the server, then here. */
  async resetErrors(student: Student): Promise<Result<null>> {
    const request = this.#http.delete(`${accountBase()}/error_serie`, {
      name: 'resetErrors Service',
    });
    // The callback reads the server's own list: true when there is no mistakes serie, or when its
    // count is 0.
    const reset = await settle(request, async () => {
      const series = await this.#api.series(student);
      if (!series.ok) return series;
      return success(series.value.every((one) => one.type !== 'Error' || !one.nbQuestions));
    });
    if (!reset.ok) return reset;
    // Reached only after success; until then the mistakes known here remain.
    await this.seriesContext.emptyMistakes(student);
    return success(null);
  }

  /** The student's best run of sudden death. */
  async fetchCrashTestData(): Promise<Result<SurvivalMode>> {
    const answer = await this.#http.get<{ survival_mode?: unknown } | null>(
      `${accountBase('3')}/zaz/sudden_death/survival_mode`,
      { name: 'fetchCrashTestData Service' },
    );
    if (!answer.ok) return answer;
    // The field is typed `unknown`, so `tallyFrom` has to turn it into numbers; an empty body
    // hands it undefined.
    return success(tallyFrom(answer.value?.survival_mode));
  }
}
