// Import Vite before tsx is registered. Otherwise tsx would process all of Vite's code.
import 'vite';
import { register } from 'tsx/esm/api';

register();
await import('./start.ts');
