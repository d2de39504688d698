/*
 * Reads and changes the screenshots of the journal. Two families of queries and mutations run side
 * by side, one for playbooks and one for trade reviews, and each takes the id of its owner before
 * anything else. The key helpers are shared by a query and the mutations of the same owner, so a
 * change refreshes just that owner's list. Uploads and deletions also refresh the usage, which
 * both families have in common.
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
import type { CaptureMoment } from '#records/journal';
import type { PartOf } from '#records/operations';

/** Screenshots belong to a playbook or to the review of a trade. Each mutation is made for one of these. */

const USAGE = ['journal', 'attachments', 'usage'] as const;
/**
 * Without an id the key holds undefined; the query then has no fetch function, so nothing is
 * requested under it.
 */
const ofPlaybook = (id?: string) => ['journal', 'playbooks', id, 'attachments'] as const;
const ofReview = (tradeId?: string) => ['journal', 'trade-reviews', tradeId, 'attachments'] as const;

export const attachmentUsageQuery = () => defineQuery({ key: USAGE, fetch: getAttachmentUsage, staleTime: 30_000 });

export const playbookAttachmentsQuery = (id?: string) =>
  defineQuery({
    key: ofPlaybook(id),
    fetch: id ? (token) => listPlaybookAttachments(token, id) : null,
    staleTime: 30_000,
  });

export const reviewAttachmentsQuery = (tradeId?: string) =>
  defineQuery({
    key: ofReview(tradeId),
    fetch: tradeId ? (token) => listTradeReviewAttachments(token, tradeId) : null,
    staleTime: 30_000,
  });

/**
 * What the user picks for an upload. The owner is not in it, because the mutation already has it.
 */
interface Screenshot {
  readonly file: File;
  readonly caption?: string;
}

/**
 * A File has no id, so its name, size and time of change stand for it. The caption is left out:
 * the same picture with another caption still counts as the same upload.
 */
const sameFile = ({ file: { name, size, lastModified } }: Screenshot) => [name, size, lastModified];

// There is one record for each playbook and each trade: a new record would not know what is already running.
export const uploadPlaybookScreenshotMutation = oneOfEach((id: string) =>
  defineMutation({
    oneAtATime: sameFile,
    request: (token, { file, caption }: Screenshot) => uploadPlaybookAttachment(token, id, file, caption),
    invalidates: [ofPlaybook(id), USAGE],
    failure: 'aksiGagal.unggahScreenshot',
  }),
);

export const uploadReviewScreenshotMutation = oneOfEach((tradeId: string) =>
  defineMutation({
    oneAtATime: sameFile,
    // Whatever accompanies the file, the caption and the moment of capture, is passed on as one
    // object, while the playbook's upload passes its caption by itself.
    request: (token, { file, ...about }: Screenshot & { readonly capture_moment?: CaptureMoment }) =>
      uploadTradeReviewAttachment(token, tradeId, file, about),
    invalidates: [ofReview(tradeId), USAGE],
    failure: 'aksiGagal.unggahScreenshot',
  }),
);

interface Change<Body> {
  readonly attachmentId: string;
  readonly body: Body;
}

/**
 * Made anew at each call, unlike uploads and deletions: it has no `oneAtATime`, so there is no
 * running work to remember between calls. Only the list is invalidated, not the usage.
 */
export const updatePlaybookScreenshotMutation = (id: string) =>
  defineMutation({
    request: (
      token,
      { attachmentId, body }: Change<PartOf<'PATCH /journal/playbooks/{id}/attachments/{attachmentId}', 'body'>>,
    ) => updatePlaybookAttachment(token, id, attachmentId, body),
    invalidates: [ofPlaybook(id)],
    failure: 'aksiGagal.ubahCaption',
  });

export const updateReviewScreenshotMutation = (tradeId: string) =>
  defineMutation({
    request: (
      token,
      { attachmentId, body }: Change<PartOf<'PATCH /journal/trade-reviews/{id}/attachments/{attachmentId}', 'body'>>,
    ) => updateTradeReviewAttachment(token, tradeId, attachmentId, body),
    invalidates: [ofReview(tradeId)],
    failure: 'aksiGagal.ubahScreenshot',
  });

export const deletePlaybookScreenshotMutation = oneOfEach((id: string) =>
  defineMutation({
    // The id of the screenshot is enough here, since each playbook has a mutation of its own.
    oneAtATime: (attachmentId: string) => attachmentId,
    request: (token, attachmentId: string) => deletePlaybookAttachment(token, id, attachmentId),
    invalidates: [ofPlaybook(id), USAGE],
    failure: 'aksiGagal.hapusScreenshot',
  }),
);

export const deleteReviewScreenshotMutation = oneOfEach((tradeId: string) =>
  defineMutation({
    oneAtATime: (attachmentId: string) => attachmentId,
    request: (token, attachmentId: string) => deleteTradeReviewAttachment(token, tradeId, attachmentId),
    invalidates: [ofReview(tradeId), USAGE],
    failure: 'aksiGagal.hapusScreenshot',
  }),
);
