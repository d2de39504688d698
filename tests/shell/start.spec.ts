/*
 * Runs two scripts as child processes: the start script with a port that is already taken, and the
 * preparation under a pretended old Node.js. The first test finds the address in the printed text,
 * sends requests there, then ends the shell and waits until nothing answers.
 */
import { execFile, spawn } from 'node:child_process';
import { promisify } from 'node:util';
import { expect, test } from '#tests/fixtures';

test('`npm start` takes a free port when its own is taken, serves page and service there, and ends with npm', async ({
  service,
}, testInfo) => {
  // The service of this test already listens on this port.
  const { port } = new URL(service.origin);
  // In a shell, as npm runs it.
  const start = spawn(`"${process.execPath}" scripts/start.mjs && exit`, {
    shell: true,
    env: { ...process.env, PORT: port, BUILD_FOLDER: testInfo.outputPath('build') },
  });
  try {
    let printed = '';
    start.stdout.on('data', (text) => {
      printed += text;
    });
    await expect.poll(() => printed, { timeout: 90_000 }).toContain('trader@corvane.test');
    const origin = /http:\S+/.exec(printed)?.[0];
    expect(origin).not.toBe(service.origin);

    const page = await fetch(`${origin}/login`);
    expect(await page.text()).toContain('<div id="root">');
    expect((await fetch(`${origin}/api/v1/auth/users/me`)).status).toBe(401);
    expect((await fetch(`${origin}/control/log`)).headers.get('Content-Type')).toContain('text/html');

    // npm ends only this shell, not the processes in it.
    start.kill();
    // `fetch` rejects when nobody listens, while an answer with an error status still counts as
    // there.
    const isThere = () =>
      fetch(`${origin}/login`).then(
        () => true,
        () => false,
      );
    await expect.poll(isThere).toBe(false);
  } finally {
    // Also reached when an expectation fails, so that no server is left running.
    start.kill();
  }
});

test('an old Node.js gets a message that says what to do', async () => {
  const pretend = `Object.defineProperty(process, 'versions', { value: { node: '18.1.0' } });`;
  const run = promisify(execFile)(process.execPath, ['-e', `${pretend} require('./scripts/prepare.cjs')`]);
  await expect(run).rejects.toMatchObject({
    code: 1,
    stderr: expect.stringMatching(/^Node\.js 18\.1\.0 is too old.*\n$/),
  });
});
