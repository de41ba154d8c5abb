#include "content/ActivityContent.h"
#include "templates/testing/TemplateTest.h"
#include "word-layouts/core/letters/LetterTeamSplitter.h"
#include "word-layouts/core/letters/StringExtensions.h"

namespace {
using namespace Host;
using namespace Ombrel::WordLayouts;

// Each team with the first letter of its type, and a star for a drop zone.
std::string Spelled(const std::vector<LetterTeam>& teams) {
  std::string text;
  for (auto& team : teams)
    text += Format("{0}:{1}{2} ", team.Letters, NameOf(team.Type)[0], team.ShouldHaveDropZone ? "*" : "");
  return std::string(Trim(text));
}

TEST(LetterTeams, AWordIsCutIntoItsLongestTeams) {
  LetterTeamSplitter::Teams vowels{"a", "e", "i", "o", "u", "ai", "igh"};
  LetterTeamSplitter::Teams consonants{"b", "c", "ch", "d", "k", "n", "nd", "p", "s", "sh", "t", "w"};
  std::map<std::string, std::string> cuts{{"ship", "sh:C i:V* p:C*"},
                                          {"sandwich", "s:C a:V* nd:C* w:C* i:V* ch:C"},
                                          {"night", "n:C igh:V* t:C*"},
                                          {"banana", "b:C a:V* n:C* a:V* n:C a:V"},
                                          {"chain!!", "ch:C ai:V* n:C* !!:S"},
                                          {"a_e", "a:V* _:S e:V*"},
                                          {"Ship", "i:V* p:C*"},
                                          {"x", ""}};
  for (auto& [word, cut] : cuts) EXPECT_EQ(Spelled(LetterTeamSplitter::SplitWord(word, vowels, consonants)), cut);
  EXPECT_EQ(Spelled(LetterTeamSplitter::SplitWord("ship!", {}, {})), "");
}

TEST(LetterTeams, AnAuthorsOwnCutIsTakenAsItIs) {
  EXPECT_EQ(Spelled(LetterTeamSplitter::SplitWordOverride("(sh),<i>,(p)")), "sh:C* i:V* p:C*");
  EXPECT_EQ(Spelled(LetterTeamSplitter::SplitWordOverride("(c)<a>")), "ca:C*");
  EXPECT_EQ(Spelled(LetterTeamSplitter::SplitWordOverride("s,<a>,!!,")), "s:N a:V* :S :S");
}

struct SharedLetterTeams : Ombrel::Testing::TemplateTest {};

TEST_F(SharedLetterTeams, TheyCutALessonsWordUnlessItHasAComma) {
  Ombrel::AddSharedContent({"word-layouts"});
  auto loader = Services().Resolve<Ombrel::AddressableLoadingFramework::Loaders::AddressableLoader>();
  EXPECT_EQ(Spelled(Await(LoadLetterTeams(loader, "chick-en"))), "ch:C i:V* ck:C* -:S e:V* n:C");
  EXPECT_EQ(Spelled(Await(LoadLetterTeams(loader, "r, <a>, - ,(b)"))), "r:N a:V* :S b:C*");
}

TEST(StringExtensions, TheyStripCutAndReplace) {
  using namespace StringExtensions;
  EXPECT_EQ(Capitalize("") + Capitalize("sam I"), "Sam I");
  EXPECT_EQ(RemoveSpecialCharacters("it's a_e, 2 Dogs!"), "it'sa_eDogs");
  EXPECT_EQ(SubstringBefore("a_e", "_") + "|" + SubstringAfter("a_e", "_"), "a|e");
  EXPECT_EQ(SubstringAfter("a--e", "--"), "-e");
  for (auto text : {"_e", "ae", " "}) EXPECT_EQ(SubstringBefore(text, "_") + SubstringAfter(text, "_"), "");
  EXPECT_EQ(ReplaceFirst("banana", "an", "AN"), "bANana");
  EXPECT_EQ(ReplaceFirst("banana", "x", "y"), "banana");
}

}  // namespace
