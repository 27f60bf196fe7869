const STYLE = `
  #player { right: 340px !important }
  #panel { box-sizing: border-box; overflow-wrap: anywhere; position: fixed; inset: 0 0 0 auto; width: 340px; overflow: auto; padding: 10px; background: #fffc; font: 13px/1.5 sans-serif }
  #panel button { margin: 2px; padding: 4px 8px }
  #panel h3 { margin: 10px 0 4px; font-size: 13px }
  #panel label { display: block }
  #panel ol { margin: 0; padding: 0; list-style: none; font-family: monospace; font-size: 11px }`;
const LOG_LINES = 200;

/** Buttons and switches of the page, beside the game. */
export class Panel {
  private readonly element = document.createElement('div');
  private readonly lines = document.createElement('ol');

  constructor() {
    const style = document.createElement('style');
    style.textContent = STYLE;
    this.element.id = 'panel';
    document.body.append(style, this.element);
    dispatchEvent(new Event('resize'));
  }

  addTitle(text: string): void {
    this.add('h3').textContent = text;
  }

  addButton(text: string, press: () => void): void {
    const button = this.add('button');
    button.textContent = text;
    button.onclick = press;
  }

  addSwitch(text: string, checked: boolean): HTMLInputElement {
    const input = document.createElement('input');
    Object.assign(input, { type: 'checkbox', checked });
    this.add('label').append(input, text);
    return input;
  }

  addChoice(
    text: string,
    options: readonly string[],
    chosen: number,
    choose: (index: number) => void,
  ): void {
    const select = document.createElement('select');
    select.append(...options.map((option) => new Option(option)));
    select.selectedIndex = chosen;
    select.onchange = () => choose(select.selectedIndex);
    this.add('label').append(text, select);
  }

  /** Adds a line at the top of the log. */
  log(text: string): void {
    const line = document.createElement('li');
    line.textContent = text;
    this.lines.prepend(line);
    if (this.lines.children.length > LOG_LINES) this.lines.lastChild!.remove();
    this.element.append(this.lines);
  }

  private add<Tag extends keyof HTMLElementTagNameMap>(tag: Tag): HTMLElementTagNameMap[Tag] {
    const element = document.createElement(tag);
    this.element.append(element);
    return element;
  }
}
