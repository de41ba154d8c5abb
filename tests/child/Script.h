#pragma once

#include "host/Host.h"

namespace Journeys {

// What a line of a script can begin with. tests/README.md tells what each means.
enum class Verb { Start, Link, Tap, Drag, Type, See, Hear, Report, Wait, Picture };

// One line of a script.
struct Step {
  bool IsAction() const { return Verb <= Verb::Type; }  // the others only notice
  std::string FirstWord() const;                        // of its text
  std::string AfterFirstWord() const;
  std::string Line() const;

  Journeys::Verb Verb;
  std::string Text;
};

using Script = std::vector<Step>;

Script ParseScript(std::string_view text);
Script LoadScript(const std::string& name);  // tests/journeys/NAME.journey

}  // namespace Journeys
