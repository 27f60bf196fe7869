import { substitute } from '../values/texts';

/** Texts of the result codes in replies of the server. */
class ResultTexts {
  private texts: Readonly<Record<string, string>> = {};

  regMsgDict(texts: Readonly<Record<string, string>>): void {
    this.texts = texts;
  }

  getCode(code: number | string): string | undefined {
    return this.texts[code];
  }

  /**
   * Returns the text of a code with values in place of "{0}", "{1}" and so on. Any other text is returned unchanged.
   */
  getMsg(key: number | string, ...values: unknown[]): string {
    const template = this.getCode(key);
    if (template !== undefined) return substitute(template, values);
    return typeof key === 'string' ? substitute(key, ...values) : String(key);
  }
}

export const CodeUtil = new ResultTexts();
