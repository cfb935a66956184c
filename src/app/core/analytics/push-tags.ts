import { getStateCodeFromZip } from '@app/core/utility/state-code';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';

/** Describes a placed order, so that the brand's messages can refer to it later. */
export function purchaseTags({ deliveryAddress, items, subTotalCents }: Order, location: Location) {
  const itemTags = items.map(({ name, totalCents }) => {
    const key = name.toLowerCase().replace(' ', '_');
    return { [`${key}_name`]: name, [`${key}_price`]: totalCents / 100 };
  });
  return {
    ...(deliveryAddress && {
      address: deliveryAddress.address1,
      city: deliveryAddress.city,
      state: deliveryAddress.state || getStateCodeFromZip(deliveryAddress.zipCode),
      postal_code: deliveryAddress.zipCode,
      country: 'USA',
    }),
    location_id: location.locationID,
    location_name: location.name,
    ...Object.assign({}, ...itemTags),
    cart_total: subTotalCents / 100,
    // Clears the reminder of an unfinished basket.
    cart_update: '',
    product_name: '',
    product_image: '',
    purchase_made: 'true',
  };
}
