import type { Brokerage } from '../brokerage';
import { DAY } from '../time';
import { type Content, text } from './contents';

interface Notice {
  /** The system account. */
  from: string;
  age: number;
  isUnread?: boolean;
  content(brokerage: Brokerage): Content;
}

/** What the system accounts have written to the demo customer. */
export const NOTICES: Notice[] = [
  {
    from: 'corvelrobot',
    age: 12 * DAY,
    content: () => text('欢迎使用Corvel找房！关注的房源有变动、预约有进展时，我们会在这里通知您。'),
  },
];
