/** What the statistics of sales call a modal that offers the licence package. */
export const salesBanner = (item_location_id: string, item_promo_content = 'reserved') => ({
  bannerInfo: {
    item_id: 'big_pack',
    item_promo_type: 'regular',
    item_location_id,
    item_location_format: 'modale',
    item_promo_content,
  },
});
