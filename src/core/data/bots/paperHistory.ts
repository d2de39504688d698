import { getPaperDcaHistory } from '#core/api/paperDcaBots';
import { defineQuery } from '#core/query/defineQuery';

/** All paper bots that have ever traded, also the deleted ones. */
export const paperHistoryQuery = () => defineQuery({ key: ['dca-paper', 'history'], fetch: getPaperDcaHistory });
