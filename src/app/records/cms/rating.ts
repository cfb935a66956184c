import { Order } from '../order';

/** A guest's rating of an order. */
export interface Rating {
  feedback: string;
  /** 1 to 5. */
  star_rating: number;
  restaurant_id: string;
  order_info: Order;
}
