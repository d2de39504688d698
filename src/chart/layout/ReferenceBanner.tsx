import { useChartScene } from '#chart/ChartScene';
import { RichText } from '#i18n/RichText';
import { Note } from '#ui/Note';

/** Says that the user cannot trade on the exchange whose candles are shown. */
export function ReferenceBanner() {
  const { pair, exchange, missingOn } = useChartScene();
  if (!missingOn) return null;
  return (
    <Note role="alert">
      <span className="vh">ℹ </span>
      <RichText
        text="chartCard.bannerPairReferenceOnly"
        values={{ sym: pair.sym, zonaExchange: exchange.toUpperCase(), userExchange: missingOn.toUpperCase() }}
        tags={{ code: (run) => <code>{run}</code>, b: (run) => <b>{run}</b> }}
      />
    </Note>
  );
}
