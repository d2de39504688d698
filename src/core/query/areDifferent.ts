import { hashKey } from '@tanstack/react-query';

/** Whether two values differ in what they hold. */
export const areDifferent = (a: unknown, b: unknown) => hashKey([a]) !== hashKey([b]);
