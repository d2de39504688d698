import { useStore } from 'zustand';
import { isEmpty } from './compareParts';
import { type FormName, NO_DRAFT, storeOf } from './formStore';

/** Whether something waits in a form to be saved, also while that is not on screen. */
export const useIsTyped = (form: FormName): boolean =>
  useStore(storeOf(form), ({ drafts }) => !isEmpty((drafts[form.name] ?? NO_DRAFT).typed));
