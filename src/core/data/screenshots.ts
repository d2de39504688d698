/*
 * Lists, uploads, changes and removes the screenshots of playbooks and of trade reviews. One
 * builder serves both: it takes the request functions of a kind and returns a function from an
 * owner's id to its query and mutations, which share one list key. Uploads and removals also
 * invalidate the storage usage, which both kinds have in common, while an update leaves it alone.
 */
import { oneOfEach } from '#base/oneOfEach';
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
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import type { PartOf } from '#records/operations';

export type NewScreenshot = PartOf<'POST /journal/trade-reviews/{id}/attachments', 'form'>;

interface Change {
  readonly attachmentId: string;
  readonly body: PartOf<'PATCH /journal/trade-reviews/{id}/attachments/{attachmentId}', 'body'>;
}

/**
 * Typed after the trade review functions, so the playbook functions must accept the same arguments
 * in the same order.
 */
interface Requests {
  readonly list: typeof listTradeReviewAttachments;
  readonly upload: typeof uploadTradeReviewAttachment;
  readonly update: typeof updateTradeReviewAttachment;
  readonly remove: typeof deleteTradeReviewAttachment;
  /** Whether the screenshots are labelled with the moment of the trade that they show. */
  readonly hasMoment: boolean;
}

const USAGE = ['journal', 'attachments', 'usage'] as const;

/** Storage used by all screenshots of the journal. */
export const attachmentUsageQuery = () => defineQuery({ key: USAGE, fetch: getAttachmentUsage, staleTime: 30_000 });

/** There is one record for each playbook and each trade: a new record would not know what is already running. */
const screenshotsOf = (owners: string, { list, upload, update, remove, hasMoment }: Requests) =>
  oneOfEach((id: string) => {
    // `owners` keeps the kinds apart: playbook 7 and trade review 7 have different keys, and
    // neither overlaps with `USAGE`.
    const key = ['journal', owners, id, 'attachments'] as const;
    return {
      hasMoment,
      query: defineQuery({ key, fetch: (token) => list(token, id), staleTime: 30_000 }),
      upload: defineMutation({
        // Choosing a file twice gives two File objects, so its properties identify it. The same
        // chart.png chosen again has an equal key; after an edit, size or time differ and it
        // counts as another upload.
        oneAtATime: ({ file: { name, size, lastModified } }: NewScreenshot) => [name, size, lastModified],
        request: (token, screenshot) => upload(token, id, screenshot),
        invalidates: [key, USAGE],
        failure: 'aksiGagal.unggahScreenshot',
      }),
      update: defineMutation({
        request: (token, { attachmentId, body }: Change) => update(token, id, attachmentId, body),
        invalidates: [key],
        failure: hasMoment ? 'aksiGagal.ubahScreenshot' : 'aksiGagal.ubahCaption',
      }),
      remove: defineMutation({
        // Keyed by attachment, so removing one screenshot does not hold up the removal of another.
        oneAtATime: (attachmentId: string) => attachmentId,
        request: (token, attachmentId) => remove(token, id, attachmentId),
        invalidates: [key, USAGE],
        failure: 'aksiGagal.hapusScreenshot',
      }),
    };
  });

export const playbookScreenshots = screenshotsOf('playbooks', {
  list: listPlaybookAttachments,
  upload: uploadPlaybookAttachment,
  update: updatePlaybookAttachment,
  remove: deletePlaybookAttachment,
  hasMoment: false,
});

export const reviewScreenshots = screenshotsOf('trade-reviews', {
  list: listTradeReviewAttachments,
  upload: uploadTradeReviewAttachment,
  update: updateTradeReviewAttachment,
  remove: deleteTradeReviewAttachment,
  hasMoment: true,
});
