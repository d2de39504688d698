import { createContext } from 'react';

/** Errors that the form around a field has found, by the id of the control. */
export const FormFaults = createContext<ReadonlyMap<string, string>>(new Map());
