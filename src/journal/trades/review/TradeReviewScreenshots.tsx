/*
 * Connects the screenshots of one trade's review to the shared attachment gallery. Two queries
 * supply the pictures and the storage usage, and three mutations bound to the trade carry out
 * uploads, edits and deletions. The gallery decides when to call them; this component only
 * reshapes the arguments.
 */
import {
  attachmentUsageQuery,
  deleteReviewScreenshotMutation,
  reviewAttachmentsQuery,
  updateReviewScreenshotMutation,
  uploadReviewScreenshotMutation,
} from '#core/data/attachments';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { AttachmentGallery } from '#journal/attachments/AttachmentGallery';

/** Screenshots of a trade, such as its entry and exit. */
export function TradeReviewScreenshots({ tradeId }: { readonly tradeId: string }) {
  const t = useTranslate();
  const pictures = useServiceQuery(reviewAttachmentsQuery(tradeId));
  // Asked for without a trade id, unlike the pictures.
  const { data: usage } = useServiceQuery(attachmentUsageQuery());
  const upload = useServiceMutation(uploadReviewScreenshotMutation(tradeId));
  // The gallery's patch is split into caption and the rest. With a null caption the key is left
  // out of the body altogether, not sent as null; the other fields are passed on unchanged.
  const update = useServiceMutation(updateReviewScreenshotMutation(tradeId));
  const removal = useServiceMutation(deleteReviewScreenshotMutation(tradeId));
  return (
    <AttachmentGallery
      owner={tradeId}
      title={t('journal.review.screenshots')}
      attachments={pictures.data?.attachments}
      request={pictures}
      usage={usage}
      onUpload={(file, about) => upload.runAsync({ file, ...about })}
      // An emptied caption is not sent, so the stored one stays.
      onPatch={(attachmentId, { caption, ...moment }) =>
        update.runAsync({ attachmentId, body: { ...(caption !== null && { caption }), ...moment } })
      }
      onDelete={removal.run}
      isUploading={upload.pending}
      showCaptureMoment
      emptyHint={t('journal.review.attachmentEmpty')}
    />
  );
}
