export default {
  '/api': { target: process.env.SAMPLE_BACKEND },
  // A page of the app, but the dev server looks for a file.
  '/sitemap.xml': { bypass: () => '/index.html' },
};
