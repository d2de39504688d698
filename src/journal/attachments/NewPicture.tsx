import { useState } from 'react';
import { useStore } from 'zustand';
import { createStore } from '#base/createStore';
import type { NewScreenshot } from '#core/data/screenshots';
import { useTranslate } from '#i18n/useTranslate';
import { FileDrop } from '#ui/FileDrop';
import { type Caption, CaptionFields } from './CaptionFields';

interface NewPictureProps {
  /** Id of the trade or playbook. */
  readonly owner: string;
  readonly onUpload: (screenshot: NewScreenshot) => Promise<unknown>;
  readonly isUploading: boolean;
  readonly hasMoment: boolean;
}

const NOTHING: Caption = { caption: '', moment: 'other' };

/** Captions for the next picture, by trade or playbook. Kept here because turning a phone remounts the gallery. */
const newCaptions = createStore<Readonly<Record<string, Caption | undefined>>>(
  { name: 'newCaptions', perUser: true },
  () => ({}),
);

/** Image types that the service accepts. */
const PICTURE_TYPES = ['image/png', 'image/jpeg', 'image/webp'];

const MOST_MB = 2;

/** Key of the text that says why a file is refused; null for a valid file. */
function pictureFault({ type, size }: File): { readonly key: string; readonly mb?: string } | null {
  if (!PICTURE_TYPES.includes(type)) return { key: 'attachGallery.validateType' };
  if (size > MOST_MB * 1024 ** 2) return { key: 'attachGallery.validateSize', mb: `${MOST_MB}` };
  return null;
}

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
      <FileDrop accept={PICTURE_TYPES.join(',')} hint={t('attachGallery.dropHint')} busy={isUploading} onFile={take}>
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
