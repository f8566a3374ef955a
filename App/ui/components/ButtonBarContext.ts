import { createContext } from 'react';

/** True inside a `ButtonBar`: buttons lie flat there. */
export const ButtonBarContext = createContext(false);
