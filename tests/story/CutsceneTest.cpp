/*
 * Checks the parts a cutscene is made of: the loudness of speech, the lookup of nodes and shots,
 * the chain of camera effects, borrowed lights, actors, models and the words over the picture.
 * Most tests build a small tree of nodes by hand, run one part on it and look at the nodes
 * afterwards. Those of the models and the overlay fill table rows first, because requests and text
 * keys are resolved through the tables. The managers come from `Instance()`, so what a test
 * registers or shows there is taken back before it ends, where it matters to the next step.
 */
#include "engine/animation/Shot.h"
#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/layout/Canvas.h"
#include "engine/looks/Light.h"
#include "kit/game/GivenObjects.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "render/lighting/SceneCharactorLight.h"
#include "scene/cutscenes/CutsceneRoot.h"
#include "story/cutscene/CutsceneCameraPostEffect.h"
#include "story/cutscene/CutsceneUtils.h"
#include "story/cutscene/PlotAudioVolumeInfo.h"
#include "story/cutscene/PlotClipLightManager.h"
#include "story/cutscene/PlotClipManager.h"
#include "story/cutscene/PlotClipModel.h"
#include "story/plot/PlotUI.h"
#include "story/plot/PlotUIItems.h"
#include "tables/TablePlotText.h"
#include "tables/TableSailorModel.h"
#include "tables/TableSceneNpc.h"

using testing::ElementsAre;

namespace {
struct CutsceneTest : Play {};
struct PlotClipModelTest : Paged {};
struct PlotUITest : Paged {
  void SetUp() override {
    // An assertion that fails in the base only leaves the base's own function; this stops the
    // set-up here as well.
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    PlotClipManager::Instance();
    PlotUI::Instance()->ShowUI();
  }
  // Compares whole texts, not parts of them, so each line of a bubble counts on its own.
  bool Shows(std::string_view text) const {
    const auto texts = Texts();
    return std::ranges::count(texts, text) > 0;
  }
};
}

TEST(PlotAudioVolumeInfoTest, FollowsTheLettersOfALine) {
  const auto info = PlotAudioVolumeInfo::OfText("ab,defg.");
  // Eight characters at 0.2 seconds each.
  EXPECT_FLOAT_EQ(info.duration, 1.6f);
  EXPECT_THAT(info.volumeData, ElementsAre(1, 1, 1, 1, 0));
  EXPECT_EQ(info.GetVolume(99), 0);
  // Three values a second make five for 1.6 seconds. This moment lies at 3.5 among them, halfway
  // between the fourth, 1, and the fifth, 0, so blending gives 0.5.
  EXPECT_FLOAT_EQ(info.GetVolume(3.5f / 3, true), 0.5f);
  EXPECT_EQ(PlotAudioVolumeInfo::OfText("<>\n").GetVolume(0), 0);
}

TEST_F(CutsceneTest, FindsWhatItsItemsAskFor) {
  Node& top = MakeNode("Pier");
  Node& crate = MakeNode("crate", &MakeNode("deck", &top));
  // The lookup has to find nodes that are switched off, too.
  crate.SetActive(false);
  EXPECT_EQ(CutsceneUtils::GetGameObjectAtPath("/Pier/deck/crate"), &crate);
  EXPECT_EQ(CutsceneUtils::GetGameObjectAtPath("Pier"), &top);
  // A path begins at a top node, with or without a slash before it. Empty steps, a slash at the
  // end and a start further down find nothing.
  for (const char* path : {"", "/", "//deck", "/Pier/", "/deck/crate", "/Pier/boat"}) {
    EXPECT_FALSE(CutsceneUtils::GetGameObjectAtPath(path)) << path;
  }

  auto& group = top.Add<TrackGroup>();
  Node& cuts = MakeNode("cuts", &top);
  cuts.Add<ShotTrack>();
  for (const float start : {0.f, 2.f}) {
    auto& shot = MakeNode("shot", &cuts).Add<Shot>();
    shot.SetFireTime(start);
    shot.SetDuration(2);
  }
  // The shots run from 0 to 2 and from 2 to 4. A shot owns its start but not its end, so 2 belongs
  // to the second and 4 to none.
  EXPECT_EQ(CutsceneUtils::GetShotAtTime(&group, 2)->FireTime(), 2);
  EXPECT_FALSE(CutsceneUtils::GetShotAtTime(&group, 4));
  EXPECT_FALSE(CutsceneUtils::GetShotAtTime(nullptr, 0));
}

