/*
 * Covers stored settings, file helpers, version numbers, text lengths and small extension
 * functions. The settings tests write a raw file first and then use DataSave, comparing the bytes
 * it leaves, so they fix the file format as well as the behaviour. The file tests work in a folder
 * of their own below the persistent path.
 */
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "framework/config/QXAppVersion.h"
#include "framework/storage/DataSave.h"
#include "framework/storage/FileUtils.h"
#include "framework/storage/NormalDataFile.h"
#include "framework/tools/ClassExtend.h"
#include "framework/tools/UExtensions.h"
#include "kit/Play.h"

namespace fs = std::filesystem;

namespace {
struct Settings : Play {
  std::string Stored() { return *ReadFile(DataSave::Instance().FilePath()); }
  // To be called before DataSave::Instance(), so that the lines are there when the settings are
  // read. It returns nothing because ASSERT_TRUE needs a void function.
  void Store(std::string_view lines) { ASSERT_TRUE(WriteFile(ThePaths().persistent + "/datasave", lines)); }
};
struct DownloadedFiles : Play {
  const std::string base = ThePaths().persistent + "/down";
  void SetUp() override { fs::create_directories(base); }
};
}

TEST_F(Settings, AreKeptAtOnce) {
  Store("\xEF\xBB\xBFkey&:&a&:&b\r\nno entry\nold&:&1\n");
  auto& settings = DataSave::Instance();
  // The line is split at the first "&:&" only; the byte order mark and the carriage return are
  // dropped.
  EXPECT_EQ(settings.GetValue("key", ""), "a&:&b");
  // Asking for a missing key also stores the default, as the file shows below.
  EXPECT_EQ(settings.GetValue("new", "0"), "0");
  settings.SetValue("key", "c");
  settings.RemoveKey("old");
  EXPECT_EQ(Stored(), "key&:&c\nnew&:&0\n");
}

TEST_F(Settings, RefuseWhatWouldSpoilTheFile) {
  ExpectError("two\nlines");
  ExpectError("a&:&b");
  auto& settings = DataSave::Instance();
  settings.SetValue("good", "1");
  settings.SetValue("bad", "two\nlines");
  // A value may hold the separator, but a key may not: reading it back would split it in the wrong
  // place.
  settings.SetValue("a&:&b", "1");
  EXPECT_EQ(Stored(), "good&:&1\n");
}

TEST_F(Settings, GoOnWithWhatADamagedFileHolds) {
  ExpectError("初始化用户本地数据失败：");
  Store("a&:&1\nb&:&2\na&:&3\nc&:&4\n");
  // Reading stops at the repeated key, so a keeps its first value and c is lost with the next
  // save.
  EXPECT_EQ(DataSave::Instance().GetValue("a", ""), "1");
  DataSave::Instance().SetValue("d", "5");
  EXPECT_EQ(Stored(), "a&:&1\nb&:&2\nd&:&5\n");
}

TEST_F(Settings, MayLieInAFileOfTheirOwn) {
  {
    NormalDataFile("notes").SetValue("a", "1");
  }
  NormalDataFile again("notes");
  EXPECT_EQ(again.GetValue("a", ""), "1");
  again.ClearAll();
  EXPECT_EQ(NormalDataFile("notes").GetValue("a", "none"), "none");
  // The braces matter: with parentheses this would declare a variable called name.
  for (const char* name : {"../datasave", "/etc/passwd", "a/b", ""}) EXPECT_THROW(NormalDataFile{name}, BadArgument);
}

TEST_F(DownloadedFiles, StayBelowTheirFolder) {
  EXPECT_TRUE(FileUtils::WriteFileRecursion(base, "a/b/c.ab", "bytes"));
  EXPECT_EQ(*ReadFile(base + "/a/b/c.ab"), "bytes");
  fs::create_directory_symlink("/tmp", base + "/out");
  // Climbing out directly, an absolute path, climbing after going down, going through a link, and
  // no name at all.
  for (const char* target : {"../x", "/tmp/x", "a/../../x", "out/x", ""}) {
    ExpectError("leads out of");
    ExpectError("File write failed");
    EXPECT_FALSE(FileUtils::WriteFileRecursion(base, target, "bytes")) << target;
  }
  EXPECT_TRUE(FileUtils::MoveFileRecursion(base + "/a/b/c.ab", base, "d/e"));
  EXPECT_TRUE(FileUtils::CopyFileRecursion(base + "/d/e", base, "f"));
  ExpectError("Source file lost: ");
  // The first move took the source away.
  EXPECT_THROW(FileUtils::MoveFileRecursion(base + "/a/b/c.ab", base, "d/e"), InvalidOperation);

  // The function picks what is kept, here "f".
  FileUtils::DeleteAllChildFiles(base, [](const std::string& path) { return path.ends_with("f"); });
  EXPECT_TRUE(fs::exists(base + "/f"));
  EXPECT_FALSE(fs::exists(base + "/d"));
  // exists() follows links, and /tmp is there, so false means that the link itself is gone, not
  // its target.
  EXPECT_FALSE(fs::exists(base + "/out"));
  EXPECT_TRUE(fs::exists("/tmp"));
}

