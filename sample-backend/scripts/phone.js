/**
 * Stands in for the phone's side of the plugins, so that the phone app can be tried in a browser: open
 * /api/scripts/phone.html, or /api/scripts/phone.html?platform=android. With ?without=OloPay,Flybuy the app lacks
 * these plugins, and with ?without=all every one.
 */
(() => {
  // Both come from the data attributes of the script's tag. `document.currentScript` is set just
  // while the script itself runs, so a later callback couldn't read them.
  const { platform, without } = document.currentScript.dataset;
  const wait = (milliseconds) => new Promise((resolve) => setTimeout(resolve, milliseconds));
  // Starts the app anew with the same platform and the same missing plugins. The current path is
  // encoded, because its own `?` and `&` would otherwise mix with the outer query.
  const restart = () => {
    const path = encodeURIComponent(location.pathname + location.search);
    location.assign(`/api/scripts/phone.html?platform=${platform}&without=${without}&path=${path}`);
  };
  /** The values that this phone keeps between two starts. */
  const memory = {
    // Gives null for a key that isn't stored; the callers use that for their first-start values.
    get: (key) => localStorage.getItem(`phone.${key}`),
    set: (key, value) => localStorage.setItem(`phone.${key}`, value),
    remove: (key) => localStorage.removeItem(`phone.${key}`),
  };
  // One listener for each event name, filled by `nativeCallback`. The plugin's name plays no part,
  // so a second listener for the same event replaces the first, even if it comes from another
  // plugin.
  const listeners = {};

  const splash = document.createElement('div');
  splash.style.cssText = 'position:fixed;inset:0;z-index:200000;background:#212121';
  // No app lacks the system's bars, which are part of Capacitor itself.
  const isMissing = (name) => (without === 'all' ? name !== 'SystemBars' : without.split(',').includes(name));
  // Without the plugin, the system takes it away by itself.
  if (!isMissing('SplashScreen')) document.documentElement.append(splash);

  /** The system's bars. They lie over the app, which learns how much of each edge they take. */
  const bars = document.createElement('div');
  // Above the opened site and the camera (190000), below the splash screen and the keyboard
  // (200000). Taps go through to the app, except on Android's buttons, which switch
  // `pointer-events` on again.
  bars.style.cssText = 'position:fixed;inset:0;z-index:195000;pointer-events:none;font:600 13px system-ui';
  document.documentElement.append(bars);
  const isSideways = matchMedia('(orientation: landscape)');
  // Runs when the phone is turned and when the keyboard comes or goes. It uses `keyboard`, which
  // is declared near the end, so the first call has to wait until then.
  const drawBars = () => {
    const edges = ['top', 'right', 'bottom', 'left'];
    // Pixels in the order of `edges`. An upright iPhone takes 47 at the top and 34 at the bottom;
    // on its side it takes 47 left and right and 21 at the bottom.
    const sizes = {
      ios: isSideways.matches ? [0, 47, 21, 47] : [47, 0, 34, 0],
      android: isSideways.matches ? [24, 48, 0, 0] : [24, 0, 48, 0],
    }[platform];
    edges.forEach((edge, index) => {
      // The keyboard covers the lower bar, so the bottom edge of an upright Android phone goes
      // from 48 to 0 while it is open.
      const size = edge === 'bottom' && keyboard.isConnected ? 0 : sizes[index];
      document.documentElement.style.setProperty(`--safe-area-inset-${edge}`, `${size}px`);
    });
    const place = 'position:absolute;display:flex;align-items:center;justify-content:space-around;';
    // Lies between the left and right edges, so on an Android phone on its side it ends 48 pixels
    // before the buttons.
    const status = `<div style="${place}inset:0 ${sizes[1]}px auto ${sizes[3]}px;height:${sizes[0]}px;justify-content:space-between;padding:0 24px">`;
    const notch = isSideways.matches
      ? 'left:0;top:25%;width:32px;height:50%'
      : 'top:0;left:25%;width:50%;height:32px';
    const buttons = isSideways.matches
      ? 'inset:0 0 0 auto;width:48px;flex-direction:column'
      : 'inset:auto 0 0;height:48px';
    // An iPhone on its side has a top size of 0 and so no status line.
    bars.innerHTML =
      (sizes[0] ? `${status}<span>9:41</span><span>100%</span></div>` : '') +
      (platform === 'ios'
        ? `<div style="${place}${notch};border-radius:16px;background:#000"></div>
           <div style="${place}bottom:8px;left:calc(50% - 70px);width:140px;height:5px;border-radius:3px;background:#0008"></div>`
        : `<div style="${place}${buttons};pointer-events:auto;background:#fffc;color:#000">
             <span>■</span><span>●</span><span onclick="pressBackButton()">◀</span>
           </div>`);
  };
  isSideways.onchange = drawBars;

  const openSite = document.createElement('div');
  // Takes its padding from the variables that `drawBars` sets, so the site stays clear of the
  // system's bars when the phone is turned.
  openSite.style.cssText =
    'position:fixed;inset:0;z-index:190000;display:flex;flex-direction:column;padding:var(--safe-area-inset-top) var(--safe-area-inset-right) var(--safe-area-inset-bottom) var(--safe-area-inset-left);background:#212121';

  /** Shows that Radar follows the phone. A tap on it takes the phone to the restaurant and away again. */
  const trip = document.createElement('button');
  trip.style.cssText =
    'position:fixed;bottom:72px;right:8px;z-index:200000;padding:0 12px;border:0;border-radius:12px;background:#0a7;color:#fff;font:12px/24px system-ui;white-space:nowrap';
  // Reports that the guest has left the destination's geofence. It needs a listener for `events`
  // and the destination that `startTrip` has stored on the button.
  trip.onclick = () =>
    listeners.events({
      events: [{ type: 'user.exited_geofence', geofence: { externalId: trip.dataset.destination } }],
      user: { trip: { destinationGeofenceExternalId: trip.dataset.destination } },
    });

  // What the app can call, by plugin and method. `PluginHeaders` below is made from these keys, so
  // a new method is offered as soon as it stands here. `addListener: true` is just a mark that
  // puts the method in the headers; the calls themselves go to `nativeCallback`.
  const plugins = {
    SplashScreen: {
      async hide({ fadeOutDuration }) {
        splash.style.transition = `opacity ${fadeOutDuration}ms`;
        splash.style.opacity = 0;
        // The promise resolves after the fade, when the splash screen is gone from the page.
        await wait(fadeOutDuration);
        splash.remove();
      },
      async show() {
        // `hide` has left the opacity at 0, so putting the element back wouldn't be enough.
        splash.style.opacity = 1;
        document.documentElement.append(splash);
      },
    },

    // Every new phone finds one update.
    CapacitorUpdater: {
      // "builtin" until `set` has stored a version. From then on this equals the version of
      // `getLatest`, and there is nothing newer to find.
      current: async () => ({ bundle: { version: memory.get('version') ?? 'builtin' } }),
      getLatest: async () => ({
        version: '1.99.0',
        url: 'https://updates.orvanta.example/1.99.0.zip',
        checksum: 'b5bb9d8014a0f9b1d61e21e796d78dccdf1352f23cd32812f4850b878ae4944c',
      }),
      async download({ version }) {
        await wait(2500);
        // The version doubles as the bundle's id, which is why `set` can store the id as the
        // version.
        return { id: version };
      },
      async set({ id }) {
        memory.set('version', id);
        // The new version must be stored before this, as the app asks for it again after the
        // restart.
        restart();
      },
      notifyAppReady: async () => {},
    },

    AppUpdate: {
      // Answers 2 until `performImmediateUpdate` has run once in this browser, then 1.
      getAppUpdateInfo: async () => ({
        updateAvailability: memory.get('updated') ? 1 : 2,
        immediateUpdateAllowed: true,
      }),
      async performImmediateUpdate() {
        memory.set('updated', 'true');
        alert('Here the store installs the new release.');
      },
    },

    Preferences: {
      // The prefix keeps the app's values apart from those in `memory`, which begin with "phone.".
      get: async ({ key }) => ({ value: localStorage.getItem(`CapacitorStorage.${key}`) }),
      set: async ({ key, value }) => localStorage.setItem(`CapacitorStorage.${key}`, value),
      remove: async ({ key }) => localStorage.removeItem(`CapacitorStorage.${key}`),
    },

    // This stand-in is only as safe as the browser's storage.
    SecureStorage: {
      internalGetItem: async ({ prefixedKey }) => ({ data: memory.get(prefixedKey) }),
      internalSetItem: async ({ prefixedKey, data }) => memory.set(prefixedKey, data),
      async internalRemoveItem({ prefixedKey }) {
        // Has to be asked before the removal, since afterwards the value is null in any case.
        const success = memory.get(prefixedKey) !== null;
        memory.remove(prefixedKey);
        return { success };
      },
    },

    BiometricAuthNative: {
      checkBiometry: async () => ({ isAvailable: true, biometryType: platform === 'ios' ? 2 : 3 }),
      async internalAuthenticate() {
        // Success is a promise that resolves without a value; pressing Cancel rejects it.
        if (!confirm('Is it you?')) throw new Error('Not recognised.');
      },
    },

    SavePassword: {
      async promptDialog({ username, url }) {
        if (!confirm(`Save the password of ${username} for ${url}?`)) throw new Error('Not saved.');
      },
    },
    FacebookLogin: {
      initialize: async () => {},
      login: async () => ({ accessToken: null }),
      getCurrentAccessToken: async () => ({ accessToken: null }),
      getProfile: async () => ({}),
      logout: async () => {},
    },
    SignInWithApple: {
      async authorize() {
        throw new Error('The guest has closed it.');
      },
    },

    OloPay: {
      initialize: async () => {},
      initializeGooglePay: async () => {},
      supportsApplePay: async () => ({ supported: platform === 'ios' }),
      supportsGooglePay: async () => ({ supported: platform === 'android' }),
      async getDigitalWalletPaymentMethod({ amount }) {
        // Running this script puts `openWalletSheet` on the window. Later imports don't run it
        // again, as the browser keeps a loaded module.
        await import('/api/payments/olo-pay.js');
        return new Promise((resolve, reject) => {
          // The sheet counts in cents, so an `amount` of 12.5 becomes 1250 and is shown as $12.50.
          const sheet = window.openWalletSheet({
            title: platform === 'ios' ? 'Apple Pay' : 'Google Pay',
            lines: [],
            total: { label: 'Total', amount: amount * 100 },
            onPayment({ id, brand, lastFour, zip }) {
              const card = { cardType: brand, last4: lastFour, expMonth: 12, expYear: 2040 };
              const address = { postalCode: zip, countryCode: 'US' };
              // A promise settles once, so the card that is reported twice still gives the app one
              // payment.
              resolve({ paymentMethod: { id, ...card, ...address, isDigitalWallet: true } });
              // The sheet shows success right away, without waiting for what the app does with the
              // payment.
              sheet.finish(true);
            },
            onClose: () => reject(new Error('The guest has closed the wallet.')),
          });
        });
      },
    },

    // Plays the camera: a press chooses what is before it.
    CapacitorBarcodeScanner: {
      scanBarcode: ({ scanInstructions, cancelButtonAccessibilityLabel }) =>
        new Promise((resolve, reject) => {
          // The last eight digits of the time in milliseconds give a new number at each scan; they
          // repeat after 100,000 seconds, about 28 hours.
          const receipt = String(Date.now()).slice(-8);
          // `sees` and `fails` return functions, so the scan is answered when a button is pressed
          // and not while the list is built.
          const sees = (ScanResult, format) => () => resolve({ ScanResult, format });
          // `fails(6)` rejects with the code "OS-PLUG-BARC-0006".
          const fails = (code) => () =>
            reject(Object.assign(new Error('The camera has failed.'), { code: `OS-PLUG-BARC-000${code}` }));
          const camera = document.createElement('div');
          camera.id = 'camera';
          camera.style.cssText =
            'position:fixed;inset:0;z-index:190000;display:grid;place-content:center;gap:16px;background:#000;color:#fff;font:16px system-ui';
          camera.append(scanInstructions);
          // The cancel button must stay last, because `pressBackButton` clicks the camera's last
          // child.
          for (const [name, answer] of Object.entries({
            'A new receipt': sees(receipt, 0),
            'An unknown receipt': sees('1', 5),
            "A bottle's code": sees('96385074', 10),
            'Nothing readable': fails(4),
            'No permission': fails(7),
            [cancelButtonAccessibilityLabel]: fails(6),
          })) {
            const button = document.createElement('button');
            button.textContent = name;
            button.style.cssText = 'padding:12px 24px';
            button.onclick = () => {
              camera.remove();
              answer();
            };
            camera.append(button);
          }
          document.documentElement.append(camera);
        }),
    },

    CapacitorPassToWallet: { addToWallet: async () => alert('Here the phone shows the pass.') },

    Browser: { open: async ({ url }) => void window.open(url, '_blank', 'noopener') },
    Device: {
      getId: async () => ({ identifier: 'phone-in-the-browser' }),
      getInfo: async () =>
        platform === 'ios'
          ? { operatingSystem: 'ios', osVersion: '18.5', manufacturer: 'Apple', model: 'iPhone17,3' }
          : { operatingSystem: 'android', osVersion: '16', manufacturer: 'Google', model: 'Pixel 9' },
    },
    Dialog: { alert: async ({ title, message }) => alert(`${title}\n\n${message}`) },
    Geolocation: {
      // Passes on the browser's own state: "granted", "denied" or "prompt".
      checkPermissions: async () => ({
        location: (await navigator.permissions.query({ name: 'geolocation' })).state,
      }),
      getCurrentPosition: (options) =>
        new Promise((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject, options)),
    },
    Haptics: { notification: async () => {} },
    InAppReview: { requestReview: async () => {} },
    Keyboard: { setResizeMode: async () => {} },
    LocalNotifications: { schedule: async () => {}, addListener: true },
    Network: { getStatus: async () => ({ connected: navigator.onLine }), addListener: true },
    SystemBars: {
      async setStyle({ style }) {
        // "DARK" describes the ground behind the bars, so their text turns white.
        bars.style.color = style === 'DARK' ? '#fff' : '#000';
      },
    },

    PushNotifications: {
      // OneSignal's `requestPermission` stores the same key, so a permission given through either
      // plugin holds for both.
      checkPermissions: async () => ({ receive: memory.get('push') ?? 'prompt' }),
      async requestPermissions() {
        memory.set('push', 'granted');
        return { receive: 'granted' };
      },
      async register() {
        // The token arrives as an event and not as a result, so the app must listen for
        // `registration` before it calls this.
        listeners.registration?.({ value: 'phone-in-the-browser' });
      },
      // One message is there until `removeDeliveredNotifications` sets the mark, which outlasts a
      // restart.
      getDeliveredNotifications: async () => ({
        notifications: memory.get('read')
          ? []
          : [{ id: '1', title: 'The fire is on', body: 'Your table is never far from here.', data: {} }],
      }),
      removeDeliveredNotifications: async () => memory.set('read', 'true'),
      removeAllDeliveredNotifications: async () => {},
      addListener: true,
    },

    // Shows the site's stand-in, whose address differs only in the host.
    ThemeableBrowser: {
      async open({ url, toolbar, title, customButtons }) {
        // Without the host, the address leads to the same origin as the app. The code below
        // depends on that when it reads the page's title and sets a handler in its window.
        const { pathname, search } = new URL(url);
        const site = document.createElement('iframe');
        site.src = pathname + search;
        site.style.cssText = 'flex:1;border:0;background:#fff';
        const buttons = customButtons.map(({ image, event }) => {
          const button = document.createElement('button');
          button.textContent = image;
          // The app chooses the event's name for each button and listens for it under that name.
          button.onclick = () => listeners[event]?.({});
          return button;
        });
        const bar = document.createElement('div');
        bar.style.cssText = `display:flex;justify-content:space-between;align-items:center;padding:0 16px;height:${toolbar.height}px;background:${toolbar.color};color:${title.color}`;
        const heading = document.createElement('span');
        heading.textContent = title.staticText;
        // Expects two buttons, the first for the left of the heading and the second for the right.
        bar.append(buttons[0], heading, buttons[1]);
        listeners.loadstart?.({});
        // Runs for each page that the frame loads. A new page brings a new window, so `onpagehide`
        // must be set again; it reports `loadstart` when the guest follows a link to the next
        // page.
        site.onload = () => {
          heading.textContent = site.contentDocument.title;
          listeners.loadstop?.({});
          site.contentWindow.onpagehide = () => listeners.loadstart?.({});
        };
        openSite.replaceChildren(bar, site);
        document.documentElement.append(openSite);
      },
      async close() {
        // Removing the frame hides its page too, and the app would hear a `loadstart` from a site
        // that it has just closed.
        openSite.querySelector('iframe').contentWindow.onpagehide = null;
        openSite.remove();
      },
      addListener: true,
    },

    Flybuy: {
      getCurrentCustomer: async () => ({}),
      createCustomer: async ({ customerInfo }) => ({ customer: { info: customerInfo } }),
      async createOrder(order) {
        console.log('Flybuy follows this order:', order);
        return { order: { id: 1 } };
      },
      updateCustomerState: async ({ orderID }) => ({ order: { id: orderID } }),
      registerForPushNotifications: async () => {},
    },

    Radar: {
      setUserId: async () => {},
      requestLocationPermissions: async () => {},
      trackOnce: async () => {},
      async setForegroundServiceOptions({ options }) {
        // The title of the notification that Android would show becomes the text of the button.
        trip.textContent = options.title;
      },
      async startTrip({ options }) {
        // Kept on the button, where its click handler reads it.
        trip.dataset.destination = options.destinationGeofenceExternalId;
        return { status: 'SUCCESS', trip: options };
      },
      completeTrip: async () => {},
      // The button is in the page just while tracking runs; `stopTracking` takes it out again.
      startTrackingContinuous: async () => document.documentElement.append(trip),
      stopTracking: async () => trip.remove(),
      addListener: true,
    },

    App: {
      addListener: true,
      getInfo: async () => ({ id: 'com.orvanta.phone', version: '1.0.0' }),
      minimizeApp: async () => alert('Here the phone shows its other apps.'),
    },
  };

  // OneSignal's plugin isn't one of Capacitor's.
  window.plugins = !isMissing('OneSignal') && {
    OneSignal: {
      initialize() {},
      Notifications: {
        async requestPermission() {
          memory.set('push', 'granted');
          return true;
        },
      },
      User: { addTags: (tags) => console.log('OneSignal knows of this guest:', tags) },
      InAppMessages: { addTrigger() {} },
    },
  };

  /**
   * Opens a link into the app, as from another app:
   * `openAppLink('https://order.brinworth.example/rewards?reward=5')`.
   */
  window.openAppLink = (url) => listeners.appUrlOpen?.({ url });

  /** Android's own Back button. The app doesn't hear of it while the camera is open, which closes. */
  window.pressBackButton = () => {
    const camera = document.getElementById('camera');
    // This is the cancel button, so the waiting scan is rejected and doesn't stay open.
    if (camera) camera.lastChild.click();
    else listeners.backButton?.({});
  };

  // By these Capacitor knows the phones. With the way that it offers for other devices, it would use the web part of a
  // plugin that is missing.
  if (platform === 'ios') window.webkit = { messageHandlers: { bridge: {} } };
  else window.androidBridge = {};
  // Must be in place before the app loads Capacitor, which takes from `PluginHeaders` what the
  // phone offers and calls the two functions below. A plugin that is filtered out here counts as
  // missing.
  window.Capacitor = {
    PluginHeaders: Object.entries(plugins)
      .filter(([name]) => !isMissing(name))
      .map(([name, methods]) => ({
        name,
        methods: Object.keys(methods).map((method) => ({
          name: method,
          rtype: method === 'addListener' ? 'callback' : 'promise',
        })),
      })),
    // Methods such as `hide` unpack their argument, which would throw on undefined, hence the
    // empty object.
    nativePromise: (plugin, method, options) => plugins[plugin][method](options ?? {}),
    async nativeCallback(_plugin, _method, { eventName }, listener) {
      listeners[eventName] = listener;
    },
  };

  for (const event of ['online', 'offline']) {
    // `Network` has no event source of its own here; the browser's two events are passed on with
    // its current state.
    addEventListener(event, () => listeners.networkStatusChange?.({ connected: navigator.onLine }));
  }

  // Reloading the page would open the web site instead of the phone app.
  window.navigation?.addEventListener('navigate', (event) => {
    if (event.navigationType !== 'reload') return;
    // Stops the browser's own reload. `restart` navigates by `location.assign`, which isn't of the
    // type "reload", so the check above lets it through.
    event.preventDefault();
    restart();
  });

  // The keyboard opens with every text field and makes the app smaller.
  const keyboard = document.createElement('div');
  keyboard.textContent = "The phone's keyboard";
  keyboard.style.cssText =
    'position:fixed;inset:auto 0 0;height:260px;z-index:200000;display:grid;place-items:center;background:#cfd3da;color:#555;font:16px system-ui';
  // The first drawing, possible now that `keyboard` exists.
  drawBars();
  const toggleKeyboard = (isShown) => {
    // Being in the page is the keyboard's state. Going from one text field to another changes
    // nothing, and no events are sent.
    if (isShown === keyboard.isConnected) return;
    const event = isShown ? 'Show' : 'Hide';
    // Listeners of "Will" still find the old height of the page, those of "Did" the new one.
    dispatchEvent(new Event(`keyboardWill${event}`));
    // The 260 pixels are the keyboard's own height, so the two must change together.
    document.body.style.height = isShown ? 'calc(100% - 260px)' : '';
    if (isShown) document.documentElement.append(keyboard);
    else keyboard.remove();
    // Comes after the keyboard was added or removed, as `drawBars` looks at that for the bottom
    // edge.
    drawBars();
    dispatchEvent(new Event(`keyboardDid${event}`));
  };
  // Excludes the input types that need no typing; an input without a type counts as text. `?.`
  // covers a page without an active element.
  const isTextField = (element) =>
    element?.matches('textarea, input:not([type=button], [type=checkbox], [type=radio], [type=submit])');
  // Closes after the tap that takes the focus. If it closed earlier, the page would move and the tap would
  // miss.
  const follow = () => toggleKeyboard(!!isTextField(document.activeElement));
  // Opens the keyboard without delay, as the field already has the focus.
  addEventListener('focusin', ({ target }) => isTextField(target) && follow());
  // Looks at the active element after 300 milliseconds. If the focus has gone to another text
  // field by then, the keyboard stays.
  addEventListener('focusout', () => setTimeout(follow, 300));
})();
