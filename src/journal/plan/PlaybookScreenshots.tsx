/*
 * Connects the general attachment gallery to the screenshots of one playbook. Two queries supply
 * the pictures and the usage figures, and three mutations bound to the playbook's id carry out
 * what the gallery asks for. The gallery gets callbacks only and does not need to know which kind
 * of record owns the pictures.
 */
import {
  attachmentUsageQuery,
  deletePlaybookScreenshotMutation,
  playbookAttachmentsQuery,
  updatePlaybookScreenshotMutation,
  uploadPlaybookScreenshotMutation,
} from '#core/data/attachments';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { AttachmentGallery } from '#journal/attachments/AttachmentGallery';

/** Screenshots that show what the playbook's setup looks like. */
export function PlaybookScreenshots({ playbookId }: { readonly playbookId: string }) {
  const t = useTranslate();
  const pictures = useServiceQuery(playbookAttachmentsQuery(playbookId));
  // Undefined until it has loaded, and passed on like that.
  const { data: usage } = useServiceQuery(attachmentUsageQuery());
  // All three mutations are made for this id, so the callbacks below pass only the file or the
  // attachment.
  const upload = useServiceMutation(uploadPlaybookScreenshotMutation(playbookId));
  const update = useServiceMutation(updatePlaybookScreenshotMutation(playbookId));
  const removal = useServiceMutation(deletePlaybookScreenshotMutation(playbookId));
  // An upload leaves out a caption that is undefined but sends an empty one. A change of caption
  // uses null for an emptied one, which turns into an empty body.
  return (
    <div className="screenshots">
      <AttachmentGallery
        owner={playbookId}
        title={`${t('journal.setups.screenshots')} · ${t('journal.setups.screenshotsSub')}`}
        attachments={pictures.data?.attachments}
        request={pictures}
        usage={usage}
        onUpload={(file, { caption }) => upload.runAsync({ file, ...(caption !== undefined && { caption }) })}
        // An emptied caption is not sent, so the stored one stays.
        onPatch={(attachmentId, { caption }) =>
          update.runAsync({ attachmentId, body: caption === null ? {} : { caption } })
        }
        onDelete={removal.run}
        isUploading={upload.pending}
        showCaptureMoment={false}
        emptyHint={t('journal.setups.attachmentEmpty')}
      />
    </div>
  );
}
