import { layOver } from './layOver';
import type { PartOfFields } from './PartOfFields';

/** The fields with some of them changed. What a service takes only whole is read first, and sent with these. */
export const withChanges = <Fields extends object>(fields: Fields, part: PartOfFields<Fields>): Fields =>
  layOver(fields, part);
