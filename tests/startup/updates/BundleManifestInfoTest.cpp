/*
 * Checks the list of bundle files: reading it from a compressed file, refusing damaged ones,
 * writing it back in full or by level, and comparing two lists. The fixture compresses a text,
 * stores it and reads it again, so a test can work with plain text.
 */
#include "startup/updates/BundleManifestInfo.h"

#include "assets/AssetManagerConfig.h"
#include "engine/device/Files.h"
#include "engine/device/Gzip.h"
#include "kit/Play.h"

namespace {
struct Manifests : Play {
  const std::string path = AssetManagerConfig::GetOutSideBundleManifestPath("res.x");
  std::optional<BundleManifestInfo> Read(std::string_view text, bool headerInfoOnly = false) {
    EXPECT_TRUE(WriteFile(path, Gzip(text)));
    return BundleManifestInfo::LoadFromFile(path, headerInfoOnly);
  }
};
// The version comes first, then one line per file with path, content mark, size and level, parted
// by tabs. Two names differ in case alone and count as two files, and one size does not fit into
// 32 bits.
constexpr std::string_view files = "12\na.ab\tAA\t5000000000\t0\nA.ab\tBB\t2\t1\nc/d.ab\tCC\t3\t2\n";
}

TEST_F(Manifests, AreReadAndWritten) {
  // A byte order mark and an extra line break at the end are accepted and do not return when the
  // list is written.
  const auto read = Read(fmt::format("\xEF\xBB\xBF{}\r\n", files));
  ASSERT_TRUE(read);
  EXPECT_EQ(read->version, 12);
  EXPECT_EQ(read->GetBundleFileInfoByName("a.ab")->size, 5'000'000'000);
  EXPECT_EQ(read->ExportToString(), files);
  EXPECT_EQ(read->GetLevels(), (std::set{0, 1, 2}));
  EXPECT_EQ(read->GetLevelFileCount({{1, 2}}), 2);
  // No file has these levels, so there is nothing to export.
  EXPECT_FALSE(read->ExportToString({{3, 4}}));
  ASSERT_TRUE(read->SaveToFile(path, {{0, 1}}));
  EXPECT_EQ(BundleManifestInfo::LoadFromFile(path)->ExportToString(), "12\na.ab\tAA\t5000000000\t0\nA.ab\tBB\t2\t1\n");
}

TEST_F(Manifests, ThatAreDamagedAreRefused) {
  // Among these are too few fields, sizes that are no number or negative, a path listed twice, and
  // paths that are empty, absolute, lead out of the folder or use a backslash.
  for (const std::string_view broken :
       {"", "x", "1\na\tb\t3", "1\na\tb\tc\t0", "1\na\tb\t-1\t0", "1\na\tb\t1\t0\na\tb\t1\t0", "1\n../a\tb\t1\t0",
        "1\n/a\tb\t1\t0", "1\na\\b\tb\t1\t0", "1\n\tb\t1\t0"}) {
    EXPECT_FALSE(Read(broken)) << broken;
  }
  // Reading the header alone does not look at the entries, so the bad line goes unnoticed.
  EXPECT_EQ(Read("7\nno entry", true)->version, 7);
  EXPECT_EQ(Read("7\n\n")->bundleFileInfos.Size(), 0u);
  EXPECT_TRUE(WriteFile(path, std::string_view(Gzip(files)).substr(0, 30)));
  EXPECT_FALSE(BundleManifestInfo::LoadFromFile(path));
  EXPECT_FALSE(BundleManifestInfo::LoadFromFile(path + "x"));

  // Reading from a string is lenient: a bad version becomes 0, and lines that do not parse are
  // left out.
  const auto loose = BundleManifestInfo::LoadFromString("x\na\tb\t3\n\nc\td\t4\t1\n");
  EXPECT_EQ(loose->ExportToString(), "0\nc\td\t4\t1\n");
}

TEST_F(Manifests, TellWhatChanged) {
  const auto now = *Read(files), before = *Read("11\na.ab\tAA\t5000000000\t1\nA.ab\tBB\t3\t1\nold\tDD\t1\t0\n");
  // The level alone makes no difference, so a.ab is equal. A.ab differs in size and c/d.ab is new,
  // which makes two. The other way round it is A.ab and old.
  const auto changed = now.DifferenceTo(before);
  EXPECT_EQ(changed.size(), 2u);
  EXPECT_EQ(changed[0].path, "A.ab");
  EXPECT_EQ(before.DifferenceTo(now).size(), 2u);
}
