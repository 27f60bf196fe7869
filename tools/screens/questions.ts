import { showAlert } from '#ui/alert/alert';

/** Arguments that the callbacks have received. */
export const answers: unknown[][] = [];

const ask = (callback: Function, alertDefine = 0): void =>
  showAlert({ message: '是否确定？', callback, data: 'data', timer: 1, alertDefine });

/** Questions whose callbacks declare different numbers of parameters. The build must not remove unused ones. */
export const questions = {
  one: () => ask((answer: number) => answers.push([answer]), 5),
  two: () => ask((answer: number, data: string) => answers.push([answer, data])),
  none: () => ask(() => answers.push([])),
};
