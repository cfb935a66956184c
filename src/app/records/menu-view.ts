/** Menus show a card or a line for each product. */
export const menuViews = ['card', 'list'] as const;

export type MenuView = (typeof menuViews)[number];
