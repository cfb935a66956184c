/*
 * Holds the brand's own wording and the topics of its contact form. Through solmasa.ts both become
 * collections, which cmsItems serves: text_fields is one object and turns into a single row, while
 * contact_form is a list and gives four. Variants such as the one for Punchh replace neither, so
 * guests read the same words there.
 */
import type { Collections } from '../collections';

/**
 * A null means that the brand sets no text of its own. The two single-use texts are null, which
 * fits a brand whose singleUseItems is null as well. The tier title repeats the labels of
 * loyalty_tiers in settings.ts, so a renamed tier has to be changed in both places. Each topic of
 * the contact form needs an id of its own, since a filter on id would otherwise find several rows.
 */
export const texts = {
  text_fields: {
    choose_location_copy: 'Choose your taqueria',
    filter_brand_name_from_location: ['Solmasa'],

    allergen_information:
      'Our kitchens are small and use wheat, milk, eggs, fish, soy and nuts. If you have an allergy, please call us before you order.',
    no_base_price_override: null,
    single_use_category_title: null,
    single_use_category_description: null,
    upsell_page_title: 'Something with that?',

    cart_copy: 'Pressed, filled and wrapped when you order.',
    empty_cart_title: 'No tacos yet',
    empty_cart_copy: 'This can be fixed quickly.',
    empty_cart_cta: 'To the tacos',

    join_now_checkout_title: 'Join and get your points for this order',
    checkout_account_creation_email_opt_in_copy: 'Email me when there is a free taco in it',
    checkout_account_creation_sms_opt_in_copy: 'Text me, too',

    kiosk_main_screen_copy: 'Tap for tacos.',
    tableside_instructions_copy: 'Tell us your name and order from your seat. Salsa is on its way.',
    tableside_group_order_copy: 'Everyone adds their own tacos, and we bring them all at once.',
    tableside_name_placeholder_copy: 'Your name',

    user_profile_menu_link_title: 'My Solmasa',
    loyalty_fab_name: 'Show my code',
    rewards_title_copy: 'Your rewards',
    rewards_description_copy: 'One point for every dollar. A hundred points are a taco.',
    rewards_activity_title: 'Where your points came from',
    redeem_code_success_text: 'Done. Enjoy.',
    purchase_rewards_copy: 'Trade your points',
    purchase_rewards_button_copy: 'Trade points',
    purchase_rewards_instructions_title_copy: 'How it works',
    purchase_rewards_instructions_copy:
      'Pick a reward. We take the points now, and you use the reward whenever you are hungry.',
    purchase_rewards_success_text: 'It is yours. You find it with your rewards.',
    earn_page_title: 'Earn points',
    earn_page_heading: 'Eating with us right now?',
    earn_page_description: 'Show this code at the counter before you pay.',
    scan_barcode_title_copy: 'Missed your points?',
    scan_barcode_placeholder_copy: 'Number below the barcode of your receipt',
    tier_title_copy: 'Masa, Salsa, Sol',
    tier_details_copy: 'The more you eat in a year, the hotter it gets.',
    refer_a_friend_text: 'Bring a friend. You both get a taco.',
  },

  contact_form: [
    { id: 1, inquiry_type: 'My last order' },
    { id: 2, inquiry_type: 'My points' },
    { id: 3, inquiry_type: 'Taco truck for a party' },
    { id: 4, inquiry_type: 'Something else' },
  ],
} satisfies Partial<Collections>;
