const units = [
  [1e15, 'aa'],
  [1e12, 'T'],
  [1e9, 'B'],
  [1e6, 'M'],
  [1000, 'K'],
] as const;

/** 1234567 as "1.2M"; below 1000 the whole number itself. */
export function getLittleNumber(value: number): string | number {
  const unit = units.find(([size]) => value >= size);
  return unit ? `${(value / unit[0]).toFixed(1)}${unit[1]}` : Math.floor(value);
}

/** 1234567 as "1,234,567(1.2M)". */
export function getDotNumber(value: number): string {
  const grouped = String(Math.floor(value)).replace(/\B(?=(\d{3})+$)/g, ',');
  const unit = units.find(([size]) => size < 1e15 && value >= size);
  return unit ? `${grouped}(${(value / unit[0]).toFixed(1)}${unit[1]})` : grouped;
}

/** Both ends included, each half as likely as a number between them. */
export function randomInt(max: number, min = 0): number {
  return min + Math.round(Math.random() * (max - min));
}

/** True with the probability `chance` out of `scale`. */
export function randomBool(chance: number, scale = 1): boolean {
  return Math.random() * scale < chance;
}

export function formatMoney(cents: number): string {
  return (cents / 100).toFixed(2);
}
