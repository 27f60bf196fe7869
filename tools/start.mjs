// Vite comes first: tsx would go through all of its code once more.
import 'vite';
import { register } from 'tsx/esm/api';

register();
await import('./start.ts');
