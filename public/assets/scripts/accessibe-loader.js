// Loads the accessibility widget from `data-host` and starts it.
(() => {
  // `currentScript` is set only while this script first runs. In `onload` it would be null, so the
  // host is read now.
  const { host } = document.currentScript.dataset;

  const script = document.createElement('script');
  script.async = true;
  script.src = `${host}/apps/app/dist/js/app.js`;
  // `acsbJS` is used only here, once the vendor's script has run.
  script.onload = () =>
    window.acsbJS.init({
      statementLink: '',
      footerHtml: '',
      hideMobile: false,
      hideTrigger: false,
      disableBgProcess: false,
      language: 'en',
      position: 'left',
      leadColor: '#00040a',
      triggerColor: '#000000',
      triggerRadius: '50%',
      triggerPositionX: 'left',
      triggerPositionY: 'bottom',
      triggerIcon: 'people',
      triggerSize: 'medium',
      triggerOffsetX: 20,
      triggerOffsetY: 20,
      mobile: {
        triggerSize: 'small',
        triggerPositionX: 'left',
        triggerPositionY: 'bottom',
        triggerOffsetX: 10,
        triggerOffsetY: 10,
        triggerRadius: '50%',
      },
    });
  // The download begins with this, after `onload` is set.
  (document.head ?? document.body).append(script);
})();
