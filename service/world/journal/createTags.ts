import { randomUUID } from 'node:crypto';
import type { JournalTag } from '#records/journal';
import { readName } from '#service/readText';

/** A user's tags for trades. */
export function createTags(atStart: readonly string[]) {
  const newTag = (name: string): JournalTag => ({ id: randomUUID(), name });
  let tags: readonly JournalTag[] = atStart.map(newTag);

  return {
    list: (): readonly JournalTag[] => tags,
    /** Adds a tag, or returns the one that has this name already, in upper or lower case. */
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
