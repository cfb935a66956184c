// Stands in for reCAPTCHA: a badge in the corner, and a token for everyone.
(() => {
  const badge = document.createElement('div');
  badge.className = 'grecaptcha-badge';
  badge.textContent = 'Protected by a sample reCAPTCHA';
  badge.style =
    'position: fixed; right: 0; bottom: 14px; padding: 8px; background: #fff; color: #000; font: 11px sans-serif; box-shadow: 0 0 5px gray';
  document.body.append(badge);

  window.grecaptcha = {
    ready: (callback) => callback(),
    execute: async (siteKey, { action }) => `sample-token-${siteKey}-${action}`,
  };
})();
