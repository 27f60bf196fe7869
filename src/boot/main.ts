/** The game's first script. The boot page loads it last. */
import { faults } from '#engine/faults';
import { startEngine } from '#engine/startEngine';
import { logFault, throwError } from '#framework/log/log';
import { installProcessors } from '#framework/resource/installProcessors';
import { Game } from './Game';

/** What the engine puts on the stage. */
class Main extends Game {}

const { report } = faults;
faults.report = (error) => {
  report(error);
  logFault(error);
};
window.onerror = (message, url, line, column, error) => {
  // The query of an address may hold what nobody else must know.
  const place = { Message: message, URL: url?.split('?')[0], Line: line, Column: column };
  const entries = Object.entries(place).map(([name, value]) => `${name}: ${value}`);
  throwError(entries.join(' - '), error);
};
// Steps that wait for something fail without an error event.
window.onunhandledrejection = ({ reason }) => faults.report(reason);

if (import.meta.env.DEV) await import('./developer');
installProcessors();
await startEngine(document.getElementById('player')!, Main);
