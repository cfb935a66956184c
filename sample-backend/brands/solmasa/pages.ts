/*
 * Builds a brand's custom pages from two layers of shared fields. `page` holds the defaults of a
 * page that appears in the menus, `smallPrint` spreads it and switches off header and menus, and
 * each entry spreads one of the two before its own fields, so that the later value wins. The
 * content is HTML in strings. Its buttons call functions such as `emitCustomLink` from inline
 * handlers, which are looked up only on a click, so the compiler doesn't notice a wrong name.
 */
import type { CustomPage } from '@app/records/cms/custom-page';
import { picture } from './picture';

/**
 * The type omits the five fields that have no common default. The spread is shallow: 'our-masa'
 * and 'members' share one `header_image` record, so replace it in an entry and don't write into
 * it.
 */
const page: Omit<CustomPage, 'slug' | 'title' | 'icon' | 'content' | 'seo_description'> = {
  status: 'published',
  title_color: '#2a1436',
  show_header: true,
  header_image: picture('promotion'),
  cta_text: null,
  cta_link: null,
  require_login: false,
  show_on_navbar: true,
  show_on_side_menu: true,
  hide_under_more: false,
  child_navigation: null,
  seo_title: null,
  seo_keywords: null,
};

/**
 * Sets `icon` as well, which `page` lacks, so these entries needn't give one. TypeScript doesn't
 * report surplus keys that arrive by a spread: a misspelt `show_header` here would compile, and
 * the pages would keep the `true` of `page`.
 */
const smallPrint = {
  ...page,
  icon: null,
  show_header: false,
  header_image: null,
  show_on_navbar: false,
  show_on_side_menu: false,
  hide_under_more: true,
};

/**
 * 'home' switches off header and menus itself and doesn't spread `smallPrint`, so its
 * `hide_under_more` stays false. Its hero starts with the phone picture and changes to the wide
 * one from 768px. From 992px its minimum height is the smaller of two values: in a window of 1200
 * by 900 pixels, 900 - 160 = 740 and 40% of 1200 = 480, so 480px. 'members' is the one page with
 * `require_login`; it stays in the menus.
 */
export const customPages: CustomPage[] = [
  {
    ...page,
    slug: 'home',
    title: 'Solmasa',
    icon: null,
    seo_description: null,
    show_header: false,
    header_image: null,
    show_on_navbar: false,
    show_on_side_menu: false,
    // The format in which the page builder exports a page: a whole document with placeholders for live
    // blocks.
    content: `<!doctype html>
      <html>
        <head>
          <style>
            .hero { background: url(/api/solmasa/files/promotion-phone.svg) bottom / cover; padding: 3rem 1rem 15rem; text-align: center }
            @media (min-width: 768px) {
              .hero { background-image: url(/api/solmasa/files/promotion.svg); background-position: center; padding-block: 7rem }
            }
            @media (min-width: 992px) {
              .hero { display: grid; align-content: center; justify-items: center; min-height: min(100vh - 160px, 40vw) }
              .hero h1 { font-size: 4.5rem }
            }
          </style>
        </head>
        <body>
          <section class="hero">
            <h1 style="color: #2a1436">Masa, fire, lime.</h1>
            <p style="color: #2a1436; margin: 0.5rem 0 1.5rem">Tortillas pressed by hand. Mercado never closes.</p>
            <button type="button" class="ov-primary-btn" onclick="emitDynamicMenuLink()">Get tacos</button>
          </section>
          <builder-block-past-orders></builder-block-past-orders>
          <builder-block-menu></builder-block-menu>
          <builder-block-featured-items></builder-block-featured-items>
          <orvanta-deals></orvanta-deals>
          <builder-block-instagram></builder-block-instagram>
          <builder-block-static-locations></builder-block-static-locations>
        </body>
      </html>`,
  },
  {
    ...page,
    slug: 'our-masa',
    title: 'Our masa',
    icon: 'sun',
    seo_description: 'Corn, water, lime and a stone: how a Solmasa tortilla is made.',
    content: `
      <section class="container py-4">
        <p class="lead">Four things go into a tortilla: corn, water, lime and time. We are generous with the time.</p>
        <p>The corn is white and blue, from growers in Oaxaca and the Hill Country. It cooks in the evening, rests
        overnight and meets the stone at four in the morning. By five there is masa. By six there is a line.</p>
        <button type="button" class="ov-primary-btn" onclick="emitCustomLink('/locations')">Taste it</button>
      </section>`,
  },
  {
    ...page,
    slug: 'members',
    title: 'Members only',
    icon: 'star',
    seo_description: 'What members of Solmasa get before everyone else.',
    require_login: true,
    hide_under_more: true,
    content: `
      <section class="container py-4">
        <p class="lead">On the first Tuesday of the month we cook something that isn't on the menu. You hear of it first.</p>
        <p>Next up: goat birria with its own broth. Ask for it by name at the counter.</p>
        <p><a class="ov-primary-btn" href="/rewards/refer-a-friend">Bring a friend</a></p>
      </section>`,
  },
  {
    ...smallPrint,
    // The text above the contact form.
    slug: 'contact-form',
    title: 'Contact',
    seo_description: null,
    content:
      '<h2>Talk to us</h2><p>A question, a compliment, a salsa that was too shy? We read everything.</p>',
  },
  {
    ...smallPrint,
    slug: 'terms-and-conditions',
    title: 'Terms',
    seo_description: 'How ordering at Solmasa works.',
    content: `
      <section class="container py-4">
        <h1>Terms</h1>
        <p>You order, we press and grill, you eat. Until we start cooking you can change your mind. If a taco isn't
        right, say so the same day: we make it again or pay it back.</p>
      </section>`,
  },
  {
    ...smallPrint,
    slug: 'privacy-policy',
    title: 'Privacy',
    seo_description: 'What Solmasa remembers of you.',
    content: `
      <section class="container py-4">
        <h1>Privacy</h1>
        <p>We remember your name, how to reach you and what you ate. Nobody buys that from us. Ask, and we forget it.</p>
      </section>`,
  },
];
