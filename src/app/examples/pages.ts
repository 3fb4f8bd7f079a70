/*
 * Maps short page names to a title and a loader for the page's component. The key is what a caller
 * names the page by, so renaming one breaks the commands that use it.
 */
import type { ComponentType } from 'react';

interface ExamplePage {
  title: string;
  /**
   * The import() sits inside a function, so a page's module is not requested by reading this
   * table, just by calling load. The module must have the component as its default export.
   */
  load(): Promise<{ default: ComponentType }>;
}

/** Every example page by name: `npm run shot -- examples '{"page":"houses"}'`. A page draws its own header. */
export const examplePages: Record<string, ExamplePage> = {
  // Components
  pages: { title: '页头与页面状态', load: () => import('./PageExamples') },
  sheets: { title: '弹层', load: () => import('./SheetExamples') },
  forms: { title: '表单', load: () => import('./FormExamples') },
  filters: { title: '筛选栏', load: () => import('./FilterExamples') },
  houses: { title: '房源行与卡片', load: () => import('./rows/HouseExamples') },
  estates: { title: '楼盘与订单', load: () => import('./rows/EstateExamples') },
  layouts: { title: '首页版块', load: () => import('./rows/LayoutExamples') },
  owner: { title: '业主房源', load: () => import('./rows/OwnerExamples') },
  blocks: { title: '详情页版块', load: () => import('./rows/BlockExamples') },
  map: { title: '地图', load: () => import('./map/MapExamples') },
  crowdedMap: { title: '300 个标记的地图', load: () => import('./map/CrowdedMapExample') },
  web: { title: '网页', load: () => import('./WebExamples') },

  // The phone and the overlays
  overlays: { title: '浮层与提示', load: () => import('./OverlayExamples') },
  phone: { title: '手机功能', load: () => import('./PhoneExamples') },
};
