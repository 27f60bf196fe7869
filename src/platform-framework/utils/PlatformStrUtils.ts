const units = [
  [1e15, 'aa'],
  [1e12, 'T'],
  [1e9, 'B'],
  [1e6, 'M'],
  [1000, 'K'],
] as const;

/** Formats 1234567 as "1.2M". Numbers below 1000 are returned unchanged. */
export function getLittleNumber(value: number): string | number {
  const unit = units.find(([size]) => value >= size);
  return unit ? `${(value / unit[0]).toFixed(1)}${unit[1]}` : Math.floor(value);
}

/** Formats 1234567 as "1,234,567(1.2M)". */
export function getDotNumber(value: number): string {
  const grouped = String(Math.floor(value)).replace(/\B(?=(\d{3})+$)/g, ',');
  const unit = units.find(([size]) => size < 1e15 && value >= size);
  return unit ? `${grouped}(${(value / unit[0]).toFixed(1)}${unit[1]})` : grouped;
}

/** Returns a random whole number. Both ends are included, each with half the probability of the other numbers. */
export function randomInt(max: number, min = 0): number {
  return min + Math.round(Math.random() * (max - min));
}

/** Returns true with the probability `chance` / `scale`. */
export function randomBool(chance: number, scale = 1): boolean {
  return Math.random() * scale < chance;
}

export function formatMoney(cents: number): string {
  return (cents / 100).toFixed(2);
}
