import { SectionTabBar } from '#/ui/detail/sections/SectionTabBar';
import type { SectionTabs } from '#/ui/detail/sections/SectionTabs';

/** At the very top of a section no tab is marked, so a tap scrolls a little further. */
const JUST_BELOW = 2;

/** Stands at the top of the first section, and in the header once that has scrolled away. */
export function ProjectTabBar({ sections }: { sections: SectionTabs }) {
  return <SectionTabBar sections={sections} scrollPageTo={(top) => sections.scrollPageTo(top + JUST_BELOW)} />;
}
