/** The local server puts this script into the page, ahead of all others. No build for players has it. */
import { NativeBridgeStub } from './NativeBridgeStub';
import { confirmLastPayments, openPaySheet } from './paySheet';

const USER_KEY = 'local-user';

/** `?user=ann` plays as Ann; without it each browser has a player of its own. */
function currentUser(): string {
  const named = new URLSearchParams(location.search).get('user');
  if (named) return named;
  const user = localStorage.getItem(USER_KEY) ?? `player${Math.floor(Math.random() * 1e6)}`;
  localStorage.setItem(USER_KEY, user);
  return user;
}

function showToast(text: string): void {
  const toast = document.createElement('div');
  toast.textContent = text;
  toast.style.cssText =
    'position:fixed;left:50%;bottom:30%;transform:translateX(-50%);z-index:99;pointer-events:none;' +
    'width:max-content;max-width:80%;padding:10px 18px;border-radius:20px;' +
    'background:#000b;color:#fff;font:15px sans-serif';
  document.body.append(toast);
  setTimeout(() => toast.remove(), 2500);
}

globalThis.ExternalInterface = new NativeBridgeStub(currentUser(), showToast, openPaySheet);
confirmLastPayments();
