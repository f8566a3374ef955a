import { useEffect, useState } from 'react';

import { localFiles } from '#/device/localFiles';

/** Returns the address at which an image can show the picked photo: a browser can't read those that the app keeps. */
export const useViewable = (photo?: string): string | undefined => {
  const [address, setAddress] = useState(photo);
  useEffect(() => {
    if (photo) {
      void localFiles.toViewable(photo).then(setAddress);
    }
  }, [photo]);
  return photo && address;
};
