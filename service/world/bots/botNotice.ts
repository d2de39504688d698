import type { Words } from '#service/words';
import type { Notice } from '#service/world/notices/createInbox';
import type { Bot, EndReason, Halt } from './Bot';

const CAUSES: { readonly [Reason in EndReason]: Words } = {
  tp: { id: 'take profit', en: 'its take profit' },
  trailing: { id: 'trailing stop', en: 'its trailing stop' },
  liquidation: { id: 'likuidasi', en: 'a liquidation' },
  rcb_max_dd: { id: 'max drawdown', en: 'its maximum drawdown' },
  rcb_daily_loss: { id: 'batas rugi harian', en: 'its daily loss limit' },
  sl: { id: 'stop loss', en: 'its stop loss' },
};

/** How far a bot was beyond the limit that stopped it. A stop loss measures the price, other limits the result. */
function excessOf(kind: Bot['kind'], { reason, loss, unit }: Halt): Words {
  const size = unit === 'usd' ? `${loss.toFixed(2)} USDT` : `${loss.toFixed(1)}%`;
  if (reason === 'sl')
    return kind === 'grid'
      ? { id: `harga sudah ${size} di luar range`, en: `the price was ${size} outside its range` }
      : { id: `harga sudah ${size} dari rata-rata entry`, en: `the price was ${size} from its average entry` };
  // A deal that falls from its best point may still end with a profit.
  if (reason === 'rcb_max_dd' && kind === 'dca')
    return { id: `turun ${size} dari titik terbaiknya`, en: `it had fallen ${size} from its best point` };
  return { id: `rugi ${size}`, en: `it had lost ${size}` };
}

/** Sentence about what follows after a limit has stopped a bot, with a space before it. Can be empty. */
function outlookOf({ status, lots }: Bot, reason: EndReason): Words {
  if (reason === 'rcb_daily_loss')
    return {
      id: ' Bot lanjut sendiri, paling cepat pukul 00:00 UTC.',
      en: ' It resumes by itself, at 00:00 UTC at the earliest.',
    };
  if (status === 'stopped' && lots.length > 0)
    return {
      id: ' Posisinya masih terbuka, tanpa order. Tutup di halaman bot.',
      en: " Its position is still open, without any orders. Close it on the bot's page.",
    };
  return { id: '', en: '' };
}

/** Notice of a bot that was stopped by a limit, liquidated, or closed by its take profit or trailing stop. */
export function botNotice(bot: Bot, reason: EndReason): Notice {
  const { kind, pair, wallet, earned, haltedBy } = bot;
  const name = `${kind === 'grid' ? 'Grid' : 'DCA'} ${pair.symbol}`;
  const shared = {
    category: 'Bots',
    level: 'critical',
    meta: { symbol: pair.symbol, exchange: wallet.exchange },
  } as const;
  const cause = CAUSES[reason];
  if (!haltedBy) {
    const total = `${earned < 0 ? '' : '+'}${earned.toFixed(2)} USDT`;
    return {
      ...shared,
      event_key: 'botStop',
      level: 'info',
      title: { id: 'Bot berhenti', en: 'A bot has ended' },
      body: {
        id: `${name} ditutup oleh ${cause.id}. Total terealisasi ${total}.`,
        en: `${name} was closed by ${cause.en}. It has realised ${total} in total.`,
      },
    };
  }
  if (reason === 'liquidation') {
    return {
      ...shared,
      event_key: 'botLiquidated',
      title: { id: 'Bot terlikuidasi', en: 'Bot liquidated' },
      body: { id: `Posisi ${name} dilikuidasi exchange.`, en: `The exchange has liquidated the position of ${name}.` },
    };
  }
  const [excess, outlook] = [excessOf(kind, haltedBy), outlookOf(bot, reason)];
  return {
    ...shared,
    event_key: 'breaker',
    title: { id: 'Rem bot bekerja', en: 'A bot was stopped' },
    body: {
      id: `${name} dihentikan oleh ${cause.id}: ${excess.id}.${outlook.id}`,
      en: `${name} was stopped by ${cause.en}: ${excess.en}.${outlook.en}`,
    },
  };
}
