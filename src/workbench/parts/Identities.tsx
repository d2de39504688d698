/*
 * Draws the pictures that stand for exchanges, coins, ways of sharing and news, each from a fixed
 * list or literal. The coins are repeated in three sizes, so a change to one icon can be compared
 * across them. The last lines run two messages, a gain and a loss, through highlightPnl.
 */
import { highlightPnl } from '#blocks/inbox/highlightPnl';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { ExchangeLogo } from '#blocks/marks/ExchangeLogo';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { NewsThumbnail } from '#news/NewsThumbnail';
import { CheckIcon, FacebookIcon, InstagramIcon, MailIcon, ShareIcon, TelegramIcon, XIcon } from '#ui/shareIcons';
import { Section } from '#workbench/Section';

const EXCHANGES = ['bybit', 'binance', 'okx', 'bitget', 'kucoin', 'mexc', 'htx', 'bingx', 'gate', 'phemex'];
const COINS = ['BTCUSDT', 'ETHUSDT', 'SOLUSDT', 'TONUSDT', 'ARBUSDT', '1000PEPEUSDT', 'USDCUSDT', 'QQQUSDT', 'ZZZUSDT'];
/**
 * Holds the components themselves, not elements. The loop names each one Drawn with a capital, as
 * JSX would take a lower-case name for an HTML tag, and uses the function's name as key, so the
 * names must differ.
 */
const SHARE_ICONS = [TelegramIcon, XIcon, FacebookIcon, InstagramIcon, MailIcon, ShareIcon, CheckIcon];

/** Everything with a picture. The last exchange, coin and article have none, and show what stands in for it. */
export function Identities() {
  // The middle size is undefined, which leaves the icons without a class; its row takes 'm' as key
  // instead.
  return (
    <Section title="Exchanges, coins, sharing, news">
      <div className="some">
        {EXCHANGES.map((slug) => (
          <span key={slug} className="row sm">
            <ExchangeLogo slug={slug} /> {exchangeDisplayName(slug)}
          </span>
        ))}
      </div>
      {['s', undefined, 'l'].map((size) => (
        <div key={size ?? 'm'} className="some">
          {COINS.map((symbol) => (
            <CoinIcon key={symbol} symbol={symbol} className={size} />
          ))}
        </div>
      ))}
      <div className="some">
        {SHARE_ICONS.map((Drawn) => (
          <Drawn key={Drawn.name} />
        ))}
      </div>
      <div className="fields">
        <NewsThumbnail image="/favicon.png" source="Corvane" />
        <NewsThumbnail image={null} source="Harian Kripto" />
        <span>{highlightPnl('BTCUSDT — PnL +12.50 USDT')}</span>
        <span>{highlightPnl('ETHUSDT — PnL -3.20 USDT')}</span>
      </div>
    </Section>
  );
}
