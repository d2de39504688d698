/*
 * Pairs each journal operation of the service with a ready call to the client function for it. The
 * key names the method and the path template, `call` receives the token, `asks` gives the address
 * the request should have, and `sends` gives the body it should carry. `asks` stands wherever the
 * template has a placeholder or the request has a query, so a plain path goes without it.
 * Functions that need no more than the token are listed directly, the others inside an arrow that
 * adds sample arguments. operationCalls spreads this map into the full table.
 */
import {
  deletePlaybookAttachment,
  deleteTradeReviewAttachment,
  getAttachmentUsage,
  listPlaybookAttachments,
  listTradeReviewAttachments,
  updatePlaybookAttachment,
  updateTradeReviewAttachment,
  uploadPlaybookAttachment,
  uploadTradeReviewAttachment,
} from '#core/api/attachments';
import {
  createJournalTag,
  getBroadcastBanner,
  getJournalBots,
  getJournalExport,
  getJournalHeatmap,
  getJournalLog,
  getJournalNote,
  getJournalSummary,
  getTradeReview,
  listJournalTags,
  resetJournalCapital,
  updateJournalNote,
  updateTradeReview,
} from '#core/api/journal';
import { createPlaybook, deletePlaybook, getPlaybookPicker, listPlaybooks, updatePlaybook } from '#core/api/playbooks';
import type { OperationCalls } from './OperationCall';
import { openFile } from './openFile';
import { playbook, review } from './sampleBodies';

/**
 * Fixed rather than today's date, because the same text goes into the calls and into the addresses
 * expected of them.
 */
const DAY = '2026-05-14';
/**
 * A function, so each upload gets a File of its own, built in memory with nothing read from disk.
 */
const picture = () => new File([new Uint8Array([137, 80, 78, 71])], 'chart.png', { type: 'image/png' });
/**
 * `as const` keeps the literal types 'all' and 'manual', which would otherwise widen to string.
 */
const everyExchange = { exchange: 'all', slot: 'manual' } as const;

