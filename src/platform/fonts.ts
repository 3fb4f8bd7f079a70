import { useFonts } from 'expo-font';

/** Loads a font that comes with the app, once, and tells whether it can be used yet. */
export function useFont(name: string, file: string | number): boolean {
  const [isLoaded] = useFonts({ [name]: file });
  return isLoaded;
}
