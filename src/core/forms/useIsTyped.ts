import { useStore } from 'zustand';
import { isEmpty } from './compareParts';
import { type FormName, NO_DRAFT, storeOf } from './formStore';

/** Whether a form has unsaved input, even while it is off screen. */
export const useIsTyped = (form: FormName): boolean =>
  useStore(storeOf(form), ({ drafts }) => !isEmpty((drafts[form.name] ?? NO_DRAFT).typed));
