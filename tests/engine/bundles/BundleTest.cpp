/*
 * Checks how bundles load and share assets and how FindAsset turns a path into one. Put and Make
 * write files into a folder named after the process, which the destructor removes. LoadLater
 * returns a request that later frames complete, so tests let frames pass before they look at its
 * object. ExpectError has to name a message before the call that causes it.
 */
#include "engine/animation/Animator.h"
#include "engine/bundles/Bundle.h"
#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"
#include "engine/templates/Class.h"
#include "engine/templates/DataAsset.h"
#include "engine/templates/Template.h"
#include "kit/Play.h"

namespace {
class Recipe : public Asset {
 public:
  static constexpr AssetType Type = AssetType::Other;
  int salt = 0;
  std::vector<std::string> steps;
  using Fields = FieldList<&Recipe::salt, &Recipe::steps>;
};
// Makes +TestRecipe in a text stand for a Recipe, whose members are filled through Fields.
DataAsset<Recipe> recipe{"TestRecipe"};

class TestPage : public Component {};
Class<TestPage> page{"TestPage"};

struct BundleTest : Play {
  std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("bundles-{}", getpid());

  BundleTest() { std::filesystem::create_directories(folder / "android/ui"); }
  ~BundleTest() override { std::filesystem::remove_all(folder); }

