/*
 * Checks that files are replaced as a whole, that missing folders are made on the way, and that
 * failures carry a reason. Each test works in a temporary folder named after the process, so runs
 * side by side don't meet, and the fixture removes it afterwards.
 */
#include "engine/device/Files.h"

#include <gtest/gtest.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {
struct FilesTest : testing::Test {
  ~FilesTest() override { fs::remove_all(folder); }
  const fs::path folder = fs::temp_directory_path() / fmt::format("files-{}", getpid());
};
}

TEST_F(FilesTest, WritesIntoMissingFoldersAndReplaces) {
  const fs::path file = folder / "a/b/c.txt";
  // The first text is the longer one, so a tail left over from it would show after the second
  // write.
  ASSERT_TRUE(WriteFile(file, "first, longer"));
  ASSERT_TRUE(WriteFile(file, "second"));
  EXPECT_EQ(ReadFile(file), "second");
  EXPECT_EQ(std::distance(fs::directory_iterator(file.parent_path()), {}), 1) << "nothing else is left behind";
  // The file exists already with wider access, so the narrower permissions must reach the replaced
  // file too.
  ASSERT_TRUE(WriteFile(file, "mine", ReadableBy::User));
  EXPECT_EQ(fs::status(file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
}

TEST_F(FilesTest, SaysWhyItRefuses) {
  EXPECT_EQ(ReadFile(folder / "none").error(), (folder / "none").string() + ": No such file or directory");
  // This device never ends, so reading it to the end would not return.
  EXPECT_EQ(ReadFile("/dev/zero").error(), "/dev/zero: not a file");
  ASSERT_TRUE(WriteFile(folder / "file", "12345"));
  // Five bytes against a limit of four.
  EXPECT_FALSE(ReadFile(folder / "file", 4));
  EXPECT_FALSE(WriteFile(folder / "file/below", "x"));
  ASSERT_TRUE(fs::create_directories(folder / "taken/full"));
  // A folder with something in it can't be replaced by a file.
  EXPECT_FALSE(WriteFile(folder / "taken", "x"));
  EXPECT_EQ(std::distance(fs::directory_iterator(folder), {}), 2) << "a failed write leaves nothing behind";
}
