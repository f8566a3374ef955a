import { createContext } from 'react';

/** True inside a `ButtonBar`, where buttons have no shadow and no vertical margin. */
export const ButtonBarContext = createContext(false);
