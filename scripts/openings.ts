/**
 * What most guests open in one go, each with the names of the source files that load on demand for it. Pages
 * are called like the first part of their address: the index page asks for these files while the app starts.
 */
export const openings: Record<string, string[]> = {
  brochure: ['brochure.routes'],
  locations: ['locations.routes'],
  menu: [
    'menu.routes',
    'category.component',
    'product-card.component',
    'app/store/order/',
    // Guests without a basket are asked how they want to order.
    'order-type.service',
    'order-type-modal',
    'ng-bootstrap-ng-bootstrap-modal',
    'opened-content',
    'top-layer',
  ],
  menuWithCart: [
    'menu.routes',
    'desktop-menu.component',
    'desktop-category.component',
    'tableside-menu.component',
    'tableside-category.component',
  ],
  cart: ['cart.routes', 'product.component'],
  checkout: ['checkout.routes', 'upsell.routes', 'checkout-page.component', 'confirmation.routes'],
  user: ['user.routes'],
  phoneBar: ['order-type-dropdown', 'shell/keep-place', 'shell/second-presses'],
  desktopBar: ['navbar-desktop', 'additional-desktop-links', 'shell/second-presses'],
  ionic: ['core/ui/ionic', '@ionic/core/'],
  olo: ['integrations/olo/'],
};

export function isNamed(path: string, names: string[]): boolean {
  return names.some((name) => path.includes(`/${name}`));
}
