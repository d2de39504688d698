import { layOver } from './layOver';
import type { PartOfFields } from './PartOfFields';

/** Returns `fields` with some of them changed. For records that the service only takes as a whole. */
export const withChanges = <Fields extends object>(fields: Fields, part: PartOfFields<Fields>): Fields =>
  layOver(fields, part);
