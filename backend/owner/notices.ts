import type { Owner } from '../accounts/customerState';
import { addContact } from '../agents/contacts';
import type { Brokerage } from '../brokerage';
import { action, type Content, text } from '../im/contents';
import { post } from '../im/post';
import { askedFor } from '../seed/houses/history';
import type { House } from '../seed/houses/house';
import { timeText } from '../time';
import { backOfficeHouse } from './backOffice';
import type { Entrustment } from './entrustment';

const OWNER_SERVICE = 'corvelproprietorrobot';

/** An agent writes to the owner. */
export function tellOwner(owner: Owner, { agent }: Pick<House, 'agent'>, line: string) {
  addContact(owner, agent);
  post(owner.brokerage, agent.accountGuid, owner.customer.accountGuid, text(line));
}

/** A new price leaves the old one in the house's history, and whoever follows the house hears of it. */
export function changePrice(brokerage: Brokerage, { house, isPublished }: Entrustment, change: () => void) {
  const asked = askedFor(house);
  change();
  if (!isPublished || asked === askedFor(house)) return;
  house.formerPrices = [...(house.formerPrices ?? []), { asked, until: timeText(brokerage.now()) }];
  brokerage.emit('houseNews', house, `您关注的“${house.title}”报价由${asked}调整为${askedFor(house)}`);
}

/** The two cards with which a listing begins. */
export function sendOwnerTasks({ brokerage, customer }: Owner, house: House) {
  const task = (line: string, Type: number): Content =>
    action(line, { Type, DetailData: backOfficeHouse(house) }, 'houseResourceMsg');
  post(brokerage, OWNER_SERVICE, customer.accountGuid, task('请上传房屋产权证', 1), task('请核对您的房源信息', 2));
}
