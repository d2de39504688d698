import { useEffect } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { chartWatermarkQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { LOGO_DIAL, LOGO_NEEDLE } from '#ui/logoShapes';

/**
 * The logo as a data URL: large, or small above the words of the watermark. The picture contains its colour, since the
 * chart may have another theme than the page.
 */
function logoIn(color: string, hasWords: boolean): string {
  const size = hasWords ? 36 : 150;
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="150" height="150">
    <svg x="${(150 - size) / 2}" width="${size}" height="${size}" viewBox="0 0 20 20">
      <path d="${LOGO_DIAL}" fill="none" stroke="${color}" stroke-width="2"/>
      <path d="${LOGO_NEEDLE}" fill="${color}"/>
    </svg>
  </svg>`;
  return `data:image/svg+xml,${encodeURIComponent(picture)}`;
}

/** Shows the watermark that the service has set for charts. */
export function useWatermark(): void {
  const { host, theme } = useChartScene();
  const { data } = useServiceQuery(chartWatermarkQuery());
  useEffect(() => {
    if (!data?.show) return;
    const { text, subtext } = data;
    const isOnDark = theme === 'dark';
    const image = logoIn(isOnDark ? '#fff' : '#0f172a', Boolean(text || subtext));
    host.style({ watermark: { image, text, subtext, isOnDark } });
    return () => host.style({ watermark: null });
  }, [host, data, theme]);
}
