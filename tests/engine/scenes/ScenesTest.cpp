/*
 * Writes a bundle with one good and one broken scene to a temporary file, then loads, adds and
 * unloads scenes from it. Actors in the scene append each call they get to one shared string, so
 * the tests can compare the whole order of creation, start and destruction. The fixture clears
 * that string first, as it outlives the single test.
 */
#include "engine/scenes/Scenes.h"

#include "engine/bundles/Bundle.h"
#include "engine/templates/Class.h"
#include "engine/templates/Ui.h"
#include "kit/Play.h"

namespace {
std::string heard;

class Actor : public Component {
 public:
  // A question mark is added when /A and /B are not both there, so its absence shows that all
  // nodes of the scene stood before the first was told.
  void OnCreate() override { heard += fmt::format("{}:create{} ", node.Name(), Find("/A") && Find("/B") ? "" : "?"); }
  void OnStart() override { heard += node.Name() + ":start "; }
  void OnDestroy() override { heard += node.Name() + ":destroy "; }
};
Class<Actor> actor{"TestActor"};

struct ScenesTest : Play {
  // The process id keeps test runs at the same time from sharing a file.
  std::filesystem::path file = std::filesystem::temp_directory_path() / fmt::format("scenes-{}.ab", getpid());
  std::shared_ptr<Bundle> bundle;

  ScenesTest() {
    heard.clear();
    // The stream is a temporary and closes at the end of this statement, so the file is complete
    // before it is opened below.
    std::ofstream(file, std::ios::binary) << *WriteBundle(
        {{AssetType::Scene, "Town", "A +TestActor\nB +TestActor"}, {AssetType::Scene, "Broken", "A a="}});
    bundle = Bundle::Open(file);
  }
  ~ScenesTest() override { std::filesystem::remove(file); }
};

TEST_F(ScenesTest, ComeAFrameLaterWithAllTheirNodesAtOnce) {
  // Asked for in small letters, while the bundle says "Town".
  auto request = LoadScene("town");
  EXPECT_FALSE(request->Done());
  EXPECT_EQ(heard, "");
  Frames(1);
  EXPECT_TRUE(request->Done() && !request->Failed());
  EXPECT_EQ(heard, "A:create B:create A:start B:start ");
  EXPECT_EQ(ActiveScene().Roots().size(), 2u);
}

TEST_F(ScenesTest, ReplaceAllButTheSurvivingNodes) {
  MakeNode("Old").Add<Actor>();
  auto& manager = MakeNode("Manager");
  manager.Survive();
  LoadSceneNow("Town");
  // Old goes before the new nodes are told, and no start is heard because no frame has passed.
  EXPECT_EQ(heard, "Old:create? Old:destroy A:create B:create ");
  EXPECT_TRUE(Find("/Manager"));
  EXPECT_FALSE(Find("/Old"));
}

TEST_F(ScenesTest, CanBeAddedAndTakenAway) {
  MakeNode("Here");
  LoadScene("Town", SceneMode::Added);
  Frames(1);
  EXPECT_EQ(ActiveScene().name, "empty");
  SetActiveScene(*FindScene("Town"));
  // With Town going first, "empty" would be the last scene left, and so it may not go.
  auto request = UnloadScene("Town"), only = UnloadScene("empty");
  Frames(1);
  EXPECT_FALSE(request->Failed());
  EXPECT_TRUE(only->Failed());
  EXPECT_FALSE(Find("/A"));
  EXPECT_TRUE(Find("/Here"));
  EXPECT_EQ(ActiveScene().name, "empty");
}

TEST_F(ScenesTest, ChangeNothingWhenTheyFail) {
  auto& here = MakeNode("Here");
  // Only the broken scene logs this error; it must be announced before the load.
  ExpectError("\"Broken\" cannot be read: line 1");
  for (auto name : {"Nowhere", "Broken"}) {
    auto request = LoadScene(name);
    Frames(1);
    EXPECT_TRUE(request->Failed());
  }
  bundle->Close(true);
  EXPECT_FALSE(LoadSceneNow("Town"));
  EXPECT_EQ(Find("/Here"), &here);
  // This scene loads although the bundle is closed, and only this success takes the old node away.
  EXPECT_TRUE(LoadSceneNow("nav"));
  EXPECT_FALSE(Find("/Here"));
}

struct Traveller : Component {
  Routine Go() {
    co_await *LoadScene("Town", SceneMode::Added);
    heard += "there ";
  }
};

TEST_F(ScenesTest, CanBeWaitedFor) {
  auto& traveller = MakeNode("Here").Add<Traveller>();
  traveller.Run(traveller.Go());
  Frames(2);
  // The routine goes on after the new nodes have started.
  EXPECT_EQ(heard, "A:create B:create A:start B:start there ");
}

class Leaver : public Component {
 public:
  void OnDestroy() override { LoadSceneNow("nav"); }
};

TEST_F(ScenesTest, MayBeAskedForInANodesLastCall) {
  DestroyNow(&MakeNode("Leaver").Add<Leaver>().node);
  // This one is destroyed by the loading of Town and asks for another scene in the middle of it;
  // Town must still be what remains.
  MakeNode("Leaver").Add<Leaver>();
  LoadSceneNow("Town");
  EXPECT_TRUE(Find("/A"));
  EXPECT_FALSE(Find("/Leaver"));
}
}
