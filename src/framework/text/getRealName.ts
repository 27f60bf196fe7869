/** Returns a role's name without the prefix of its server, such as "s12.". */
export function getRealName(name: string): string {
  const [mark] = /s\d+\./.exec(name) ?? [];
  return mark ? name.replaceAll(mark, '') : name;
}
