import { showAlert } from '#ui/alert/alert';

/** Arguments that the callbacks of `questions` have received, for tests to check. */
export const answers: unknown[][] = [];

const ask = (callback: Function, alertDefine = 0): void =>
  showAlert({ message: '是否确定？', callback, data: 'data', timer: 1, alertDefine });

/**
 * Confirmation popups whose callbacks declare different numbers of parameters. Tests check that the build keeps unused
 * parameters.
 */
export const questions = {
  one: () => ask((answer: number) => answers.push([answer]), 5),
  two: () => ask((answer: number, data: string) => answers.push([answer, data])),
  none: () => ask(() => answers.push([])),
};
