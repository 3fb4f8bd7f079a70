import type { FastifyInstance } from 'fastify';
import type { BackOfficeDepartment } from '#/core/records/agent';
import { Input } from '../api/input';
import type { BrokerageOptions } from '../brokerage';
import { findAgent, marketOf } from '../market';

/** Below it each city has a back office of its own: `/erp/<city code>`. */
export const BACK_OFFICE = '/erp';

const OWN_MODE = 'rjj-zgadnpj';

/** The back offices that the referral registration calls directly. They answer without the envelope. */
export async function backOffice(server: FastifyInstance, { brokerage }: BrokerageOptions) {
  server.addHook('onRequest', async ({ headers }, reply) => {
    if (headers['user-mode'] !== OWN_MODE) return reply.code(403).send({ message: '无权访问' });
  });

  server.post('/:cityCode/corvel/GetDeptDetailByGuid', async (request): Promise<{ result?: BackOfficeDepartment }> => {
    const agent = findAgent(brokerage, Input.of(request).text('guid'));
    return { result: agent && { id: agent.departmentGuid, name: agent.departmentName } };
  });

  server.get('/:cityCode/corvelv2/GetRegistDepts', async (request): Promise<{ result: BackOfficeDepartment[] }> => {
    const input = Input.of(request);
    const shops = marketOf(brokerage).shops.filter(
      ({ cityCode, name }) => cityCode === input.text('cityCode') && name.includes(input.text('name') ?? ''),
    );
    return { result: shops.map(({ guid, name }) => ({ id: guid, name })) };
  });
}
