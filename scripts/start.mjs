/*
 * Builds what has changed into `BUILD_FOLDER`, or `build/start` without it, then loads the built
 * server and serves the client.
 */
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { buildWhatChanged } from './buildWhatChanged.mjs';
import './endWithParent.cjs';

const folder = resolve(process.env.BUILD_FOLDER ?? 'build/start');

await buildWhatChanged(folder);
const { serve, staticPage } = await import(pathToFileURL(`${folder}/service/serve.js`).href);
await serve({ page: staticPage(`${folder}/client`) });
