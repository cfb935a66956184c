/** The brand's settings for how a vendor's option group is shown. */
export interface ContentModifierGroup {
  /** The vendor's brand-wide id of the group. */
  chain_group_id: string;
  group_type: 'button-group' | null;
  use_ingredient_images: boolean;
  tableside_group_type: 'button-group' | null;
  use_tableside_images: boolean;
  show_pricing: boolean;
  hide_on_edit: boolean;
}
