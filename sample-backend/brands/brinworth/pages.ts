import type { CustomPage } from '@app/integrations/records/cms/custom-page';
import { picture } from './picture';

const page: Omit<CustomPage, 'slug' | 'title' | 'icon' | 'content' | 'seo_description'> = {
  status: 'published',
  title_color: '#2b211c',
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

const smallPrint = {
  ...page,
  icon: 'file-text',
  show_header: false,
  header_image: null,
  show_on_navbar: false,
  hide_under_more: true,
};

export const customPages: CustomPage[] = [
  {
    ...page,
    slug: 'about',
    title: 'Our fire',
    icon: 'fire',
    seo_description: 'How a borrowed oven in a tannery yard became a kitchen for the whole neighborhood.',
    child_navigation: [
      { name: 'How we cook', slug: 'about', fragment: 'cooking' },
      { name: 'Who grows it', slug: 'about', fragment: 'growers' },
    ],
    cta_text: 'Find your kitchen',
    cta_link: '/locations',
    content: `
      <section class="container py-4">
        <p class="lead">Brinworth began in 2011 with a borrowed oven in a tannery yard and a line of people who
        had smelled it from the bridge. There are seven of us now. Every kitchen still starts the day the same way:
        someone lights the oak.</p>
        <h2 id="cooking">How we cook</h2>
        <p>One fire does everything. The hottest hour is for flatbread, the long afternoon for chicken, and the
        embers are for broccoli, onions and sweet potatoes. Beef is ground every morning. Sauces are made here,
        and when they are gone, they are gone.</p>
        <h2 id="growers">Who grows it</h2>
        <p>Our chickens come from two farms in Licking County, our apples from the Hale family, and the flour from
        a mill you can see from the Mill Yard kitchen. We write their names on the board by the counter.</p>
      </section>`,
  },
  {
    ...page,
    slug: 'catering',
    title: 'Catering',
    icon: 'people',
    seo_description: 'Roast chickens, burger boards and salads for ten to two hundred people.',
    cta_text: 'Ask for a date',
    cta_link: '/contact-form',
    content: `
      <section class="container py-4">
        <p class="lead">Ten people in a meeting room or two hundred in a barn: we bring the food hot, and the
        plates if you need them.</p>
        <ul>
          <li><strong>The burger board.</strong> Everything laid out, everyone builds their own. From $16 a person.</li>
          <li><strong>Sunday lunch.</strong> Whole roast chickens, three sides, cornbread. From $19 a person.</li>
          <li><strong>The desk lunch.</strong> Bowls with a name on each lid. From $14 a person.</li>
        </ul>
        <p>Two days ahead is plenty for up to fifty guests. For more, give us a week.</p>
      </section>`,
  },
  {
    ...page,
    slug: 'careers',
    title: 'Work here',
    icon: 'briefcase',
    seo_description: 'Open positions in our kitchens, with fair pay and a staff meal every shift.',
    hide_under_more: true,
    cta_text: 'Write to us',
    cta_link: '/contact-form',
    content: `
      <section class="container py-4">
        <p class="lead">You don't need to know fire. We will teach you. You do need to like people before noon.</p>
        <h2>Looking for</h2>
        <ul>
          <li><strong>Grill cook</strong>, Old Market, full time, from $21 an hour</li>
          <li><strong>Morning baker</strong>, Riverside, part time, from $20 an hour</li>
          <li><strong>Shift lead</strong>, Lakeside, full time, from $24 an hour</li>
        </ul>
        <p>Everyone gets a staff meal, their schedule two weeks ahead, and two days off in a row.</p>
      </section>`,
  },
  {
    ...smallPrint,
    slug: 'terms-and-conditions',
    title: 'Terms & conditions',
    seo_description: 'The rules for ordering from Brinworth, in plain words.',
    content: `
      <section class="container py-4">
        <h1>Terms &amp; conditions</h1>
        <h2>Ordering</h2>
        <p>We start cooking soon after you order. You can cancel until then; afterwards, call the restaurant and we
        will find a way. Prices include everything but tax, delivery and the tip you choose.</p>
        <h2>If something is wrong</h2>
        <p>Tell us on the same day and we will cook it again or give you your money back.</p>
      </section>`,
  },
  {
    ...smallPrint,
    slug: 'privacy-policy',
    title: 'Privacy policy',
    seo_description: 'What Brinworth keeps about you, and why.',
    content: `
      <section class="container py-4">
        <h1>Privacy policy</h1>
        <p>We keep your name, phone number, email address and past orders so that we can cook for you and answer
        your questions. We don't sell them. Write to us and we will delete them.</p>
      </section>`,
  },
];
