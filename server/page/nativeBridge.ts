/**
 * Creates the stand-in for the phone's app. The local server adds this script to the page before all others. Builds for
 * players don't contain it.
 */
import { NativeBridgeStub } from './NativeBridgeStub';
import { confirmLastPayments, openPaySheet } from './paySheet';

const USER_KEY = 'local-user';

/** Returns the user named by `?user=ann`, or else the browser's own random user. */
function currentUser(): string {
  const userInUrl = new URLSearchParams(location.search).get('user');
  if (userInUrl) return userInUrl;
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
