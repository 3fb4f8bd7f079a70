import type { MediaResource } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import type { PageQuery } from '#/core/records/paging';
import { call, get, post } from '../call';
import type { OfAgent } from './params';

/** The pictures of a house, an estate or a house type, and the followed projects. */
export const ResourceService = {
  getResource: (guid?: string) =>
    call<MediaResource[]>('GET', 'RESOURCE_GET', { guid, refGuid: guid }, { fields: ['refGuid'] }),
  addResource: post<MediaResource>('RESOURCE_ADD'),
  deleteResource: (guid?: string) => call('DELETE', 'RESOURCE_DELETE', { guid }),
  getEstateAttentionList: get<OfAgent & PageQuery, NewEstate[]>('ESTATE_ATTENTION_LIST', {
    fields: ['companyGuid', 'agentGuid', 'page', 'itemsPerPage'],
  }),
};