/** `tz_offset_min` is that of Jakarta, the client's time zone until the user's preferences have loaded. */
export const journalCalls = {
  'GET /journal/summary': {
    // The call passes no offset: the client adds it. Jakarta is seven hours ahead of UTC, so 7 ×
    // 60 gives 420. The last argument, 'manual', goes out as `account`.
    call: (token) => getJournalSummary(token, 'monthly', DAY, 'manual'),
    asks: `/journal/summary?period=monthly&date=${DAY}&account=manual&tz_offset_min=420`,
  },
  'GET /journal/log': {
    // Called without a date, so the expected address has no `date` parameter at all.
    call: (token) => getJournalLog(token, 'yearly'),
    asks: '/journal/log?period=yearly&tz_offset_min=420',
  },
  'GET /journal/bots': {
    call: (token) => getJournalBots(token, 'monthly', DAY),
    asks: `/journal/bots?period=monthly&date=${DAY}&tz_offset_min=420`,
  },
  'GET /journal/heatmap': {
    // Takes a bare year instead of a period and a date, yet still carries the offset.
    call: (token) => getJournalHeatmap(token, 2026),
    asks: '/journal/heatmap?year=2026&tz_offset_min=420',
  },
  'GET /journal/export': {
    call: (token) => getJournalExport(token, 'daily', DAY),
    asks: `/journal/export?period=daily&date=${DAY}&tz_offset_min=420`,
  },
  'POST /journal/capital/reset': { call: (token) => resetJournalCapital(token, everyExchange), sends: everyExchange },
  'GET /journal/notes/{date}': { call: (token) => getJournalNote(token, DAY), asks: `/journal/notes/${DAY}` },
  'PATCH /journal/notes/{date}': {
    // The body is written out twice, here and in `sends`, so a change to one needs the same change
    // in the other.
    call: (token) => updateJournalNote(token, DAY, { text: 'Calm' }),
    asks: `/journal/notes/${DAY}`,
    sends: { text: 'Calm' },
  },
  'GET /journal/trade-review/{id}': {
    call: (token) => getTradeReview(token, 't1'),
    asks: '/journal/trade-review/t1',
  },
  'PATCH /journal/trade-review/{id}': {
    // The review goes in as the body and is also what `sends` expects, so an edit in sampleBodies
    // changes both sides together.
    call: (token) => updateTradeReview(token, 't1', review),
    asks: '/journal/trade-review/t1',
    sends: review,
  },
  'GET /journal/tags': { call: (token) => listJournalTags(token, true), asks: '/journal/tags?include_archived=true' },
  'POST /journal/tags': { call: (token) => createJournalTag(token, { name: 'breakout' }), sends: { name: 'breakout' } },
  'GET /journal/broadcast-banner/active': { call: getBroadcastBanner },

  'GET /journal/playbooks': {
    call: (token) => listPlaybooks(token, 'active'),
    asks: '/journal/playbooks?status=active',
  },
  'GET /journal/playbooks/picker': { call: getPlaybookPicker },
  'POST /journal/playbooks': { call: (token) => createPlaybook(token, playbook), sends: playbook },
  'PATCH /journal/playbooks/{id}': {
    // A change holds just the fields that differ. The status alone is sent here, without the name
    // or criteria that creating a playbook includes.
    call: (token) => updatePlaybook(token, 'b1', { status: 'active' }),
    asks: '/journal/playbooks/b1',
    sends: { status: 'active' },
  },
  'DELETE /journal/playbooks/{id}': { call: (token) => deletePlaybook(token, 'b1'), asks: '/journal/playbooks/b1' },

  'GET /journal/attachments/usage': { call: getAttachmentUsage },
  'GET /journal/attachments/{id}': {
    // openFile needs the full path with `/api/v1` and puts API_ORIGIN before it, since the address
    // starts with a slash. `asks` leaves that prefix out, as it does for the other operations.
    call: (token) => openFile('/api/v1/journal/attachments/i1', token),
    asks: '/journal/attachments/i1',
  },
  'GET /journal/playbooks/{id}/attachments': {
    call: (token) => listPlaybookAttachments(token, 'b1'),
    asks: '/journal/playbooks/b1/attachments',
  },
  'POST /journal/playbooks/{id}/attachments': {
    // There is a picture in this request, so the entry states the address alone and has no
    // `sends`.
    call: (token) => uploadPlaybookAttachment(token, 'b1', { file: picture(), caption: 'Entry' }),
    asks: '/journal/playbooks/b1/attachments',
  },
  'PATCH /journal/playbooks/{id}/attachments/{attachmentId}': {
    // The owner's id comes before the attachment's: 'b1' fills `{id}` and 'i1' fills
    // `{attachmentId}`. Both are strings, so the compiler would not notice a swap; the expected
    // address shows the order.
    call: (token) => updatePlaybookAttachment(token, 'b1', 'i1', { caption: 'Exit' }),
    asks: '/journal/playbooks/b1/attachments/i1',
    sends: { caption: 'Exit' },
  },
  'DELETE /journal/playbooks/{id}/attachments/{attachmentId}': {
    call: (token) => deletePlaybookAttachment(token, 'b1', 'i1'),
    asks: '/journal/playbooks/b1/attachments/i1',
  },
  'GET /journal/trade-reviews/{id}/attachments': {
    // Attachments live under `trade-reviews`, in the plural, while the review itself is read and
    // changed under `trade-review`.
    call: (token) => listTradeReviewAttachments(token, 't1'),
    asks: '/journal/trade-reviews/t1/attachments',
  },
  'POST /journal/trade-reviews/{id}/attachments': {
    call: (token) => uploadTradeReviewAttachment(token, 't1', { file: picture(), capture_moment: 'entry' }),
    asks: '/journal/trade-reviews/t1/attachments',
  },
  'PATCH /journal/trade-reviews/{id}/attachments/{attachmentId}': {
    // The null caption must be in the body. JSON keeps a null field but drops an undefined one, so
    // the two are not interchangeable here.
    call: (token) => updateTradeReviewAttachment(token, 't1', 'i1', { caption: null, capture_moment: 'exit' }),
    asks: '/journal/trade-reviews/t1/attachments/i1',
    sends: { caption: null, capture_moment: 'exit' },
  },
  'DELETE /journal/trade-reviews/{id}/attachments/{attachmentId}': {
    call: (token) => deleteTradeReviewAttachment(token, 't1', 'i1'),
    asks: '/journal/trade-reviews/t1/attachments/i1',
  },
} satisfies OperationCalls;
