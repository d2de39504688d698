import { useState } from 'react';
import { useStore } from 'zustand';
import type { NewScreenshot } from '#core/data/screenshots';
import { useTranslate } from '#i18n/useTranslate';
import { FileDrop } from '#ui/FileDrop';
import { type Caption, CaptionFields } from './CaptionFields';
import { newCaptions } from './newCaptions';
import { PICTURE_TYPES, pictureFault } from './pictureFiles';

interface NewPictureProps {
  /** Id of the trade or playbook. */
  readonly owner: string;
  readonly onUpload: (screenshot: NewScreenshot) => Promise<unknown>;
  readonly isUploading: boolean;
  readonly hasMoment: boolean;
}

const NOTHING: Caption = { caption: '', moment: 'other' };

/** Uploads a picture with its caption. */
export function NewPicture({ owner, onUpload, isUploading, hasMoment }: NewPictureProps) {
  const t = useTranslate();
  const about = useStore(newCaptions, ({ [owner]: caption }) => caption) ?? NOTHING;
  const setAbout = (caption: Caption) => newCaptions.setState({ [owner]: caption });
  const [fault, setFault] = useState<ReturnType<typeof pictureFault>>(null);

  function take(file: File): void {
    const found = pictureFault(file);
    setFault(found);
    if (found) return;
    const caption = about.caption.trim();
    setAbout(NOTHING);
    onUpload({
      file,
      ...(caption && { caption }),
      ...(hasMoment && about.moment && { capture_moment: about.moment }),
    }).catch(() => {
      if (newCaptions.getState()[owner] === NOTHING) setAbout(about);
    });
  }

  return (
    <div className="new-picture">
      <CaptionFields
        value={about}
        onChange={setAbout}
        placeholder={t('attachGallery.captionPlaceholderOptional')}
        hasMoment={hasMoment}
        disabled={isUploading}
      />
      <FileDrop accept={PICTURE_TYPES} hint={t('attachGallery.dropHint')} busy={isUploading} onFile={take}>
        {t(isUploading ? 'attachGallery.uploading' : 'attachGallery.uploadBtn')}
      </FileDrop>
      {fault && (
        <p className="dn sm" role="alert">
          {t(fault.key, { mb: fault.mb })}
        </p>
      )}
    </div>
  );
}
