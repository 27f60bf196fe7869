/** Marks in the console that something happened. It prints no texts, which may hold account data. */
export class ConsoleLog {
  private official = false;

  init(official: boolean): void {
    this.official = official;
  }

  debug(_text: string): void {
    if (!this.official) this.write();
  }

  warn(_text: string): void {
    this.write();
  }

  err(_text: string): void {
    this.write();
  }

  private write(): void {
    console.log();
  }
}
