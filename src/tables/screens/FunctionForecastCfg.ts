import { int, nums, text } from '../columns';
import { record } from '../record';

export class FunctionForecastCfg extends record({
  id: int,
  forecastType: int,
  value: int,
  type: int,
  uri: text,
  pos: nums,
  previewName: text,
  previewText: text,
}) {}