TEST(FileUtils, WritesSizes) {
  EXPECT_EQ(FileUtils::GetSizeString(1023), "1023B");
  EXPECT_EQ(FileUtils::GetSizeString(1024), "1.00K");
  EXPECT_EQ(FileUtils::GetSizeString(1048576), "1.00M");
}

TEST(QXAppVersion, IsFourNumbers) {
  // The empty piece between the two dots is skipped.
  const auto version = QXAppVersion::TryParse("1.2..3.4");
  ASSERT_TRUE(version);
  EXPECT_EQ(version->ToString(), "1.2.3.4");
  // Compared as numbers, 2 is less than 10; as text it would be the other way round.
  EXPECT_LT(*version, (QXAppVersion{1, 10, 0, 0}));
  for (const char* broken : {"", "1.2.3", "1.2.3.4.5", "1.2.3.x"}) EXPECT_FALSE(QXAppVersion::TryParse(broken));
  // Only the first two numbers count as major. An unreadable version counts as a change.
  EXPECT_FALSE(QXAppVersion::IsMajorChanged("1.2.3.4", "1.2.9.9"));
  EXPECT_TRUE(QXAppVersion::IsMajorChanged("1.2.3.4", "1.3.0.0"));
  EXPECT_TRUE(QXAppVersion::IsMajorChanged("1.2.3.4", ""));
}

TEST(TextLimits, CountWideCharactersTwice) {
  EXPECT_EQ(GetStringLength("航海a"), 5);
  // Not a matter of bytes: é has two in UTF-8 and 航 three, yet both count 2.
  EXPECT_EQ(GetStringLength("é"), 2);
  EXPECT_EQ(SubStringEx("航海a", 4), "航海");
  EXPECT_EQ(SubStringEx("é航", 2), "é");
  EXPECT_EQ(SubStringEx("a", 0), "");
  // Blank text is refused even without limits, which -1 stands for.
  EXPECT_FALSE(IsLegalLength(" \t", -1, -1));
  // Spaces at the ends are not counted: 4 fits, 6 would not.
  EXPECT_TRUE(IsLegalLength(" 航海 ", 2, 4));
  EXPECT_FALSE(IsLegalLength("航海a", -1, 4));
  EXPECT_TRUE(ContainSpaceChars(" a b "));
  EXPECT_FALSE(ContainSpaceChars(" ab "));
  EXPECT_EQ(IndexOfNoDigit("123abc"), 3);
  // Text of digits only gives 0, not -1.
  EXPECT_EQ(IndexOfNoDigit("123"), 0);
}

TEST(UExtensions, PutUpWithWhatIsMissing) {
  SetActiveEx(static_cast<Node*>(nullptr), true);
  std::vector<int> from{1, 2, 3}, to{0};
  std::mutex lock;
  EXPECT_EQ(MoveToEx(from, to, lock), 3);
  // Moving a list into itself does nothing, so its elements are not doubled.
  EXPECT_EQ(MoveToEx(to, to), 0);
  EXPECT_EQ(to, (std::vector<int>{0, 1, 2, 3}));
  EXPECT_TRUE(ContainsEx(to, 3));
  EXPECT_EQ(PopEx(to), 3);
  EXPECT_EQ(FirstOrDefault(from), 0);
  EXPECT_EQ(FirstOrDefault(to, [](int value) { return value > 1; }), 2);
}

TEST(MaxValue, IsThatOfTheHigherCurve) {
  const Curve low{.keys = {{0, 1}, {1, 2}}}, high{.keys = {{0, 5}, {1, 3}}};
  EXPECT_EQ(GetMaxValue(MinMaxCurve(std::pair(low, high))), 5);
  // The upper value is taken by its place in the pair, even when it is the smaller one.
  EXPECT_EQ(GetMaxValue(MinMaxCurve(std::pair(7.f, 4.f))), 4);
  // Without keys there is no highest value, and -1 is the answer.
  EXPECT_EQ(GetMaxValue(Curve{.keys = {}}), -1);
}
