/*
 * Checks that what WriteBundle makes can be opened and read back unchanged, and that damaged bytes
 * are refused rather than misread. Open passes the bytes through a temporary file.
 */
#include "engine/bundles/BundleFile.h"

#include <gtest/gtest.h>

namespace {
// The process id keeps test runs side by side from writing the same file.
const std::filesystem::path Path = std::filesystem::temp_directory_path() / fmt::format("bundle-test-{}", getpid());

// Text and texture share a name, so the type must be part of the key. The length 6 keeps the zero
// byte, and the last object has no bytes at all.
const std::vector<BundleInput> Objects{
    {AssetType::Text, "TableItem", "id\tname\n"},
    {AssetType::Texture, "TableItem", std::string("\x89PNG\0\xff", 6)},
    {AssetType::Template, "海", ""},
};

Result<BundleFile> Open(std::string_view bytes) {
  // The stream is a temporary that closes with this statement, so the bytes are written out before
  // the bundle opens.
  std::ofstream(Path, std::ios::binary) << bytes;
  auto bundle = BundleFile::Open(Path);
  // The path is gone before the caller reads an object, so Read must not need to open it again.
  std::filesystem::remove(Path);
  return bundle;
}

TEST(BundleFile, GivesBackWhatWasWritten) {
  auto bundle = Open(*WriteBundle(Objects));
  ASSERT_TRUE(bundle) << bundle.error();
  EXPECT_EQ(bundle->Entries().size(), 3u);
  for (auto& [type, name, bytes] : Objects) {
    auto entry = bundle->Find(name, type);
    ASSERT_TRUE(entry);
    EXPECT_EQ(bundle->Read(*entry), bytes);
  }
  EXPECT_TRUE(bundle->Find("TABLEITEM", AssetType::Text));
  EXPECT_FALSE(bundle->Find("TableItem", AssetType::Audio));
  EXPECT_FALSE(bundle->Find("Table", AssetType::Text));
}

TEST(BundleFile, TakesTablesOfAnySize) {
  std::vector<BundleInput> many;
  for (int i = 0; i < 5000; ++i) many.push_back({AssetType::Text, fmt::format("object {}", i), std::to_string(i)});
  auto bundle = Open(*WriteBundle(many));
  ASSERT_TRUE(bundle) << bundle.error();
  EXPECT_EQ(bundle->Read(*bundle->Find("Object 4999", AssetType::Text)), "4999");
  EXPECT_TRUE(Open(*WriteBundle({})));
}

TEST(BundleFile, RefusesTwoObjectsOfOneName) {
  EXPECT_FALSE(WriteBundle({{AssetType::Text, "a", ""}, {AssetType::Text, "A", ""}}));
}

// Either the file is refused, or each object is refused or as it was.
void ExpectSafe(std::string_view bytes) {
  auto bundle = Open(bytes);
  if (!bundle) {
    EXPECT_NE(bundle.error(), "");
    return;
  }
  for (auto& [type, name, written] : Objects) {
    auto entry = bundle->Find(name, type);
    ASSERT_TRUE(entry);
    auto read = bundle->Read(*entry);
    if (read) EXPECT_EQ(*read, written);
  }
}

TEST(BundleFile, NeverReadsADamagedFileAsSomethingElse) {
  const std::string whole = *WriteBundle(Objects);
  // A file cut short must be refused as a whole, at every length.
  for (size_t size = 0; size < whole.size(); ++size) EXPECT_FALSE(Open(whole.substr(0, size))) << size;
  for (size_t at = 0; at < whole.size(); ++at) {
    for (int bit = 0; bit < 8; ++bit) {
      auto changed = whole;
      // Shift binds tighter than xor, so this flips a single bit.
      changed[at] = static_cast<char>(changed[at] ^ 1 << bit);
      ExpectSafe(changed);
    }
  }
}
}
