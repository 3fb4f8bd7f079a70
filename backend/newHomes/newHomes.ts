import { refuse } from '../api/envelope';
import { type Call, forAnyone } from '../api/operation';
import { rowsOf } from '../api/paging';
import { inScope } from '../api/scope';
import { around, positionAsked } from '../search/conditions';
import { buildingsOf, houseTypesOf, informationOf } from '../seed/newHomes/details';
import { NEW_HOMES, type NewHome } from '../seed/newHomes/projects';
import { projectFilterOptions, searchProjects } from './search';

export const newHomeOperations = [
  forAnyone.get('/real/estate/customer/parameter', projectFilterOptions),
  forAnyone.post('/real/estate/customer/page/v2', (call) => rowsOf(searchProjects(call), call.input)),

  forAnyone.get('/real/estate/customer/recommend', (call) =>
    rowsOf(around(inScope(NEW_HOMES, call), positionAsked(call.input)), call.input),
  ),

  forAnyone.get('/real/estate/customer/detail', (call) => informationOf(requireProject(call), call.brokerage.now())),
  forAnyone.get('/real/estate/customer/houseModel', (call) => buildingsOf(requireProject(call))),
  forAnyone.get('/real/estate/customer/houseType', (call) => {
    const rooms = call.input.number('room');
    return {
      realHouseEstateHouseType: houseTypesOf(requireProject(call)).filter(({ room }) => !rooms || room === rooms),
    };
  }),
];

export function requireProject({ input }: Call): NewHome {
  return findProject(input.text('estateGuid')) ?? refuse('未找到该楼盘', 404);
}

export function findProject(guid: string | undefined): NewHome | undefined {
  return NEW_HOMES.find((project) => project.guid === guid);
}