TEST_F(CutsceneTest, LeadsThePictureThroughAllEffectsInTurn) {
  auto& camera = MakeNode("camera").Add<Camera>();
  auto& effects = CutsceneCameraPostEffect::Get(camera);
  const auto first = std::make_shared<RenderTexture>(8, 8), last = std::make_shared<RenderTexture>(8, 8);
  // One effect goes straight from the first texture to the last; two and five need textures in
  // between.
  for (const int count : {1, 2, 5}) {
    std::vector<RenderTexture*> read, written;
    std::vector<CutsceneCameraPostEffect::Handler> handlers;
    for (int i = 0; i < count; ++i) {
      handlers.emplace_back([&](Camera&, RenderTexture& from, RenderTexture& to) {
        read.push_back(&from);
        written.push_back(&to);
      });
      effects.RegisterEffectHandler(handlers.back());
      // Registering the same handler twice must not make it run twice, which the count below would
      // show.
      effects.RegisterEffectHandler(handlers.back());
    }
    effects.OnImageDone(first.get(), last.get());
    ASSERT_EQ(std::ssize(read), count);
    EXPECT_EQ(read.front(), first.get());
    EXPECT_EQ(written.back(), last.get());
    // Each effect reads what the one before it wrote, and none reads and writes the same texture.
    for (int i = 1; i < count; ++i) EXPECT_TRUE(read[i] == written[i - 1] && read[i] != written[i]);
    // The handlers refer to lists that live for one round only, so they have to be gone before the
    // round ends.
    for (const auto& handler : handlers) effects.UnregisterEffectHandler(handler);
  }
}

TEST_F(CutsceneTest, ItsLightHoldsForFiguresUntilItEnds) {
  Node& scene = MakeNode("sun");
  auto& sun = scene.Add<Light>();
  auto& figures = scene.Add<SceneCharactorLight>();
  figures.Intensity = 0.7f;
  const Vec3 before = scene.Forward();
  auto& clip = MakeNode("torch").Add<Light>();
  clip.SetColor(Color::red);
  clip.node.SetEuler({90, 0, 0});
  auto& lights = PlotClipLightManager::Instance();
  // The clip's light takes over only while the scene's own light is a sun. With a point light in
  // its place, the same calls must change nothing.
  for (const auto kind : {Light::Kind::Point, Light::Kind::Sun}) {
    const bool isTaken = kind == Light::Kind::Sun;
    sun.SetKind(kind);
    lights.RegisterLight(clip);
    lights.NotifyPlotBegin();
    Frames(1);
    lights.SyncLight();
    lights.SetSceneLightDirection({1, 0, 0});
    lights.SetSceneLightColor(Color::black);
    EXPECT_EQ(clip.Mask() == 0, isTaken);
    EXPECT_EQ(*figures.CharactorLightColor == Color::red, isTaken);
    EXPECT_EQ(sun.Color() == Color::black, isTaken);
    // The torch is turned by 90 degrees to shine straight down, and the direction kept for figures
    // points back up to the light.
    if (isTaken) EXPECT_NEAR(figures.Direction->y, 1, 1e-5);
    // The end brings back colour, strength and direction alike, and is checked in the round where
    // nothing was taken as well.
    lights.NotifyPlotEnd();
    EXPECT_EQ(*figures.CharactorLightColor, Color::white);
    EXPECT_FLOAT_EQ(figures.Intensity, 0.7f);
    EXPECT_FALSE(figures.CustomDirection);
    EXPECT_EQ(sun.Color(), Color::white);
    EXPECT_LT(Distance(scene.Forward(), before), 1e-5);
  }
}

TEST_F(CutsceneTest, PlacesItsActorsUnderDistinctNamesAndBindsThemToTheirTracks) {
  Node& top = MakeNode("cutscene");
  auto& group = MakeNode("Ilos", &MakeNode("template", &top)).Add<TrackGroup>();
  auto& root = top.Add<CutsceneRoot>();
  for (const char* name : {"a", "b"}) {
    auto& creator = MakeNode(name, &root.node).Add<ActorCreator>();
    creator.actorType = ActorType::ActorPrefab;
    creator.relatePath = "deck";
    // No track group is called `nobody`; such a name must not keep the actor from the group that
    // exists.
    creator.trackGroupList = std::vector<std::string>{"Ilos", "nobody"};
  }
  // Supplies the objects the creators ask for. Both are called `Ilo` and go below `deck`, so the
  // second is renamed `Ilo(1)`. Both also ask for the same group, which ends up with the later
  // one.
  for (ActorCreator* creator : root.InitCutsceneRoot()) root.RegistActorCreatorObject(creator, &MakeNode("Ilo"));
  root.Play();
  ASSERT_TRUE(root.node.Find("CutsceneObjectRoot/deck/Ilo(1)"));
  EXPECT_TRUE(root.node.Find("CutsceneObjectRoot/deck/Ilo")->Active());
  EXPECT_EQ(group.Actor(), root.node.Find("CutsceneObjectRoot/deck/Ilo(1)"));
}

