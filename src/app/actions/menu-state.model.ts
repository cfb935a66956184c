import { Category, Menu } from '@app/records/menu';
import { Product } from '@app/records/product';
import { StateContext } from '@ngxs/store';

export interface MenuStateModel {
  /** The menu of the basket's restaurant and handoff. */
  menu: Menu | null;
  /** The category being viewed, its products with their options. */
  selectedCategory: Category | null;
  /** The product being viewed, with its options. */
  selectedProduct: Product | null;
  /** The menu that is shown without an order. */
  staticMenu: Menu | null;
  showFullMenu: boolean;
  allProductsAlwaysAvailable: boolean;
}

export const menuDefaults: MenuStateModel = {
  menu: null,
  selectedCategory: null,
  selectedProduct: null,
  staticMenu: null,
  showFullMenu: false,
  allProductsAlwaysAvailable: true,
};

export type MenuContext = StateContext<MenuStateModel>;
