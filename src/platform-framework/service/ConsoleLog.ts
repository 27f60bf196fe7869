/** Prints to the console that something has happened, but no texts, because these may contain account data. */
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
