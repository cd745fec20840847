import { BaseModel } from '../../../core/records/base-model';

/** Width and height by the name of a size, such as "medium". */
export type Geometries = Record<string, { width: number; height: number } | undefined>;

/** One question of the bank. Media addresses name the size "original" in their path. */
export class Question extends BaseModel {
  declare readonly id: string;
  declare readonly assets_size: number | null;
  declare readonly themes: readonly string[] | null;
  declare readonly question_text: string | null;
  /** Of the first part, and of the second: there only when the question has two. */
  declare readonly text1: string | null;
  declare readonly text2: string | null;
  declare readonly answer_a: string | null;
  declare readonly answer_b: string | null;
  declare readonly answer_c: string | null;
  declare readonly answer_d: string | null;
  /** Capital letters. */
  declare readonly correctAnswers: readonly string[];
  declare readonly correction: readonly string[] | null;
  declare readonly updatedAt: string | null;

  declare readonly question_img1: string | null;
  declare readonly question_img1_type: string | null;
  declare readonly question_img1_geometries: Geometries | null;
  declare readonly question_img2: string | null;
  declare readonly question_img2_type: string | null;
  declare readonly question_img2_geometries: Geometries | null;
  declare readonly question_audio: string | null;
  declare readonly question_video: string | null;

  declare readonly answer_img1: string | null;
  declare readonly answer_img1_type: string | null;
  declare readonly answer_img1_geometries: Geometries | null;
  declare readonly answer_img2: string | null;
  declare readonly answer_img2_type: string | null;
  declare readonly answer_img2_geometries: Geometries | null;
  declare readonly answer_audio: string | null;
  declare readonly answer_video: string | null;
}
