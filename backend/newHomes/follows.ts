import { customerState, type Owner } from '../accounts/customerState';
import { forAnyone, forCustomer, orForGuest } from '../api/operation';
import { rowsOf } from '../api/paging';
import { inEdition } from '../api/scope';
import { removeWhere } from '../lists';
import { isDemo } from '../seed/customers';
import { NEW_HOMES, type NewHome } from '../seed/newHomes/projects';
import { findProject, projectFor, requireProject } from './newHomes';

/** The new-home projects that the customer follows; the one followed last comes first. */
const followedProjectsOf = customerState('followedProjects', ({ customer }) =>
  // The last of them has been sold out.
  isDemo(customer) ? [...NEW_HOMES.slice(3, 10), ...NEW_HOMES.slice(14, 15)].map(({ guid }) => guid) : [],
);

export function followedProjects(owner: Owner): NewHome[] {
  return followedProjectsOf(owner).flatMap((guid) => findProject(guid) ?? []);
}

export const projectFollowOperations = [
  forAnyone.get(
    '/real/estate/attention',
    orForGuest(false, (call) => followedProjectsOf(call).includes(call.input.requiredText('estateGuid'))),
  ),

  // A switch: the same call follows and stops following.
  forCustomer.put('/real/estate/attention', (call) => {
    const { guid } = requireProject(call);
    const followed = followedProjectsOf(call);
    if (followed.includes(guid)) removeWhere(followed, (other) => other === guid);
    else followed.unshift(guid);
    return true;
  }),

  forCustomer.get('/real/estate/attention/page', (call) => {
    return rowsOf(inEdition(followedProjects(call), call), call.input).map((project) => projectFor(call, project));
  }),
];
