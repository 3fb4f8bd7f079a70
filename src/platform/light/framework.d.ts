// The framework's browser version comes without types. These are the parts that the light elements build on.

declare module 'react-native-web/dist/exports/View' {
  export { View as default } from 'react-native';
}

declare module 'react-native-web/dist/exports/Text' {
  const Text: typeof import('react-native').Text;
  export default Text;
}

declare module 'react-native-web/dist/exports/Pressable' {
  export { Pressable as default } from 'react-native';
}

declare module 'react-native-web/dist/exports/Text/TextAncestorContext' {
  const IsInText: import('react').Context<boolean>;
  export default IsInText;
}

declare module 'react-native-web/dist/exports/StyleSheet' {
  export default function resolve(styles: unknown): [className: string, inline: import('react').CSSProperties | null];
}

declare module 'react-native-web/dist/exports/createElement' {
  export default function createElement(tag: string, props: object): import('react').ReactElement;
}

declare module 'react-native-web/dist/modules/usePressEvents' {
  type Handler = (event: unknown) => void;
  export default function usePressEvents(
    element: import('react').RefObject<unknown>,
    config: object,
  ): Record<'onClick' | 'onContextMenu' | 'onKeyDown', Handler>;
}

declare module 'react-native-web/dist/modules/useResponderEvents' {
  export default function useResponderEvents(element: import('react').RefObject<unknown>, handlers: object): void;
}
