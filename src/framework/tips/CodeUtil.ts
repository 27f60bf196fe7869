import { substitute } from '../values/texts';

/** The texts of the result codes that the server answers with. */
class ResultTexts {
  private texts: Readonly<Record<string, string>> = {};

  regMsgDict(texts: Readonly<Record<string, string>>): void {
    this.texts = texts;
  }

  getCode(code: number | string): string | undefined {
    return this.texts[code];
  }

  /** A code's text with the values at "{0}", "{1}" and so on. Any other text stands for itself. */
  getMsg(key: number | string, ...values: unknown[]): string {
    const template = this.getCode(key);
    if (template !== undefined) return substitute(template, values);
    return typeof key === 'string' ? substitute(key, ...values) : String(key);
  }
}

export const CodeUtil = new ResultTexts();
