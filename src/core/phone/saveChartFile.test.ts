// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { stubBridge } from './fakeBridge';
import { saveChartFile, saveChartFileFromUrl } from './saveChartFile';

/**
 * The line break inside the base64 text has to reach the plugin unchanged.
 */
const PICTURE = { name: 'chart-BTCUSDT-1h-1.png', dataUrl: 'data:image/png;base64,AAEC\nAwQ=' };
const CANDLES = { url: '/api/v1/markets/candles/download?symbol=BTCUSDT', fallbackName: 'candles-BTCUSDT-1h.csv' };

afterEach(() => {
  vi.unstubAllGlobals();
});

test('the phone application saves a picture', async () => {
  const { save } = stubBridge();
  await expect(saveChartFile(PICTURE)).resolves.toBe('native');
  expect(save).toHaveBeenCalledWith({ nama: PICTURE.name, mime: 'image/png', base64: 'AAEC\nAwQ=' });
  // A blob URL carries no data that could be passed on, so saving fails instead of storing an
  // empty file.
  await expect(saveChartFile({ ...PICTURE, dataUrl: 'blob:x' })).rejects.toThrow('bentuk data berkas nol dikenal');
});

test("the phone application saves the service's file under its name, without a path", async () => {
  const { save } = stubBridge();
  // 19 characters repeated 5,000 times make 95,000 bytes, so the base64 conversion is tried on
  // more than a short sample.
  const rows = '1778740800,64218.4\n'.repeat(5_000);
  // The name loses its "../", and the type is cut at the semicolon.
  const headers = { 'Content-Type': 'text/csv; charset=utf-8', 'Content-Disposition': 'attachment; filename=../b.csv' };
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => new Response(rows, { headers })),
  );
  await expect(saveChartFileFromUrl(CANDLES)).resolves.toBe('native');
  expect(save).toHaveBeenCalledWith({ nama: 'b.csv', mime: 'text/csv', base64: btoa(rows) });
});

test('a refused download and an application without the plugin are reported', async () => {
  const { save } = stubBridge();
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => new Response('', { status: 404 })),
  );
  await expect(saveChartFileFromUrl(CANDLES)).rejects.toThrow('server balas 404');
  // The status is checked before saving, so an error answer is not stored as a chart file.
  expect(save).not.toHaveBeenCalled();
  vi.stubGlobal('nativeBridge', { isNativePlatform: () => true });
  const missing = 'plugin SimpanBerkas nol ada di APK ini';
  await expect(saveChartFile(PICTURE)).rejects.toThrow(missing);
  // fetch would still answer 404, so this message shows that the plugin is looked up before the
  // download begins.
  await expect(saveChartFileFromUrl(CANDLES)).rejects.toThrow(missing);
});
