import type { Owner } from '../accounts/customerState';
import { addContact } from '../agents/contacts';
import { action, type Content, text } from '../im/contents';
import { post } from '../im/post';
import type { House } from '../seed/houses/house';
import { backOfficeHouse } from './backOffice';

const OWNER_SERVICE = 'corvelproprietorrobot';

/** An agent writes to the owner. */
export function tellOwner(owner: Owner, { agent }: Pick<House, 'agent'>, line: string) {
  addContact(owner, agent);
  post(owner.brokerage, agent.accountGuid, owner.customer.accountGuid, text(line));
}

/** The two cards with which a listing begins. */
export function sendOwnerTasks({ brokerage, customer }: Owner, house: House) {
  const task = (line: string, Type: number): Content =>
    action(line, { Type, DetailData: backOfficeHouse(house) }, 'houseResourceMsg');
  post(brokerage, OWNER_SERVICE, customer.accountGuid, task('请上传房屋产权证', 1), task('请核对您的房源信息', 2));
}
