export default {
  '/api': { target: process.env.SAMPLE_BACKEND },
  // This is a page of the app, but the dev server would look for a file.
  '/sitemap.xml': { bypass: () => '/index.html' },
};
