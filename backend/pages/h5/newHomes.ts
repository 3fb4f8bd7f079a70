/*
 * Builds the web pages of a new housing project and of one of its house types. Both look up their
 * subject by guid, return undefined if there is none, and end with a button to phone the sales
 * office where a number is known. A project reached through a shared link can also hold a cash
 * envelope, whose form is served by the `friendForm` script.
 */
import type { Brokerage } from '../../brokerage';
import { earningOf } from '../../coins/earnings';
import { findHouseType, findProject } from '../../newHomes/newHomes';
import { type HouseType, houseTypesOf, informationOf } from '../../seed/newHomes/details';
import type { NewHome } from '../../seed/newHomes/projects';
import { type Html, html, type Page } from '../html';
import type { PageRequest } from '../pageHost';
import { nicknameAndButton } from '../rewards';

export function projectPage({ brokerage, params }: PageRequest): Page | undefined {
  const project = findProject(params.guid);
  if (!project) return undefined;
  // Stays empty unless the link has a `shareGuid` and the project an earning to share; then
  // neither the form nor its script is put in.
  const envelope = params.shareGuid && friendsEnvelope(brokerage, project);
  const houseTypes = houseTypesOf(project).map((houseType) => html`<p class="lead">${factsOf(houseType)}</p>`);
  return {
    title: project.name,
    script: envelope ? 'friendForm' : undefined,
    body: html`<main class="prose">
      ${project.coverImage ? html`<img class="cover" src="${project.coverImage}" alt="">` : ''}
      <h1>${project.name}</h1>
      <p><em>${project.averagePrice ? `${project.averagePrice}元/m²` : '价格待定'}</em> ${project.sellStateDesc}</p>
      <p class="lead">${project.address}</p>
      ${envelope}
      ${salesPhone(project, brokerage.begunAt)}
      ${houseTypes.length > 0 ? html`<h2>户型介绍</h2>${houseTypes}` : ''}
    </main>`,
  };
}

/** A shared card promises it to whoever follows it. */
function friendsEnvelope(brokerage: Brokerage, { guid }: NewHome): Html | undefined {
  // Without an earning the result is undefined, which the template writes as nothing.
  const earning = earningOf(brokerage, { shared: guid });
  // The script posts to `data-operation`, sends the estate's guid along, and writes the amount
  // into the empty `em` of the hidden section.
  return (
    earning &&
    html`<form data-operation="/shop/activity/estate/envelope" data-estate-guid="${guid}">
        <h2>现金红包</h2>
        <p>填写微信昵称，领取 <em>${earning.least}-${earning.most}元</em> 现金红包。</p>
        ${nicknameAndButton('领取红包')}
      </form>
      <section hidden><h2>现金红包</h2><p>您的 <em></em> 红包将在两小时内存入微信零钱。</p></section>`
  );
}

export function houseTypePage({ brokerage, params }: PageRequest): Page | undefined {
  const found = findHouseType(params.guid);
  if (!found) return undefined;
  const { project, houseType } = found;
  return {
    title: project.name,
    body: html`<main class="prose">
      <h1>${project.name}</h1>
      <p>${factsOf(houseType)}</p>
      <img src="${houseType.coverImage}" alt="户型图" width="100%">
      <p class="lead">${houseType.parsingAdvantage}</p>
      ${salesPhone(project, brokerage.begunAt)}
    </main>`,
  };
}

function factsOf({ room, hall, bathRoom, buildingArea, price }: HouseType): string {
  // A type without a price ends after its area instead of showing an empty amount.
  return `${room}室${hall}厅${bathRoom}卫 · 建面${buildingArea}m²${price ? ` · 约${price}万/套` : ''}`;
}

function salesPhone(project: NewHome, begunAt: number) {
  // The sales information may be absent, and so may its phone; either way the button is left out.
  const phone = informationOf(project, begunAt).realHouseEstateSellInfoVo?.phone;
  return phone ? html`<div class="actions"><a class="main" href="tel:${phone}">致电售楼处</a></div>` : '';
}
