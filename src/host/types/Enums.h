#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

// The names of a scoped enumeration's members, taken from the compiler: nobody has to list them.
namespace Host {

template <class E>
concept Enumeration = std::is_enum_v<E>;

// The numbers among which members are looked for. Specialise it for an enumeration that has others.
template <class E>
struct EnumRange {
  static constexpr int First = std::is_signed_v<std::underlying_type_t<E>> ? -1 : 0, Last = 127;
};

enum class LetterCase { Exact, Ignored };

// An enumeration's members in the order of their numbers.
class EnumInfo {
 public:
  struct Member {
    std::string Name;
    int Number;
  };

  template <Enumeration E>
  static const EnumInfo& Of() {
    static const EnumInfo info(
        SpellRange<E>(std::make_integer_sequence<int, EnumRange<E>::Last - EnumRange<E>::First + 1>()),
        EnumRange<E>::First);
    return info;
  }

  const std::vector<Member>& Members() const { return _members; }
  std::string NameOf(int number) const;
  std::optional<int> Parse(std::string_view text, LetterCase letterCase) const;

 private:
  EnumInfo(std::string_view spelling, int first);

  template <auto... Values>
  static const char* Spell() {
    return __PRETTY_FUNCTION__;
  }
  template <class E, int... I>
  static const char* SpellRange(std::integer_sequence<int, I...>) {
    return Spell<static_cast<E>(EnumRange<E>::First + I)...>();
  }

  std::vector<Member> _members;
};

// A member's name, or the decimal text of a number that has none.
template <Enumeration E>
std::string NameOf(E value) {
  return EnumInfo::Of<E>().NameOf(static_cast<int>(value));
}

// The member of that name; a decimal text counts as the number.
template <Enumeration E>
std::optional<E> ParseEnum(std::string_view text, LetterCase letterCase = LetterCase::Exact) {
  if (auto number = EnumInfo::Of<E>().Parse(text, letterCase)) return static_cast<E>(*number);
  return std::nullopt;
}

template <Enumeration E>
std::vector<E> MembersOf() {
  std::vector<E> members;
  for (auto& member : EnumInfo::Of<E>().Members()) members.push_back(static_cast<E>(member.Number));
  return members;
}

}  // namespace Host
