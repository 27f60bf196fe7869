/** Prints only an empty line to the console for each message, because messages may contain account data. */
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
