/** What the statistics of sales call a card that advertises. */
export const promoItem = (
  item_id: string,
  item_location_id: string,
  item_promo_content: string,
) => ({
  item: {
    item_id,
    item_promo_type: 'regular',
    item_location_id,
    item_location_format: 'promo_card',
    item_promo_content,
  },
});
