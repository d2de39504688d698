import { BEGIN, runAhead } from './testClock';

const ahead = BEGIN - Date.now();
// Files that share a worker share its clock.
if (Math.abs(ahead) > 3600_000) runAhead(ahead);
