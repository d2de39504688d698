import { getPaperDcaHistory } from '#core/api/paperDcaBots';
import { defineQuery } from '#core/query/defineQuery';

/** All paper bots that have ever traded, including deleted ones. */
export const paperHistoryQuery = () => defineQuery({ key: ['dca-paper', 'history'], fetch: getPaperDcaHistory });
