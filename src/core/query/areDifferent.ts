import { hashKey } from '@tanstack/react-query';

/** Whether two values differ in content. */
export const areDifferent = (a: unknown, b: unknown) => hashKey([a]) !== hashKey([b]);
