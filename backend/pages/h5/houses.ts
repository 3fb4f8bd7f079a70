/*
 * Selects the homes of a city and words a house for display. `houseRow` puts `factsOf` and
 * `priceOf` into a button for the app, and other pages use the same two functions so that a house
 * reads alike.
 */
import type { Brokerage } from '../../brokerage';
import { marketOf } from '../../market';
import { LESHAN } from '../../seed/geography';
import { askingPrice, type House, isHome, SALE } from '../../seed/houses/house';
import { calls, type Html, html } from '../html';

/**
 * The default applies only when no city is given; an unknown code yields an empty list.
 */
export function homesOnOffer(brokerage: Brokerage, cityCode = LESHAN.code): House[] {
  return marketOf(brokerage).houses.filter((house) => house.cityCode === cityCode && isHome(house));
}

/** Opens the house in the app. */
export function houseRow(house: House): Html {
  const command = house.tradeType === SALE ? 'pushSellHouse' : 'pushRentHouse';
  return html`<button class="row" ${calls(command, house.guid, house.agent.guid)}>
    <img src="${house.coverImage}" alt="" loading="lazy">
    <span><b>${house.title}</b><small>${factsOf(house)}</small><em>${priceOf(house)}</em></span>
  </button>`;
}

export function factsOf(house: House): string {
  const { room, hall, buildingArea, estateName, propertyType } = house;
  // Rooms are named only for a home; anything else shows its property type in their place.
  return `${isHome(house) ? `${room}室${hall}厅` : propertyType} · ${buildingArea}m² · ${estateName}`;
}

export function priceOf(house: House): string {
  return `${askingPrice(house)}${house.tradeType === SALE ? '万' : '元/月'}`;
}
