import { liveAnswer } from '#core/query/liveAnswer';
import { profileQuery } from './profile';

/** The user's profile for code outside components. */
export const liveProfile = liveAnswer(profileQuery());
