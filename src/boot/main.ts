/** The game's first script, which the boot page loads last. */
import { faults } from '#engine/faults';
import { startEngine } from '#engine/startEngine';
import { logFault, throwError } from '#framework/log/log';
import { installProcessors } from '#framework/resource/installProcessors';
import { Game } from './Game';

/** Root of the display list. The engine creates it and adds it to the stage. */
class Main extends Game {}

const { report } = faults;
faults.report = (error) => {
  report(error);
  logFault(error);
};
window.onerror = (message, url, line, column, error) => {
  // Report the address without its query, which may contain secrets.
  const place = { Message: message, URL: url?.split('?')[0], Line: line, Column: column };
  const entries = Object.entries(place).map(([name, value]) => `${name}: ${value}`);
  throwError(entries.join(' - '), error);
};
// Errors in promises cause no error event, so they are reported here.
window.onunhandledrejection = ({ reason }) => faults.report(reason);

if (import.meta.env.DEV) await import('./developer');
installProcessors();
await startEngine(document.getElementById('player')!, Main);
