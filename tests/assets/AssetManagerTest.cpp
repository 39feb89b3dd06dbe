/*
 * Checks how AssetManager counts references, opens bundles, calls back and changes scenes, also
 * when a load is released, fails or is overtaken by a new start. A test first describes its
 * bundles and assets in resources; Start then writes them and starts the manager on them. Note
 * records what callbacks receive in told, so order and number of calls can be compared. The last
 * test mixes the operations at random and expects nothing to be left.
 */
#include "assets/AssetManager.h"

#include "assets/BundleUtil.h"
#include "base/Clock.h"
#include "base/Random.h"
#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"
#include "engine/scenes/Scenes.h"
#include "engine/templates/Class.h"
#include "engine/templates/Template.h"
#include "kit/game/GivenAssets.h"
#include "kit/game/Resources.h"
#include "kit/Play.h"

namespace {
class AssetTestPage : public Component {};
// Registers the class under its name, by which a path ending in AssetTestPage can be resolved
// without any bundle.
Class<AssetTestPage> page{"AssetTestPage"};

struct Assets : Play {
  AssetManager& assets = AssetManager::Instance();
  Resources resources;
  std::vector<std::string> told;

  // What a test adds to resources has to be there before this call, since this is where it is
  // written. Tests that start more than once call it again.
  void Start() {
    resources.Write();
    GivenAssets();
    ASSERT_TRUE(assets.IsInitialized());
  }
  // Adds one entry per call: the asset's text, or "none" if there is no text asset, followed by
  // the extra value of the request.
  AssetCallback Note() {
    return [this](const std::shared_ptr<Asset>& asset, const Any& extra) {
      const auto text = AssetTraits<TextAsset>::In(asset);
      told.push_back((text ? text->bytes : "none") + extra.Text());
    };
  }
  std::string Text(const std::string& path) {
    const auto text = assets.GetAsset<TextAsset>(path);
    return text ? text->bytes : "none";
  }
  // "Town" becomes the scene maps/Town in Town.ab with the root node TownRoot, so a test can tell
  // by the root which scene is shown.
  void Put(const std::string& sceneAndBundle) {
    resources.Scene("maps/" + sceneAndBundle, resources.Bundle(sceneAndBundle + ".ab"), sceneAndBundle + "Root");
  }
  // Runs the load to its end and returns what the callback was told. Without an answer the test
  // fails and the result is false.
  bool Enter(const std::string& path, bool additive = false) {
    std::optional<bool> result;
    CoroutineManager::Instance().Run(
        assets.LoadSceneAsync(path, additive, [&](const std::string&, bool succeeded) { result = succeeded; }));
    EXPECT_TRUE(Until([&] { return result.has_value(); }));
    return result.value_or(false);
  }
};
using Told = std::vector<std::string>;
}

TEST_F(Assets, AreLoadedWithWhatTheyNeedAndGoWithTheirLastReference) {
  const int shared = resources.Bundle("shared.ab"), ui = resources.Bundle("ui.ab", {shared});
  resources.Text("UI/Flag", ui, "red", {shared, ui});
  Start();
  EXPECT_TRUE(assets.LoadAssetAsync("UI/Flag", Note(), "!"));
  EXPECT_TRUE(assets.LoadAsset("ui/flag"));
  // Both requests were accepted and hold a reference each, but nothing is loaded before frames
  // pass.
  EXPECT_FALSE(assets.IsAssetLoaded("UI/Flag"));
  Frames(3);
  EXPECT_EQ(told, Told{"red!"});
  // Paths are found whatever their case.
  EXPECT_EQ(Text("ui/FLAG"), "red");
  EXPECT_TRUE(FindBundle("shared.ab"));

  assets.LoadAssetAsync("UI/Flag", Note(), "?");  // is there: within the call
  EXPECT_EQ(told, (Told{"red!", "red?"}));
  // Three references were taken, so one is left and the asset stays.
  EXPECT_TRUE(assets.UnloadAsset("UI/Flag", 2));
  EXPECT_EQ(Text("UI/Flag"), "red");
  // More than are held: the rest is released and the count does not go below zero, as the refusal
  // of the next call shows.
  EXPECT_TRUE(assets.UnloadAsset("UI/Flag", 99));
  EXPECT_FALSE(assets.UnloadAsset("UI/Flag"));
  EXPECT_FALSE(assets.WillLoadAsset("UI/Flag"));
  // With the last reference the bundle goes, and so does the one it needed.
  EXPECT_FALSE(FindBundle("shared.ab") || FindBundle("ui.ab"));
}

