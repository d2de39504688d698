interface FileData {
  readonly mime: string;
  readonly base64: string;
}

export const UNKNOWN_MIME = 'application/octet-stream';

/** Splits a text like `data:image/png;base64,…`. Null for any other text. */
export function parseDataUrl(text: string): FileData | null {
  const [, mime, base64] = /^data:([^,]*);base64,([\s\S]*)$/.exec(text) ?? [];
  return base64 === undefined ? null : { mime: mime || UNKNOWN_MIME, base64 };
}

/** Number of bytes per call, since the number of arguments is limited. */
const SLICE = 32_768;

export function bytesToBase64(bytes: Uint8Array): string {
  let characters = '';
  for (let from = 0; from < bytes.length; from += SLICE) {
    characters += String.fromCharCode(...bytes.subarray(from, from + SLICE));
  }
  return btoa(characters);
}
