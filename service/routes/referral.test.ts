/*
 * Drives the referral routes through the test service, from an empty payout destination to a paid
 * payout. A movable clock stands in for the waiting times, and both tests use the same service, so
 * the second resets it before it starts.
 */
import { expect, test } from 'vitest';
import { testService } from '#service/testService';

const { call, control, tokenOf } = testService();

const DAY = 24 * 3600_000;
const wallet = { jenis: 'kripto', detail: { jaringan: 'TRC20', alamat: 'T123' } };

test('a referral balance is paid out once, and not to a destination that was just changed', async () => {
  const token = await tokenOf('trader@corvane.test');
  const me = async () => (await call('GET /referral/me', { token })).body;
  // Turns an answer into one word, 'asked' or the error code, so that each refusal can be compared
  // directly.
  const ask = async () => {
    const { status, body } = await call('POST /referral/payout', { token });
    return status === 200 ? 'asked' : body.detail.error.code;
  };
  const save = (alamat: string) =>
    call('PUT /referral/destination', { token, body: { ...wallet, detail: { ...wallet.detail, alamat } } });

  const { saldo_final_usd: final, ...start } = await me();
  expect(start).toMatchObject({ code: 'TRADER', jumlah_diajak: 1, sudah_teratribusi: false, tujuan_ada: false });
  const { body: ledger } = await call('GET /referral/ledger', { token });
  const settled = ledger.filter(({ status }: { status: string }) => status === 'final');
  // The balance must equal 5.8 per final ledger entry, for example 11.6 for two. Comparing to nine
  // decimals absorbs floating-point rounding.
  expect(final).toBeCloseTo(settled.length * 5.8, 9);

  // The minimum is checked before the destination, so this code also shows that the balance is
  // high enough.
  expect(await ask()).toBe('PAYOUT_DESTINATION_MISSING');
  expect((await save('')).status).toBe(422);
  await save('T123');
  // The first destination starts no waiting time; replacing it does, hence two saves.
  await save('T999');
  expect(await ask()).toBe('PAYOUT_DESTINATION_COOLING');
  // Lands on or just after the end of the three days, which is enough because a payout is allowed
  // from that very moment.
  await control({ do: 'moveClock', ms: 3 * DAY });
  const renewed = await tokenOf('trader@corvane.test');
  expect((await call('POST /referral/payout', { token: renewed })).status).toBe(200);
  // The first payout took the whole final balance, so nothing near the minimum is left.
  expect((await call('POST /referral/payout', { token: renewed })).body.detail.error.code).toBe('PAYOUT_BELOW_MINIMUM');
  expect((await call('GET /referral/payouts', { token: renewed })).body).toMatchObject([{ status: 'requested' }]);
});

test('a payout stays paid over New Year, and so do its commissions', async () => {
  // Months count from 0, so this is 30 December 2026, and three days later it is 2 January 2027.
  await control({ do: 'reset', at: Date.UTC(2026, 11, 30) });
  const token = await tokenOf('trader@corvane.test');
  await call('PUT /referral/destination', { token, body: wallet });
  await call('POST /referral/payout', { token });
  const statuses = async (user: string) => {
    const { body } = await call('GET /referral/ledger', { token: user });
    return body.map(({ status }: { status: string }) => status);
  };
  expect(await statuses(token)).toEqual(Array(15).fill('requested'));

  await control({ do: 'moveClock', ms: 3 * DAY });
  const renewed = await tokenOf('trader@corvane.test');
  expect((await call('GET /referral/me', { token: renewed })).body).toMatchObject({ saldo_final_usd: 0 });
  expect(await statuses(renewed)).toEqual(Array(15).fill('paid'));
});