TEST_F(Assets, StayUntilLoadedWhenReleasedOnTheWay) {
  resources.Text("a", resources.Bundle("a.ab"), "A");
  Start();
  assets.LoadAssetAsync("a", Note());
  Frames(1);
  assets.UnloadAsset("a");
  // A load under way is not broken off by the release. It runs to its end, and only then are asset
  // and bundle dropped, without telling the callback.
  EXPECT_TRUE(assets.WillLoadAsset("a"));
  Frames(2);
  EXPECT_FALSE(assets.WillLoadAsset("a"));
  EXPECT_FALSE(FindBundle("a.ab"));
  EXPECT_EQ(told, Told{});
}

TEST_F(Assets, ComeAtOnceWhenSomebodyWaitsForThem) {
  const int shared = resources.Bundle("shared.ab"), a = resources.Bundle("a.ab", {shared});
  resources.Text("a", a, "A", {shared, a});
  Start();
  assets.LoadAssetAsync("a", Note());
  Frames(1);  // it is on its way
  EXPECT_EQ(assets.LoadAssetImmediately<TextAsset>("a")->bytes, "A");
  // The waiting callback was served within the immediate load, and the frames that follow must not
  // serve it again.
  EXPECT_EQ(told, Told{"A"});
  EXPECT_FALSE(assets.LoadAssetImmediately<TextAsset>("missing"));
  // The asset exists but is no Template. Such a failure keeps no reference, so the two released
  // below are all there are.
  EXPECT_FALSE(assets.LoadAssetImmediately<Template>("a"));
  Frames(2);
  assets.UnloadAsset("a", 2);
  EXPECT_FALSE(FindBundle("shared.ab") || FindBundle("a.ab"));
}

TEST_F(Assets, OfBundlesThatDoNotOpenFailAndMayBeTriedAgain) {
  const int broken = resources.Bundle("broken.ab");
  resources.Text("a", broken, "A");
  resources.Text("b", broken, "B");
  resources.Scene("maps/Sea", broken, "Sea");
  Start();
  // Spoilt only after the start, so the list still names the bundle and the fault shows when it is
  // opened.
  resources.Put("broken.ab", "no bundle");
  // Once for the asset and once for the scene: a failed bundle is tried anew by each of them.
  for (int i = 0; i < 2; ++i) ExpectError("broken.ab cannot be opened");
  ExpectError("asset a cannot be loaded");
  ExpectError("asset maps/Sea cannot be loaded");
  assets.LoadAssetAsync("a", Note());
  EXPECT_FALSE(Enter("maps/Sea"));
  EXPECT_EQ(told, Told{"none"});
  EXPECT_FALSE(assets.IsLoadingScene() || assets.WillLoadAsset("maps/Sea"));

  // Writes the good bundle again. The earlier failure must not be remembered against it.
  resources.Write();
  EXPECT_TRUE(assets.LoadAssetImmediately("b"));  // opens it
  assets.LoadAssetAsync("a", Note());
  Frames(3);
  EXPECT_EQ(told, (Told{"none", "A"}));
  EXPECT_TRUE(Enter("maps/Sea"));
  assets.UnloadAsset("a", 2);
  EXPECT_FALSE(assets.WillLoadAsset("a"));
}

