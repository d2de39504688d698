import { randomBytes } from 'node:crypto';
import { createServer as createPort } from 'node:net';
import { resolve } from 'node:path';
import { createServer as createVite, normalizePath } from 'vite';
import './endWithParent.cjs';
import './tryOutSettings.mjs';

/** @returns {Promise<number>} */
const freePort = () =>
  new Promise((resolve) => {
    const server = createPort().listen(0, 'localhost', () => {
      const address = server.address();
      server.close(() => resolve(typeof address === 'object' && address ? address.port : 0));
    });
  });

const vite = await createVite({
  mode: 'workbench',
  logLevel: 'warn',
  server: {
    middlewareMode: true,
    ws: { host: 'localhost', port: await freePort() },
    // Browser tests write an `index.html` there, for which Vite would reload every open page.
    watch: { ignored: [resolve('build/**')] },
  },
});

const { serve } = await vite.ssrLoadModule('/service/serve.ts');
/** Options kept over restarts. With the same `secret`, users stay signed in. */
const options = { page: vite.middlewares, control: true, scans: true, secret: randomBytes(32).toString('hex') };
let service = await serve(options);
const { port } = service;

async function restart() {
  vite.environments.ssr.moduleGraph.invalidateAll();
  const { startService } = await vite.ssrLoadModule('/service/main.ts');
  await service.stop();
  service = await startService({ ...options, port, print: console.log });
}

let restarting = Promise.resolve();
vite.watcher.on('change', (file) => {
  if (!vite.environments.ssr.moduleGraph.getModulesByFile(normalizePath(file))?.size) return;
  restarting = restarting.then(restart).then(
    () => console.log('The service has started again.'),
    // Vite has already printed the error.
    () => console.error('The service goes on as it was before this change.'),
  );
});
