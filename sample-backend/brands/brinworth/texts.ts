/*
 * Holds the brand's own wording for the site and the subjects of its contact form, as two
 * collections that are spread into the brand. The variant with few settings replaces both with
 * empty lists, so what is written here isn't present on each site.
 */
import type { Collections } from '../collections';

/**
 * Null marks a text the brand hasn't written. Nearly all of them concern rewards, points and
 * tiers, for which the brand has no loyalty provider. The "\n" in the allergen and tableside texts
 * is a real line break, not markup. The catering and careers pages both send guests to the contact
 * form, and its subjects include one for each of them, so keep those when the list changes. Each
 * subject needs an id of its own.
 */
export const texts = {
  text_fields: {
    choose_location_copy: 'Choose a kitchen',
    filter_brand_name_from_location: ['Brinworth'],

    allergen_information:
      'We cook with wheat, milk, eggs, soy, nuts and sesame in one kitchen.\nIf you have an allergy, call the restaurant before you order and ask for the chef.',
    no_base_price_override: 'Priced by size',
    single_use_category_title: 'Cutlery & Napkins',
    single_use_category_description: 'We only pack what you ask for.',
    upsell_page_title: 'Room for one more?',

    cart_copy: 'Cooked to order, packed hot.',
    empty_cart_title: 'Nothing on the fire yet',
    empty_cart_copy: 'Add a burger, a bowl or half a chicken and it will show up here.',
    empty_cart_cta: 'See the menu',

    join_now_checkout_title: 'Save your details for next time',
    checkout_account_creation_email_opt_in_copy: 'Send me the new dishes, about once a month',
    checkout_account_creation_sms_opt_in_copy: 'Text me when there is something good on',

    kiosk_main_screen_copy: 'Hungry? Tap to start.',
    tableside_instructions_copy: 'Tell us your name, and order when you are ready.\nThen stay where you are.',
    tableside_group_order_copy: 'Everyone at the table adds their own. It all arrives together.',
    tableside_name_placeholder_copy: 'Your name',

    user_profile_menu_link_title: 'My account',
    loyalty_fab_name: null,
    rewards_title_copy: null,
    rewards_description_copy: null,
    rewards_activity_title: null,
    redeem_code_success_text: null,
    purchase_rewards_copy: null,
    purchase_rewards_button_copy: null,
    purchase_rewards_instructions_title_copy: null,
    purchase_rewards_instructions_copy: null,
    purchase_rewards_success_text: null,
    earn_page_title: null,
    earn_page_heading: null,
    earn_page_description: null,
    scan_barcode_title_copy: null,
    scan_barcode_placeholder_copy: null,
    tier_title_copy: null,
    tier_details_copy: null,
    refer_a_friend_text: null,
  },

  contact_form: [
    { id: 1, inquiry_type: 'My last order' },
    { id: 2, inquiry_type: 'Catering' },
    { id: 3, inquiry_type: 'Working with us' },
    { id: 4, inquiry_type: 'Lost and found' },
    { id: 5, inquiry_type: 'Something else' },
  ],
} satisfies Partial<Collections>;
