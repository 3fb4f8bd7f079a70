/** `statusCode` of a shop order. What 3 is called, only the server knows. */
export const STATUS = { unpaid: 0, toUse: 1, used: 2, ended: 3, cancelled: 4 } as const;

/** `orderTypeCode` of a shop order. */
export const KIND = { deposit: 1, houseProduct: 2, houseEarnest: 3, houseTypeEarnest: 4 } as const;
