#include "assets/AssetManagerConfig.h"
#include "assets/BuildTimeAssetBundleData.h"
#include "assets/BundleUtil.h"
#include "engine/device/Files.h"
#include "engine/device/Gzip.h"
#include "engine/device/Paths.h"
#include "kit/Play.h"

namespace {
struct AssetLists : Play {
  const std::string bundles = ThePaths().persistent + "/bundles", assets = ThePaths().persistent + "/assets";
  BuildTimeAssetBundleData table;

  bool Load(std::string_view bundleRows, std::string_view assetRows = "") {
    EXPECT_TRUE(WriteFile(bundles, Gzip(fmt::format("header\n{}", bundleRows))));
    EXPECT_TRUE(WriteFile(assets, Gzip(fmt::format("header\r\n{}", assetRows))));
    return table.LoadAssetBundleInfos(bundles, assets);
  }
};
}

TEST_F(AssetLists, NameBundlesAndAssetsByTheirRows) {
  EXPECT_TRUE(Load(""));
  ASSERT_TRUE(Load("a.ab\t2\t\n\t1\t\nUI/b.ab\t6\t0|1", "UI/Flag\t2\t3\t0|2\r\nx\t0\t5\t"));
  EXPECT_FALSE(table.GetBundleInfo(-1) || table.GetBundleInfo(3));
  EXPECT_FALSE(table.GetBundleInfo(1));  // has no path, but keeps its number
  EXPECT_EQ(table.GetBundleInfo(2), table.GetBundleInfo("ui/B.AB"));
  EXPECT_EQ(table.GetBundleInfo(2)->type, BundleType::Shader);
  EXPECT_EQ(table.GetBundleInfo(2)->ToString(), "UI/b.ab\t6\t0|1");
  const auto* flag = table.GetAssetInfo("ui/flag");
  EXPECT_EQ(flag, table.GetAssetInfo(0));
  EXPECT_EQ(flag->type, AssetType::Texture);
  EXPECT_EQ(flag->ToPlainTextString(table), "UI/Flag\tUI/b.ab\t3\ta.ab|UI/b.ab");
}

TEST_F(AssetLists, StopAtTheFirstBrokenRow) {
  for (const std::string_view row : {"a\t1", "a\t1\t\t", "a\tx\t", "a\t1\t0||1", "a\t1\t|"}) {
    ExpectError(fmt::format("Parse bundleInfo #2 error: '{}'", row));
    EXPECT_FALSE(Load(fmt::format("ok\t1\t\n{}\nlater\t1\t", row)));
  }
  ExpectError("Parse assetInfo #1 error: 'x\t0\t5'");
  EXPECT_FALSE(Load("a\t1\t", "x\t0\t5\ny\t0\t5\t"));
  ExpectError("Parse assetInfo #1 error");
  EXPECT_EQ(BuildTimeAssetBundleData::LoadAssetInfoFromFile(assets).size(), 1u);

  ExpectError("bundle path repeated --A");
  ExpectError("Read bundleInfo file");
  EXPECT_FALSE(Load("a\t1\t\nA\t1\t"));
  ExpectError("Read bundleInfo file");
  EXPECT_FALSE(table.LoadAssetBundleInfos(assets + "x", assets));
}

TEST_F(AssetLists, AndBundlesAreTakenFromTheWritableFolderFirst) {
  const auto inside = BundleUtil::GetBundleAbsPath("UI/Page.ab");
  EXPECT_EQ(inside, AssetManagerConfig::PlatformBundleFolderPathInsidePackage() + "/ui/page.ab");
  const auto outside = AssetManagerConfig::PlatformBundleFolderPathOutsidePackage() + "/ui/page.ab";
  ASSERT_TRUE(WriteFile(outside, ""));
  EXPECT_EQ(BundleUtil::GetBundleAbsPath("UI/Page.ab"), outside);
  EXPECT_TRUE(BundleUtil::GetFileListPath("res.x").ends_with("/android/AssetManifest_res.x"));
  for (const auto& [path, name] : {std::pair("a/b/page.v2.png", "page.v2"), {"a/page", "page"}, {"page.png", "page"}}) {
    EXPECT_EQ(BundleUtil::GetAssetNameFromAssetPath(path), name);
  }
}

TEST(AssetManagerUtils, JoinsPaths) {
  const auto join = [](auto... pieces) { return AssetManagerUtils::CombinePathsEx({pieces...}).value_or("none"); };
  EXPECT_EQ(join("/a\\b", "../c"), "/a/c");
  EXPECT_EQ(join("scheme://h/x", "y/"), "scheme://h/x/y");
  EXPECT_EQ(join("../a"), "none");
  EXPECT_EQ(join("a", "", "b"), "a/b");
}
