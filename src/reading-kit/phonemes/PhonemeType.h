#pragma once

namespace Ombrel::Reading::Phonemes {

// The sounds of speech and the letter teams, each named by its letters. Stored data holds their numbers.
// clang-format off
enum class PhonemeType {
  None, Silent,
  a, air, ar, aw, ay, b, bl, br, ch, cl, cr, ct, d, dis, dr, e, ear, ed, ee, er, es, est, f, fl, fr, ft, ful,
  g, gl, gr, h, i, ie, ing, ire, j, k, kw, l, ld, less, lf, lk, ln, lp, lt, m, mp, n, nd, ng, nk, nt,
  o, oh, oi, oo, or_, ow, p, pl, pr, pre, pt, r, re, s, scr, sh, shr, sk, sl, sm, sn, sp, spl, spr, squ, st, str, sw,
  t, th, thh, thr, tr, u, ue, un, v, w, y, yue, z
};
// clang-format on

}  // namespace Ombrel::Reading::Phonemes
