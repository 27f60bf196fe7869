import { looseEquals } from '../loose';
import type { Failure } from '../types';
import { parseRecord } from './json';

/** Reply of a service: `errcode`, `errmsg`, and fields that depend on the request. */
export type Answer = Record<string, any>;

export interface AnswerRules {
  /** Codes that count as success. Default: 0. */
  accepted?: number[];
  /** Returns the error message for a reply that is not a JSON object. Default: the reply itself. */
  unreadable?(text: string): string;
}

/** Parses the reply of a service, and calls the callback for success or the one for failure. */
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