TEST_F(PlotClipModelTest, ComesFromTheResourcesOrFromSomebodyInTheScene) {
  GivenRows(tableSailorModelDao, {{.ModelId = 5, .ModelRes = "npc_cook"}, {.ModelId = 6, .ModelRes = "pirate"}});
  // A request for `npc:12` goes from this row to model 5, from there to `npc_cook`, and both paths
  // are built from that name.
  GivenRows(tableSceneNpcDao, {{.id = 12, .modelId = 5}});
  const auto pathsOf = [](std::string_view request) {
    const auto found = PlotClipModel::Find(request, false);
    return found ? found->modelAssetPath + " " + found->animControllerAssetPath : "none";
  };
  EXPECT_EQ(pathsOf("player"), "none");
  // Until there is a host, a request for the player finds nothing; from here on it leads to model
  // 6, the pirate.
  GivenHost().ModelId = 6;
  // The word before the colon counts in any case of its letters. A model needs both of its paths,
  // and an npc a number that has a row.
  const std::pair<std::string_view, std::string_view> cases[] = {
      {"npc:12", "Models/npc_cook/npc_cook_model Models/npc_cook/npc_cook_npc12"},
      {"PLAYER:whatever", "Models/pirate/pirate_model Models/pirate/pirate_town"},
      {"Model:modelassetpath:a|ctrlAssetPath:b", "a b"},
      {"Model:modelAssetPath:a", "none"},
      {"Npc", "none"},
      {"Npc:cook", "none"},
      {"Npc:13", "none"},
      {"Convoyer", "none"},
      {":12", "none"},
      {"", "none"},
      {"Crowd", "none"},
  };
  for (const auto& [request, paths] : cases) EXPECT_EQ(pathsOf(request), paths) << request;
  EXPECT_FALSE(PlotClipModel::Find("Player", true));  // nobody has seen that body yet
}

TEST_F(PlotUITest, ShowsWordsAndPicturesForTheirTime) {
  // The row holds a backslash and an `n`, not a line break. The bubble has to turn them into one,
  // so that `Ahoy,` stands on a line of its own.
  GivenRows(tablePlotTextDao, {{.id = "Ahoy", .text = "Ahoy,\\nsailor!"}});
  PlotUI& overlay = *PlotUI::Instance();
  overlay.ShowSubtitle("Ahoy", 1);
  Advance(0.8);
  overlay.ShowSubtitle("No row", 1);  // takes the other's place, and begins anew
  Advance(0.8);
  // The first subtitle would have ended by now, 1.6 seconds after it began. The second has had 0.8
  // of its one second, and is over at 1.2.
  EXPECT_TRUE(Shows("No row"));
  Advance(0.4);
  EXPECT_FALSE(Shows("No row"));

  // A time of 0 means that the item stays until it is removed, so both are still there 5 seconds
  // later.
  overlay.ShowChatBubble("mate", "Standard", nullptr, {}, "Ahoy", 0);
  overlay.ShowImage("map", 0, nullptr, {}, "ScaleIn", std::make_shared<Surface>(30, 20));
  ExpectError("PlotUI: ShowChatBubble: Another UI item with the same id already exists. id = 'map'");
  // Bubbles and pictures share their ids. The newcomer is refused and the picture keeps its place.
  overlay.ShowChatBubble("map", "Standard", nullptr, {}, "Ahoy", 0);
  Advance(5);
  EXPECT_TRUE(Shows("Ahoy,") && overlay.GetUIItem("map")->node.ActiveInTree());
  overlay.RemoveUIItem("map");
  // Hiding the overlay also removes the bubble that nobody took away.
  overlay.HideUI();
  EXPECT_FALSE(overlay.GetUIItem("mate") || overlay.GetUIItem("map"));
}

TEST_F(PlotUITest, SpreadsWordsOverTheLinesOfABubble) {
  // With two lines of five characters, the eleventh letter is dropped. A line break moves on even
  // from an empty line, and a line that gets no words is emptied.
  const std::pair<std::string, std::vector<std::string>> cases[] = {
      {"abcdefghijk", {"abcde", "fghij"}}, {"ab\ncd", {"ab", "cd"}}, {"\nab", {"", "ab"}}, {"ab", {"ab", ""}}};
  for (const auto& [text, lines] : cases) {
    Node& node = MakeNode("bubble", &PlotUI::Instance()->node);
    // The first pass makes the `lines` node and the second finds it again, so both lines have the
    // same parent.
    for (int i = 0; i < 2; ++i)
      MakeNode("line", node.Find("lines") ? node.Find("lines") : &MakeNode("lines", &node)).Add<Text>();
    auto& bubble = node.Add<PlotChatBubble_Generic>();
    bubble.maxChars = std::vector{5, 5};
    bubble.SetText(text);
    for (int i = 0; i < 2; ++i) EXPECT_EQ(node.Find("lines")->Children()[i]->Get<Text>()->GetText(), lines[i]) << text;
  }
}
