/*
 * Checks that ContentPacker turns a content folder into one bundle per folder, with gzipped tables
 * that list the bundles, the assets and what they need. Add reads and checks the files, and Write
 * then puts out the package; both folders lie in the cache.
 */
#include "engine/bundles/ContentPacker.h"

#include "engine/bundles/Bundle.h"
#include "engine/bundles/TextAsset.h"
#include "engine/device/Files.h"
#include "engine/device/Gzip.h"
#include "engine/device/Paths.h"
#include "kit/Play.h"

namespace {
struct ContentPackerTest : Play {
  std::filesystem::path from = ThePaths().cache + "/content", to = ThePaths().cache + "/package";
  ContentPacker packer;

  void Put(const std::string& file, std::string_view bytes) { ASSERT_TRUE(WriteFile(from / file, bytes)); }
  std::string List(const std::string& file) { return *Gunzip(*ReadFile(to / "android" / file)); }
};

TEST_F(ContentPackerTest, MakesABundleOfEachFolderAndListsThem) {
  Put("builtin/Prefabs/Monitor.template", "Monitor");
  Put("tables/TableItem.csv", "id");
  Put("UI/Pages/Bag.template", "Bag  +Image sprite=asset\"UI/Icons/Gold\"");
  Put("UI/Icons/Gold.png", "png");
  // Nothing makes ui/none, which earns a warning but does not stop the packing.
  Put("maps/Town.scene", "Town\n  Page template=asset\"ui/pages/bag\" x=[{a=asset\"ui/none\"}]");
  Put("notes.md", "");
  ASSERT_TRUE(packer.Add(from));
  EXPECT_EQ(packer.Warnings(), std::vector<std::string>{"maps/town needs \"ui/none\", which is not there"});
  ASSERT_TRUE(packer.Write(to));

  EXPECT_EQ(List("BundleConfig.x"),
            "path\ttype\tneeds\nmaps.ab\t4\t2|3\ntabledata.ab\t1\t\nui/icons.ab\t1\t\nui/pages.ab\t2\t2\n");
  // Needs are row numbers counted from 0. Town itself names Bag, row 3, yet Gold, row 2, is listed
  // as well because Bag needs it.
  EXPECT_EQ(List("AssetConfig.x"),
            "path\tbundle\ttype\tneeds\nmaps/Town\t0\t9\t2|3\nTableData/TableItem\t1\t5\t\n"
            "UI/Icons/Gold\t2\t3\t\nUI/Pages/Bag\t3\t0\t2\n");
  EXPECT_TRUE(List("AssetManifest_data.x").starts_with("1\ntabledata.ab\t"));
  EXPECT_EQ(Bundle::Open(to / "android/tabledata.ab")->Load<TextAsset>("tableitem")->bytes, "id");
  // builtin goes beside android rather than into it, and neither list above mentions it.
  EXPECT_TRUE(Bundle::Open(to / "builtin.ab")->Load("prefabs/monitor", AssetType::Template));
}

TEST_F(ContentPackerTest, StopsAtWhatTheClientCouldNotRead) {
  Put("ui/Bad.template", "Bad a=");
  EXPECT_EQ(packer.Add(from).error(),
            (from / "ui/Bad.template").string() + ": line 1: the line ends where a value belongs");
  std::filesystem::remove(from / "ui/Bad.template");
  Put("ui/a.txt", "");
  Put("ui/A.csv", "");
  // Paths ignore case and file ending, so a.txt and A.csv collide. A new packer starts without
  // anything the failed Add took in.
  EXPECT_TRUE(ContentPacker().Add(from).error().ends_with("another file has the path \"ui/a\" too"));
}
}