TEST_F(Assets, OpenTheMostUrgentBundleFirstAndStartTheLatestOfEquals) {
  for (const std::string name : {"a", "b", "c", "d"}) resources.Text(name, resources.Bundle(name + ".ab"), name);
  Start();
  // Of the two with priority 5, c was asked for last and comes first. The same holds for d and a
  // with priority 1.
  for (const auto& [name, priority] : {std::pair("a", 1), {"b", 5}, {"c", 5}, {"d", 1}}) {
    assets.LoadAssetAsync(name, Note(), {}, priority);
  }
  Frames(3);
  EXPECT_EQ(told, (Told{"c", "b", "d", "a"}));
}

TEST_F(Assets, ForgetCallbacksThatAreTakenBack) {
  resources.Text("a", resources.Bundle("a.ab"), "A");
  Start();
  const auto note = Note();
  assets.LoadAssetAsync("a", note, &assets);
  assets.LoadAssetAsync("a", note, "text");
  // The text is made anew here, so this matches no request. The pointer below is the same one as
  // in the first request and removes exactly that.
  assets.CancleCallback("a", note, "text");  // equal, but not the same object
  assets.CancleCallback("a", note, &assets);
  Frames(3);
  EXPECT_EQ(told, Told{"Atext"});
}

TEST_F(Assets, KeepShaderBundlesOpenUntilEverythingIsCleared) {
  resources.Text("a", resources.Bundle("a.ab", {}, 6), "A");
  Start();
  assets.LoadAssetImmediately("a");
  assets.UnloadAsset("a");
  // The last reference is gone, yet the bundle remains open and can be asked for.
  EXPECT_EQ(assets.FindLoadedShaderBundle(), FindBundle("a.ab"));
  EXPECT_TRUE(FindBundle("a.ab"));
  // A new start clears everything, shader bundles included.
  GivenAssets();
  EXPECT_FALSE(FindBundle("a.ab"));
}

TEST_F(Assets, ThatNothingListsAreFoundByTheirClassOrHaveStandIns) {
  EXPECT_FALSE(assets.LoadAsset("restobundle/pages/AssetTestPage"));  // not before the start
  Start();
  EXPECT_TRUE(assets.IsAssetExist("restobundle/pages/AssetTestPage"));
  EXPECT_FALSE(assets.IsAssetExist("restobundle/pages/Unknown"));
  const auto found = assets.LoadAssetImmediately<Template>("restobundle/pages/AssetTestPage");
  ASSERT_TRUE(found);
  // The template was built from the registered class, so its root carries the component.
  EXPECT_TRUE(found->Root().Get<AssetTestPage>());
  std::shared_ptr<Asset> picture;
  assets.LoadAssetAsync("UIPicture/flag", [&](const std::shared_ptr<Asset>& asset) { picture = asset; });
  Frames(1);
  // A picture that nothing lists gets a replacement marked as such, not a failure. It is counted
  // like a loaded asset and goes when released.
  EXPECT_TRUE(picture && picture->isStandIn);
  assets.UnloadAsset("UIPicture/flag");
  EXPECT_FALSE(assets.WillLoadAsset("UIPicture/flag"));
}

