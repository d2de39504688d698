/*
 * Sends trading signals to the service: as a finished request, as text to parse, or for a preview.
 */
import type { ManualSignalRequest, SignalPreviewRequest } from '#records/signals';
import { callService, type Token } from './callService';

export const submitManualSignal = (token: Token, body: ManualSignalRequest) =>
  callService('POST /signal/manual', { token, body });
export const parseSignalViaServer = (token: Token, text: string) =>
  callService('POST /signal/parse', { token, body: { text } });
export const previewSignal = (token: Token, body: SignalPreviewRequest) =>
  callService('POST /signal/preview', { token, body });
/**
 * Needs only the id, since the signal's contents are not sent again.
 */
export const executePendingSignal = (token: Token, id: string) =>
  callService('POST /signal/pending/{id}/execute', { token, path: { id } });
