import { startListening } from '../core/interests';
import { trace } from '../log/log';
import type { Condition, TaskStateParser } from './TaskStateParser';

/** Checks and describes the conditions of all types that a model has registered. */
export class TaskParser<Row extends Condition = Condition> {
  private readonly parsers = new Map<number, TaskStateParser<Row>>();

  regParser(parser: TaskStateParser<Row>): void {
    this.parsers.set(parser.type, parser);
    startListening(parser);
  }

  parserComplete(row: Row | undefined): boolean {
    if (!row) return false;
    return this.parserOf(row)?.parser(row, ...[row.value].flat()) ?? false;
  }

  getCompeteDes(row: Row | undefined): string {
    if (!row) return '';
    return this.parserOf(row)?.getCompleteDesc(row) ?? '';
  }

  private parserOf(row: Row): TaskStateParser<Row> | undefined {
    const parser = this.parsers.get(row.limit);
    if (!parser) trace('引导解析类型出错~~~~！！~~~~~FUCK~~');
    return parser;
  }
}
