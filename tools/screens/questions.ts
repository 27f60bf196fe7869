import { showAlert } from '#ui/alert/alert';

/** What the callbacks have got. */
export const answers: unknown[][] = [];

const ask = (callback: Function, alertDefine = 0): void =>
  showAlert({ message: '是否确定？', callback, data: 'data', timer: 1, alertDefine });

/** Alerts whose callbacks declare so many arguments. The build must leave them their arguments. */
export const questions = {
  one: () => ask((answer: number) => answers.push([answer]), 5),
  two: () => ask((answer: number, data: string) => answers.push([answer, data])),
  none: () => ask(() => answers.push([])),
};
