import type { ComponentType } from 'react';

interface ExamplePage {
  title: string;
  load(): Promise<{ default: ComponentType }>;
}

/** Every example page by name: `npm run shot -- examples '{"page":"houses"}'`. A page draws its own header. */
export const examplePages: Record<string, ExamplePage> = {
  // Components

  // The phone and the overlays
  overlays: { title: '浮层与提示', load: () => import('./OverlayExamples') },
  phone: { title: '微信、上传与定位', load: () => import('./PhoneExamples') },
};
