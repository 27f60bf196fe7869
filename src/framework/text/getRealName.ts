/** A role's name without the mark of its server, such as "s12.". No name has a point of its own. */
export function getRealName(name: string): string {
  const [mark] = /s\d+\./.exec(name) ?? [];
  return mark ? name.replaceAll(mark, '') : name;
}
