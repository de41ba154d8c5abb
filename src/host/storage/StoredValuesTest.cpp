#include "host/frame/Application.h"
#include "host/storage/Preferences.h"
#include "host/storage/Secrets.h"
#include "host/testing/FullDisk.h"
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using namespace testing;
namespace fs = std::filesystem;

struct StoredValuesTest : Testing::HostTest {
  Files::Path Data = The<Application>().DataFolder;
};

TEST_F(StoredValuesTest, PreferencesOutlastTheRun) {
  The<Preferences>().SetText("username", "Mia");
  The<Preferences>().SetText("provider", "school");
  The<Preferences>().SetInt("stars", -3);
  The<Preferences>().SetFloat("volume", 0.1f);
  The<Preferences>().Delete("provider");
  Restart();

  auto& preferences = The<Preferences>();
  EXPECT_EQ(preferences.Text("username"), "Mia");
  EXPECT_EQ(preferences.Int("stars"), -3);
  EXPECT_EQ(preferences.Float("volume"), 0.1f);
  EXPECT_FALSE(preferences.Has("provider"));
  EXPECT_EQ(preferences.Text("provider"), "");
  EXPECT_EQ(preferences.Int("username", 7), 7);
}

TEST_F(StoredValuesTest, SecretsOutlastTheRunAndNoFileShowsThem) {
  Files::Replace(Data / "secrets.key", "");
  The<Secrets>().SetText("user_token", "open sesame");
  EXPECT_EQ(fs::file_size(Data / "secrets.key"), 32) << "an empty key is none";
  The<Secrets>().SetText("token", "");
  for (auto& file : fs::directory_iterator(Data)) {
    EXPECT_THAT(Files::Read(file), Not(AnyOf(HasSubstr("sesame"), HasSubstr("token"))));
    EXPECT_EQ(file.status().permissions(), fs::perms::owner_read | fs::perms::owner_write);
  }
  Restart();

  EXPECT_EQ(The<Secrets>().Text("user_token"), "open sesame");
  EXPECT_TRUE(The<Secrets>().Has("token"));
  EXPECT_FALSE(The<Preferences>().Has("user_token"));
}

TEST_F(StoredValuesTest, ADamagedFileIsOneErrorAndTheNextStartWorks) {
  std::pair<std::string, std::string> damages[] = {
      {"preferences.json", R"({"a": "1)"},
      {"preferences.json", "[1]"},
      {"preferences.json", R"({"a": "1"})" + std::string(5 << 20, ' ')},
      {"secrets.bin", "cut"},
      {"secrets.bin", std::string(80, 'x')},
      {"secrets.key", "another key"},
  };
  for (auto& [file, bytes] : damages) {
    SCOPED_TRACE(file + ": " + bytes);
    bool isSecret = file.starts_with("secrets");
    auto store = [=]() -> StoredValues& {
      return isSecret ? static_cast<StoredValues&>(The<Secrets>()) : The<Preferences>();
    };
    store().SetText("a", "1");
    Files::Replace(Data / file, bytes);

    for (int start = 0; start < 2; ++start) {
      Restart();
      EXPECT_FALSE(store().Has("a"));
    }
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("is damaged")));
  }
}

TEST_F(StoredValuesTest, WhatCantBeReadThisOnceIsThereLater) {
  The<Secrets>().SetText("user_token", "1");
  for (auto name : {"secrets.bin", "secrets.key"}) {
    auto size = fs::file_size(Data / name);
    fs::resize_file(Data / name, 1ull << 36);
    Restart();
    EXPECT_FALSE(The<Secrets>().Has("user_token"));
    The<Secrets>().SetText("early", name);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("can't be read")));
    fs::resize_file(Data / name, size);
    The<Secrets>().SetText(name, "2");
    EXPECT_TRUE(The<Secrets>().Has("user_token")) << name;
    Restart();
    EXPECT_TRUE(The<Secrets>().Has("user_token")) << name;
    EXPECT_EQ(The<Secrets>().Text("early"), name);
  }
}

TEST_F(StoredValuesTest, AFullDiskIsLoggedAndLeavesTheOldValues) {
  The<Preferences>().SetText("username", "Mia");
  {
    Testing::FullDisk disk(5);
    The<Preferences>().SetText("username", "Ben");
  }
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("preferences.json can't be written")));
  EXPECT_EQ(The<Preferences>().Text("username"), "Ben");
  Restart();
  EXPECT_EQ(The<Preferences>().Text("username"), "Mia");
}

TEST_F(StoredValuesTest, WhatIsDeletedOnAFullDiskDoesNotComeBack) {
  The<Secrets>().SetText("user_token", "1");
  The<Secrets>().SetText("token", "2");
  {
    Testing::FullDisk disk(5);
    The<Secrets>().Delete("user_token");
  }
  EXPECT_THAT(TakeLog(), Each(HasSubstr("secrets.bin can't be written")));
  EXPECT_FALSE(fs::exists(Data / "secrets.bin"));
  The<Secrets>().SetText("later", "3");
  Restart();
  EXPECT_FALSE(The<Secrets>().Has("user_token"));
  EXPECT_TRUE(The<Secrets>().Has("token") && The<Secrets>().Has("later"));
}

TEST_F(StoredValuesTest, TwoCopiesOfTheAppKeepEachOthersChanges) {
  The<Preferences>().SetText("username", "Mia");
  auto other = Make<Preferences>();
  EXPECT_EQ(other->Text("username"), "Mia");
  The<Preferences>().Delete("username");
  The<Preferences>().SetInt("stars", 3);
  EXPECT_EQ(other->Text("username"), "Mia") << "somebody is still signed in there";
  other->SetInt("volume", 2);
  Restart();
  EXPECT_FALSE(The<Preferences>().Has("username"));
  EXPECT_EQ(The<Preferences>().Int("stars"), 3);
  EXPECT_EQ(The<Preferences>().Int("volume"), 2);
}

}  // namespace
}  // namespace Host