TEST_F(Assets, ScenesComeOneAfterTheOther) {
  Put("Town");
  Put("Sea");
  Start();
  // Stands for whatever was there before: a scene that is not additive must remove it.
  MakeNode("Old");
  Told ended;
  const auto note = [&](const std::string& path, bool succeeded) { ended.push_back(path + (succeeded ? "+" : "-")); };
  auto& host = CoroutineManager::Instance();
  host.Run(assets.LoadSceneAsync("maps/Town", false, note));
  // Asked for while Town is still loading, so it has to wait its turn and then replace Town.
  host.Run(assets.LoadSceneAsync("maps/Sea", false, note));
  EXPECT_TRUE(assets.IsLoadingScene());
  ASSERT_TRUE(Until([&] { return ended.size() == 2; }));
  EXPECT_EQ(ended, (Told{"maps/Town+", "maps/Sea+"}));
  EXPECT_TRUE(Find("/SeaRoot"));
  EXPECT_FALSE(Find("/TownRoot") || Find("/Old") || assets.WillLoadAsset("maps/Town"));

  EXPECT_TRUE(Enter("maps/Town", true));
  EXPECT_TRUE(Enter("maps/Sea"));  // is still there, and only shown again
  EXPECT_FALSE(Find("/TownRoot"));
  // Takes the name of the scene, not the path it was loaded by.
  assets.UnloadScene("Town");
  Frames(3);
  EXPECT_FALSE(FindScene("Town") || assets.WillLoadAsset("maps/Town"));
  // Marks the path as missing in lower case, and the load below is refused although it is spelled
  // with a capital.
  TheAssetSources().missing.insert("maps/nowhere");
  EXPECT_FALSE(Enter("maps/Nowhere"));
  EXPECT_FALSE(Enter(""));
}

TEST_F(Assets, SceneLoadsThatAreGivenUpBlockNoOthers) {
  Put("Town");
  Put("Sea");
  Start();
  auto& caller = MakeNode("caller").Add<AssetTestPage>();
  // Run by the component and not by the manager's host, so that StopAll can end the coroutine in
  // the middle of the load.
  caller.Run(assets.LoadSceneAsync("maps/Town", true));
  Frames(1);
  EXPECT_TRUE(assets.IsLoadingScene());
  caller.StopAll();
  // Would wait forever if the abandoned load still counted as the one in progress.
  EXPECT_TRUE(Enter("maps/Sea", true));
  EXPECT_FALSE(assets.WillLoadAsset("maps/Town"));
  EXPECT_TRUE(Enter("maps/Town", true));
}

TEST_F(Assets, AClearMayBeAskedForFromACallback) {
  resources.Text("a", resources.Bundle("a.ab"), "A");
  Start();
  int times = 0;
  // Init clears the assets while the callbacks of one of them are being served, with a second
  // callback still in line.
  assets.LoadAssetAsync("a", [&] { assets.Init([&](bool succeeded) { times += succeeded; }); });
  assets.LoadAssetAsync("a", Note());
  ASSERT_TRUE(Until([&] { return times == 1; }));
  // The clear has dropped the references of both requests.
  EXPECT_FALSE(assets.WillLoadAsset("a"));
  EXPECT_TRUE(assets.LoadAsset("a"));
}

TEST_F(Assets, AClearEndsTheSceneLoadsFromBeforeIt) {
  Put("Town");
  Put("Sea");
  // The clear comes after 0 to 5 frames, to meet the loads at different stages.
  for (int frames = 0; frames < 6; ++frames) {
    Start();
    int failed = 0, entered = 0;
    const auto note = [&](const std::string&, bool succeeded) { ++(succeeded ? entered : failed); };
    for (const std::string scene : {"Town", "Sea"}) {
      CoroutineManager::Instance().Run(assets.LoadSceneAsync("maps/" + scene, false, note));
    }
    Frames(frames);
    GivenAssets();
    Frames(10);
    // How many succeed depends on the moment, but the two loads must give two answers in all. A
    // load forgotten by the clear would leave its caller waiting.
    EXPECT_EQ(failed + entered, 2) << frames;
    EXPECT_EQ(ActiveScene().name, "empty") << frames;
    EXPECT_FALSE(assets.IsLoadingScene() || assets.WillLoadAsset("maps/Town") || assets.WillLoadAsset("maps/Sea"));
  }
}

