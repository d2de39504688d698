/*
 * Keeps the pictures of one user's journal in memory, each with the playbook or trade that owns
 * it. All owners draw on one shared quota of count and bytes. Listing, adding, changing and
 * removing go through `of`, which binds them to one owner, while `file` finds a picture by its id
 * alone. The list is replaced on each change and not altered in place, so a list that was handed
 * out earlier stays as it was.
 */
import { randomUUID } from 'node:crypto';
import type { AttachmentUsage, CaptureMoment, JournalAttachment } from '#records/journal';
import { refuse } from '#service/http';
import { readPicture } from '#service/readPicture';
import { readChoice, readFreeText } from '#service/readText';

interface Stored {
  /** The playbook or trade that it belongs to. */
  readonly owner: string;
  readonly record: JournalAttachment;
  readonly type: string;
  readonly bytes: Buffer;
}

/** Description of a picture. Those of playbooks have no `capture_moment`. */
interface Caption {
  readonly caption?: string | null;
  readonly capture_moment?: CaptureMoment | null;
}

const MOST = { max_count: 100, max_bytes: 100 * 1024 * 1024 } as const;
const MOMENTS = ['entry', 'exit', 'mid', 'other'] as const;

/**
 * A field that was not sent is left out of the result, so spreading it over a record keeps the old
 * value. Null and empty text skip the reader and are stored as they are, which is how a caption is
 * cleared.
 */
const readCaption = ({ caption, capture_moment: moment }: Caption): Caption => ({
  ...(caption !== undefined && { caption: caption && readFreeText('caption', caption, 120) }),
  ...(moment !== undefined && { capture_moment: moment && readChoice('capture_moment', moment, MOMENTS) }),
});

/** The pictures of a user's journal. */
export function createAttachments() {
  let stored: readonly Stored[] = [];

  // With an owner given, a picture of another owner is refused with the same 404 as an unknown id.
  function known(id: string, owner?: string): Stored {
    const found = stored.find((each) => each.record.id === id && (owner === undefined || each.owner === owner));
    if (!found)
      throw refuse(404, 'ATTACHMENT_NOT_FOUND', { id: 'Gambar tidak ditemukan.', en: 'There is no such picture.' });
    return found;
  }

  const usage = (): AttachmentUsage => ({
    count: stored.length,
    total_bytes: stored.reduce((sum, { bytes }) => sum + bytes.length, 0),
    ...MOST,
  });

  return {
    usage,
    file: (id: string): Pick<Stored, 'type' | 'bytes'> => known(id),

    /** The pictures of a playbook or of a trade. */
    of: (owner: string) => ({
      list: (): readonly JournalAttachment[] =>
        stored.filter((each) => each.owner === owner).map(({ record }) => record),

      async add(file: unknown, said: Caption): Promise<JournalAttachment> {
        const { name, type, bytes } = await readPicture('ATTACHMENT', file);
        // The quota is measured after the picture has been read. No `await` follows until it is
        // stored, so two uploads at the same time can't both take the last place. The 100th
        // picture still fits and the 101st is refused; a total of exactly `max_bytes` is allowed.
        const { count, total_bytes: total } = usage();
        if (count >= MOST.max_count || total + bytes.length > MOST.max_bytes)
          throw refuse(409, 'ATTACHMENT_QUOTA', {
            id: 'Ruang untuk gambar jurnal sudah penuh.',
            en: 'There is no room for more pictures in the journal.',
          });
        const id = randomUUID();
        const url = `/api/v1/journal/attachments/${id}`;
        // `caption: null` must stand before the spread, so that a caption that was sent replaces
        // it.
        const record = { id, url, original_filename: name, caption: null, ...readCaption(said) };
        stored = [...stored, { owner, record, type, bytes }];
        return record;
      },

      change(id: string, said: Caption): JournalAttachment {
        const before = known(id, owner);
        const record = { ...before.record, ...readCaption(said) };
        stored = stored.map((each) => (each === before ? { ...before, record } : each));
        return record;
      },

      remove(id: string): JournalAttachment {
        const gone = known(id, owner);
        stored = stored.filter((each) => each !== gone);
        return gone.record;
      },
    }),
  };
}
