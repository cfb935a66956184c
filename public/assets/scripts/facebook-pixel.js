// Collects the calls to the pixel. The first call requests the vendor's script, which then takes over the
// collected ones. Analytics makes that call only for brands that have a pixel.
(() => {
  const fbq = (...call) => {
    if (fbq.callMethod) {
      fbq.callMethod(...call);
      return;
    }
    fbq.queue.push(call);
    if (!fbq.loaded) {
      fbq.loaded = true;
      const script = document.createElement('script');
      script.async = true;
      script.src = `${fbq.host}/en_US/fbevents.js`;
      document.head.append(script);
    }
  };
  fbq.host = 'https://connect.facebook.net';
  fbq.push = fbq;
  fbq.queue = [];
  fbq.version = '2.0';
  fbq.loaded = false;

  window.fbq ??= fbq;
  window._fbq ??= fbq;
})();