TEST_F(Assets, AStartDuringAnotherKeepsTheInstalledFilesAndAnswersOnce) {
  for (int frames = 0; frames < 5; ++frames) {
    Start();
    // Stands for a file that came after the installation. A start that copied or cleaned the
    // folder again would lose it.
    Resources::Put("downloaded.ab", "kept");
    Told answers;
    const auto answer = [&](bool succeeded) {
      // Takes a reference inside the answer. If the manager cleared anything after answering, that
      // reference would be gone at the check below.
      answers.push_back(succeeded && assets.IsInitialized() && assets.LoadAsset("UIPicture/flag") ? "ready" : "not");
    };
    assets.Init();
    Frames(frames);
    // Begins while the first Init may still be running, up to four frames later. Only this one
    // asks for an answer.
    assets.Init(answer);
    Frames(10);
    EXPECT_EQ(answers, Told{"ready"}) << frames;
    EXPECT_TRUE(assets.WillLoadAsset("UIPicture/flag")) << frames;  // and nothing was cleared after the answer
    EXPECT_TRUE(std::filesystem::exists(BundleUtil::GetBundleAbsPath("downloaded.ab"))) << frames;
  }
}

TEST_F(Assets, ABrokenListLeavesThemOffAndIsReplacedByTheNextStart) {
  resources.Write();
  Resources::Put("AssetConfig.x", "cut");
  ExpectError("Read assetInfo file");
  // Not Start(), which demands success and would write the good list over the broken one.
  GivenAssets();
  EXPECT_FALSE(assets.IsInitialized());
  EXPECT_FALSE(assets.LoadAsset("a"));
  // The test repairs nothing in between: the failed start itself has to make way for a good list.
  GivenAssets();
  EXPECT_TRUE(assets.IsInitialized());
}

// Everybody gives back what they took, in any order and at any time: then nothing is left.
TEST_F(Assets, CountTheirReferencesThroughARandomWalk) {
  constexpr int bundles = 8, count = 40;
  // A fixed seed, so that a failure comes back with the same steps.
  Random::Seed(6);
  for (int i = 0; i < bundles; ++i) {
    // Each bundle after the first needs one with a lower number, since the upper bound is
    // excluded. That rules out circles.
    resources.Bundle(fmt::format("{}.ab", i), i > 0 ? std::vector{Random::Int(0, i)} : std::vector<int>());
  }
  for (int i = 0; i < count; ++i) {
    const int needed = Random::Int(0, bundles);
    resources.Text(fmt::format("t/{}", i), i % bundles, std::to_string(i), {needed, i % bundles});
  }
  Start();
  // The references this test still has to give back, by asset. They are raised only when a load
  // reports success.
  std::array<int, count> held{};
  const auto release = [&](int i, int references) {
    assets.UnloadAsset(fmt::format("t/{}", i), references);
    held[i] -= references;
  };
  for (int step = 0; step < 5000; ++step) {
    const int i = Random::Int(0, count);
    const auto path = fmt::format("t/{}", i);
    switch (Random::Int(0, 6)) {
      case 0: held[i] += assets.LoadAsset(path, Random::Int(0, 9)); break;
      case 1:
        // The callback takes a reference on the next asset, 0 after 39, so loads also begin from
        // within other loads. It may run within this call or frames later.
        held[i] += assets.LoadAssetAsync(path, [&, next = (i + 1) % count] {
          held[next] += assets.LoadAssetImmediately(fmt::format("t/{}", next)) != nullptr;
        });
        break;
      case 2: held[i] += assets.LoadAssetImmediately(path) != nullptr; break;
      case 3: Frames(1); break;
      default:
        // At least one and at most all that are held, so the walk never gives back more than it
        // took.
        if (held[i] > 0) release(i, Random::Int(1, held[i] + 1));
    }
    if (held[i] > 0 && assets.IsAssetLoaded(path)) ASSERT_EQ(Text(path), std::to_string(i));
  }
  // Lets the pending loads finish first: their callbacks still take references, which would be
  // missed by the release below.
  Frames(5);
  for (int i = 0; i < count; ++i) release(i, held[i]);
  for (int i = 0; i < count; ++i) EXPECT_FALSE(assets.WillLoadAsset(fmt::format("t/{}", i))) << i;
  for (int i = 0; i < bundles; ++i) EXPECT_FALSE(FindBundle(fmt::format("{}.ab", i))) << i;
}
