#include "host/core/Files.h"

#include <csignal>

#include "host/testing/HostTest.h"

namespace Host {
namespace {

using FilesTest = Testing::HostTest;

TEST_F(FilesTest, AProgramKilledDuringAWriteLeavesTheOldFileAndNoLastingLitter) {
  auto file = Folder() / "notes" / "book";
  Files::Replace(file, "old");
  auto dieHalfWay = [&] {
    Files::Draft draft(file);
    draft.Append("half of the new");
    std::raise(SIGKILL);
  };
  EXPECT_EXIT(dieHalfWay(), testing::KilledBySignal(SIGKILL), "");
  EXPECT_EQ(Files::Read(file), "old");

  Files::Replace(file, "new");
  EXPECT_EQ(Files::Read(file), "new");
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(file.parent_path()), {}), 1);
}

TEST_F(FilesTest, ADraftThatCantBeOpenedIsPassedOver) {
  std::filesystem::create_directory(Folder() / ".draft-0");  // not even root can write there, nor to another's file
  Files::Replace(Folder() / "book", "new");
  EXPECT_EQ(Files::Read(Folder() / "book"), "new");
  EXPECT_THROW(Files::Replace("/proc/book", "new"), IOException);
}

TEST_F(FilesTest, AFileThatWouldFillTheMemoryIsNotRead) {
  auto file = Folder() / "huge";
  Files::Replace(file, "");
  std::filesystem::resize_file(file, 1ull << 36);
  EXPECT_THROW(Files::Read(file), IOException);
}

TEST_F(FilesTest, NamesFromOutsideStayInTheirFolder) {
  std::pair<std::string, std::string> cases[] = {
      {"books/the cat.png", "books/the cat.png"},
      {"../../x", "%2E./%2E./x"},
      {"%2E./x", "%252E./x"},
      {"/etc/passwd", "%/etc/passwd"},
      {"a/./", "a/%2E/%"},
      {"", "%"},
      {std::string("a\0\\b", 4), "a%00%5Cb"},
  };
  for (auto& [name, path] : cases) EXPECT_EQ(Files::Confined(name), path);
}

}  // namespace
}  // namespace Host
