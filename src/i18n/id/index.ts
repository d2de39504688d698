import { aksiBersama } from './aksiBersama';
import { aksiGagal } from './aksiGagal';
import { aksiHasil } from './aksiHasil';
import { aksiUang } from './aksiUang';
import { common } from './common';
import { confirmDanger } from './confirmDanger';
import { dash } from './dash';
import { frame } from './frame';
import { galatKode } from './galatKode';
import { login } from './login';
import { markets } from './markets';
import { orderPanel } from './orderPanel';
import { overlays } from './overlays';
import { resetPassword } from './resetPassword';
import { toast } from './toast';
import { topNav } from './topNav';
import { ui } from './ui';
import { verifyEmail } from './verifyEmail';

export const ID_DICTIONARY = {
  aksiBersama,
  aksiGagal,
  aksiHasil,
  aksiUang,
  common,
  confirmDanger,
  dash,
  frame,
  galatKode,
  login,
  markets,
  orderPanel,
  overlays,
  resetPassword,
  toast,
  topNav,
  ui,
  verifyEmail,
};
