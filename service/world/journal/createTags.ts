import { randomUUID } from 'node:crypto';
import type { JournalTag } from '#records/journal';
import { readName } from '#service/readText';

/** The words that a user sorts trades by. */
export function createTags(atStart: readonly string[]) {
  const newTag = (name: string): JournalTag => ({ id: randomUUID(), name });
  let tags: readonly JournalTag[] = atStart.map(newTag);

  return {
    list: (): readonly JournalTag[] => tags,
    /** One that is there already, in whatever letters, stays the only one. */
    add(wanted: unknown): JournalTag {
      const name = readName('name', wanted, 40);
      const known = tags.find((each) => each.name.toLowerCase() === name.toLowerCase());
      if (known) return known;
      const tag = newTag(name);
      tags = [...tags, tag];
      return tag;
    },
  };
}
