import { useEffect, useState } from 'react';
import type { useFont as usePhoneFont } from './fonts';

const faces = new Map<string, FontFace>();

/** By the browser's own loader, which spares the start Expo's. A font that has failed is asked for by its next user. */
export const useFont: typeof usePhoneFont = (name, file) => {
  const [isLoaded, setIsLoaded] = useState(faces.get(name)?.status === 'loaded');
  useEffect(() => {
    const face = faces.get(name) ?? new FontFace(name, `url("${file}")`);
    faces.set(name, face);
    face.load().then(
      () => {
        document.fonts.add(face);
        setIsLoaded(true);
      },
      () => faces.delete(name),
    );
  }, [name, file]);
  return isLoaded;
};
