import { RenderEmpty } from '#/ui/page/states/RenderEmpty';

/** Stands in for the map of a place that has no coordinates. */
export function NoPosition() {
  return <RenderEmpty emptyComponentText="暂无位置信息" />;
}
