import { looseEquals } from '../loose';
import type { Failure } from '../types';
import { parseRecord } from './json';

/** What a service answers: `errcode`, `errmsg` and the fields of the request. */
export type Answer = Record<string, any>;

export interface AnswerRules {
  /** The codes that count as success, 0 unless told otherwise. */
  accepted?: number[];
  /** What an answer that is no JSON object is reported as; by default its text. */
  unreadable?(text: string): string;
}

/** Reads an answer's text and calls one of the two callbacks. */
export function readAnswer(
  text: string,
  success?: (answer: Answer) => void,
  failure?: Failure,
  { accepted = [0], unreadable }: AnswerRules = {},
): void {
  const answer = parseRecord(text);
  if (!answer) failure?.(0, -1, unreadable ? unreadable(text) : text);
  else if (accepted.some((code) => looseEquals(answer.errcode, code))) success?.(answer);
  else failure?.(0, answer.errcode, answer.errmsg);
}
