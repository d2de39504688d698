import { refuse } from './http';
import { invalidField } from './invalidValue';

const LARGEST = 2 * 1024 * 1024;

/** First bytes of the accepted types. The file's name and declared type don't count. */
const TYPES = [
  ['image/png', /^\x89PNG/],
  ['image/jpeg', /^\xff\xd8\xff/],
  ['image/webp', /^RIFF....WEBP/s],
] as const;

/** Reads a picture from a form. The codes of its refusals begin with `purpose`. */
export async function readPicture(purpose: 'AVATAR' | 'ATTACHMENT', file: unknown) {
  if (!(file instanceof File)) throw invalidField('file', 'Must be a file');
  if (file.size > LARGEST)
    throw refuse(413, `${purpose}_TOO_LARGE`, {
      id: 'Berkas melebihi 2 MB. Pilih gambar yang lebih kecil.',
      en: 'The file is larger than 2 MB. Choose a smaller picture.',
    });
  const bytes = Buffer.from(await file.arrayBuffer());
  const start = bytes.toString('latin1', 0, 12);
  const [type] = TYPES.find(([, beginning]) => beginning.test(start)) ?? [];
  if (!type)
    throw refuse(400, `${purpose}_TYPE`, {
      id: 'Pilih gambar JPG, PNG, atau WebP.',
      en: 'Choose a JPG, PNG or WebP picture.',
    });
  return { name: file.name, type, bytes };
}
