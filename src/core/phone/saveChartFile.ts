import { clickDownload } from '#base/clickDownload';
import { bytesToBase64, parseDataUrl, UNKNOWN_MIME } from '#base/dataUrl';
import { dispositionFilename, safeFileName } from '#base/fileNames';
import { withTimeLimit } from '#base/withTimeLimit';
import { isNativeApp, nativeBridge } from './nativeBridge';

/** Saved by the phone application, or handed to the browser, which shows downloads itself. */
type Saved = 'native' | 'web';

const FETCH_LIMIT_MS = 30_000;

function fileSaverPlugin() {
  const plugin = nativeBridge()?.SimpanBerkas;
  if (!plugin?.simpan) throw new Error('plugin SimpanBerkas nol ada di APK ini');
  return { save: plugin.simpan.bind(plugin) };
}

/** Saves a file that the page already has, as a data URL. */
export async function saveChartFile(file: { readonly name: string; readonly dataUrl: string }): Promise<Saved> {
  if (!isNativeApp()) {
    clickDownload(file.dataUrl, file.name);
    return 'web';
  }
  const { save } = fileSaverPlugin();
  const data = parseDataUrl(file.dataUrl);
  if (!data) throw new Error('bentuk data berkas nol dikenal');
  await save({ nama: safeFileName(file.name), ...data });
  return 'native';
}

/** Saves a file from the service, under the service's own name for it if there is one. */
export async function saveChartFileFromUrl(file: {
  readonly url: string;
  readonly fallbackName: string;
}): Promise<Saved> {
  if (!isNativeApp()) {
    clickDownload(file.url);
    return 'web';
  }
  const { save } = fileSaverPlugin();
  const { headers, bytes } = await withTimeLimit(FETCH_LIMIT_MS, async (signal) => {
    const response = await fetch(file.url, { signal });
    if (!response.ok) throw new Error(`server balas ${response.status}`);
    return { headers: response.headers, bytes: new Uint8Array(await response.arrayBuffer()) };
  });
  const name = safeFileName(dispositionFilename(headers.get('Content-Disposition')) ?? '');
  await save({
    nama: name || safeFileName(file.fallbackName),
    mime: headers.get('Content-Type')?.split(';')[0]?.trim() || UNKNOWN_MIME,
    base64: bytesToBase64(bytes),
  });
  return 'native';
}
