import { findHouseType, findProject } from '../../newHomes/newHomes';
import { type HouseType, houseTypesOf, informationOf } from '../../seed/newHomes/details';
import type { NewHome } from '../../seed/newHomes/projects';
import { html, type Page } from '../html';
import type { PageRequest } from '../pageHost';

export function projectPage({ brokerage, params }: PageRequest): Page | undefined {
  const project = findProject(params.guid);
  if (!project) return undefined;
  const houseTypes = houseTypesOf(project).map((houseType) => html`<p class="lead">${factsOf(houseType)}</p>`);
  return {
    title: project.name,
    body: html`<main class="prose">
      ${project.coverImage ? html`<img class="cover" src="${project.coverImage}" alt="">` : ''}
      <h1>${project.name}</h1>
      <p><em>${project.averagePrice ? `${project.averagePrice}元/m²` : '价格待定'}</em> ${project.sellStateDesc}</p>
      <p class="lead">${project.address}</p>
      ${salesPhone(project, brokerage.begunAt)}
      ${houseTypes.length > 0 ? html`<h2>户型介绍</h2>${houseTypes}` : ''}
    </main>`,
  };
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
  return `${room}室${hall}厅${bathRoom}卫 · 建面${buildingArea}m²${price ? ` · 约${price}万/套` : ''}`;
}

function salesPhone(project: NewHome, begunAt: number) {
  const phone = informationOf(project, begunAt).realHouseEstateSellInfoVo?.phone;
  return phone ? html`<div class="actions"><a class="main" href="tel:${phone}">致电售楼处</a></div>` : '';
}
