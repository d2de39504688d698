/*
 * Checks that startup moves on to a higher port when the system refuses the first ones with
 * EACCES.
 */
import { Server } from 'node:net';
import { expect, test, vi } from 'vitest';
import { startOnFreePort } from './serve';

test('the service starts beside ports that the system keeps for itself', async () => {
  const { listen } = Server.prototype;
  vi.spyOn(Server.prototype, 'listen').mockImplementation(function (this: Server, port, ...more) {
    if (Number(port) > 45_003) return listen.call(this, port, ...more);
    // Emitted later, as a real server does, so the caller can attach its error handler first.
    setImmediate(() => this.emit('error', Object.assign(new Error(), { code: 'EACCES' })));
    return this;
  });
  const service = await startOnFreePort(45_000, {});
  await service.stop();
  expect(service.port).toBeGreaterThan(45_003);
});