  void Put(const std::string& file, std::string_view bytes) {
    std::filesystem::create_directories((folder / file).parent_path());
    std::ofstream(folder / file, std::ios::binary) << bytes;
  }
  std::shared_ptr<Bundle> Make(const std::string& file, const std::vector<BundleInput>& objects) {
    Put(file, *WriteBundle(objects));
    return Bundle::Open(folder / file);
  }
};

TEST_F(BundleTest, SharesItsObjectsAsLongAsSomebodyHoldsThem) {
  auto bundle = Make("a.ab", {{AssetType::Text, "Names", "1"}, {AssetType::Text, "Other", "2"}});
  auto names = bundle->Load<TextAsset>("names");
  EXPECT_EQ(names, bundle->Load<TextAsset>("NAMES"));
  // The shared pointer is a temporary, so after this statement only the bundle's side keeps the
  // object, and it does so until FreeUnused, even past Close.
  Handle<Asset> other = bundle->Load("Other", AssetType::Text).get();
  EXPECT_TRUE(other);
  bundle->Close(false);
  EXPECT_TRUE(other);
  FreeUnused();
  EXPECT_FALSE(other);
  // A shared pointer still holds this one, so neither Close nor FreeUnused took it away.
  EXPECT_EQ(names->bytes, "1");
  EXPECT_FALSE(bundle->Load("Names", AssetType::Text));
}

TEST_F(BundleTest, LoadsLaterTheMostUrgentFirst) {
  // 3 MiB each: one frame finishes two such loads but not the third, which makes the order
  // visible.
  const std::string large(3 << 20, 'x');
  constexpr auto type = AssetType::Template;
  auto bundle = Make("a.ab", {{type, "a", large}, {type, "b", large}, {type, "c", large}});
  auto a = bundle->LoadLater("a", type, 1), b = bundle->LoadLater("b", type, 2), c = bundle->LoadLater("c", type, 3);
  auto none = bundle->LoadLater("d", type);
  EXPECT_FALSE(c->Done());
  Frames(1);
  EXPECT_EQ(std::tuple(a->Done(), b->Done(), c->Done()), std::tuple(false, true, true));
  Frames(1);
  EXPECT_TRUE(a->Object());
  // A name that the bundle lacks completes too, with no object, so nobody waits for ever.
  EXPECT_TRUE(none->Done());
  EXPECT_FALSE(none->Object());
}

TEST_F(BundleTest, ReadsOnOtherThreadsAndStillShares) {
  auto bundle = Make("a.ab", {{AssetType::Text, "a", "1"}, {AssetType::Texture, "bad", "no picture"}});
  auto a = bundle->LoadLater("a", AssetType::Text), again = bundle->LoadLater("a", AssetType::Text);
  auto bad = bundle->LoadLater("bad", AssetType::Texture);
  // The only pointer to this bundle ends with the statement, while its load is still waiting; the
  // request must then finish empty.
  auto closed = Make("b.ab", {{AssetType::Text, "a", "2"}})->LoadLater("a", AssetType::Text);
  ExpectError("\"bad\" cannot be read");
  EXPECT_FALSE(a->Done());
  Frames(2);
  EXPECT_TRUE(a->Object());
  EXPECT_EQ(a->Object(), again->Object());
  EXPECT_EQ(a->Object(), bundle->Load("a", AssetType::Text));
  EXPECT_TRUE(bad->Done() && !bad->Object());
  EXPECT_TRUE(closed->Done() && !closed->Object());
}

TEST_F(BundleTest, SaysWhyAFileDoesNotOpen) {
  Put("bad.ab", "BNDL\1");
  ExpectError("bad.ab cannot be opened: its table is cut short");
  EXPECT_FALSE(Bundle::Open(folder / "bad.ab"));
  ExpectError("cannot be opened: No such file");
  EXPECT_FALSE(Bundle::Open(folder / "none.ab"));
}

TEST_F(BundleTest, ReadsDataAssetsAsTheirClass) {
  auto bundle = Make("a.ab", {{AssetType::Other, "Soup", "Soup +TestRecipe salt=3 steps=[\"boil\", \"eat\"]"},
                              {AssetType::Other, "Bad", "Bad +TestRecipe salt=\"much\""}});
  auto soup = bundle->Load<Recipe>("soup");
  ASSERT_TRUE(soup);
  EXPECT_EQ(soup->steps.at(1), "eat");
  ExpectError("\"Bad\" cannot be read: line 1: TestRecipe.salt: \"much\" is not a whole number");
  EXPECT_FALSE(bundle->Load<Recipe>("bad"));
}

TEST_F(BundleTest, FindsAPathInBundlesThenFilesThenClassesThenStandIns) {
  auto bundle = Make("android/ui/pages.ab", {{AssetType::Template, "First", "FromBundle"}});
  Put("loose/ui/pages/First.template", "FromFile");
  Put("loose/ui/pages/Second.template", "FromFile");
  TheAssetSources().AddFolder(folder / "loose");
  // The bundle's path below android and the object's name make up the asset path, and letter case
  // does not matter. First exists as a loose file too, so this shows that bundles come first.
  EXPECT_EQ(FindAsset<Template>("UI/Pages/first")->Root().Name(), "FromBundle");
  EXPECT_EQ(FindAsset<Template>("ui/pages/second")->Root().Name(), "FromFile");
  auto blank = FindAsset<Template>("ui/pages/TestPage");
  ASSERT_TRUE(blank);
  EXPECT_TRUE(blank->isStandIn && blank->Root().Get<TestPage>());
  EXPECT_EQ(blank, FindAsset<Template>("UI/pages/TestPage"));
  // The entry is in lower case, yet it hides the path in other spellings too, although the file is
  // there and was found a moment ago.
  TheAssetSources().missing.insert("ui/pages/second");
  EXPECT_FALSE(FindAsset<Template>("ui/pages/Second"));
  TheAssetSources().standIns = false;
  EXPECT_FALSE(FindAsset<Template>("ui/pages/Another"));
}

TEST_F(BundleTest, TemplatesMayHoldOthersButNotThemselves) {
  Put("ui/Bar.template", "Bar\n  Coins");
  // Top gets Coins from Bar and keeps its own child More beside it.
  Put("ui/Page.template", "Page\n  Top template=asset\"ui/Bar\" active=false\n    More");
  Put("ui/A.template", "A\n  B template=asset\"ui/B\"");
  Put("ui/B.template", "B\n  A template=asset\"ui/A\"");
  TheAssetSources().AddFolder(folder);
  auto page = FindAsset<Template>("ui/page");
  EXPECT_TRUE(page->Root().Find("Top/Coins"));
  EXPECT_TRUE(page->Root().Find("Top/More"));
  TheAssetSources().standIns = false;
  ExpectError("ui/a holds itself: ui/a > ui/b");
  ExpectError("B:2: template: there is no asset \"ui/A\"");
  // The circle is broken at the inner A, which stays as a plain node, so the outer one still
  // loads.
  auto a = FindAsset<Template>("ui/a");
  ASSERT_TRUE(a);
  EXPECT_TRUE(a->Root().Find("B/A"));
}
}
