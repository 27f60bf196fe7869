/** Returns a line of the list that "@ help" prints. */
export const helpLine = (feature: string, command: string, help: string): string =>
  `${feature.padEnd(16)}@ ${command.padEnd(17)}${help}`;
