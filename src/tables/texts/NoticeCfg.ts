import { bool, int, raw, text } from '../columns';
import { record } from '../record';

export class NoticeCfg extends record({
  id: int,
  noticeType: int,
  noticeCondition: raw,
  announceType: int,
  chatType: int,
  noticeContent: text,
  chatUrl: text,
  itemIndex: int,
  showTime: bool,
}) {}
