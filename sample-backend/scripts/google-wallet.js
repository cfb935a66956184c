// Stands in for Google's button that saves a loyalty card in Google Wallet.
window.gapi = {
  savetoandroidpay: {
    render(container, { onsuccess }) {
      const button = document.createElement('button');
      button.type = 'button';
      button.textContent = 'Save to Google Wallet';
      button.style = 'padding: 8px 16px; border: 0; border-radius: 24px; background: #000; color: #fff';
      button.onclick = () => {
        button.textContent = 'Saved in Google Wallet';
        window[onsuccess]();
      };
      container.append(button);
    },
  },
};
