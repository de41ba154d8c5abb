#pragma once
#include <map>
#include <string>

#include "reading-kit/phonemes/PhonemeType.h"

namespace Ombrel::WordLayouts::PhonemeToMnemonicMapping {

// The key of the picture by which a child remembers that sound; empty if it has none.
inline std::string GetMnemonicsAddressableFromPhonemeType(Reading::Phonemes::PhonemeType phoneme) {
  using enum Reading::Phonemes::PhonemeType;
  static const std::map<Reading::Phonemes::PhonemeType, std::string> phonemeInfo = {
      {air, "MnemonicsAirplane"}, {ar, "MnemonicsAardvark"}, {aw, "MnemonicsYawn"},     {ay, "MnemonicsAlien"},
      {ch, "MnemonicsCheetah"},   {e, "MnemonicsElephant"},  {ee, "MnemonicsEagle"},    {ear, "MnemonicsEar"},
      {er, "MnemonicsEarth"},     {f, "MnemonicsFlamingo"},  {ie, "MnemonicsIce"},      {ire, "MnemonicsFire"},
      {j, "MnemonicsJellyfish"},  {k, "MnemonicsKangaroo"},  {m, "MnemonicsMonkey"},    {n, "MnemonicsNewt"},
      {ng, "MnemonicsGong"},      {oh, "MnemonicsOcean"},    {oi, "MnemonicsOyster"},   {oo, "MnemonicsBook"},
      {or_, "MnemonicsOarfish"},  {ow, "MnemonicsOwl"},      {r, "MnemonicsRooster"},   {s, "MnemonicsSnake"},
      {ue, "MnemonicsMoose"},     {w, "MnemonicsWorm"},      {yue, "MnemonicsUnicorn"},
  };
  return phonemeInfo.contains(phoneme) ? phonemeInfo.at(phoneme) : "";
}

}  // namespace Ombrel::WordLayouts::PhonemeToMnemonicMapping
