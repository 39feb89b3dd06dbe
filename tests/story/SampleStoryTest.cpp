/*
 * Plays the sample story of the lookout and its cutscene, plot 1001, from the scene's script to
 * the return of the world. Most checks wait for IsPlaying, let some time pass, look at texts,
 * cameras and visibility, then wait for IsOver and call ExpectTheWorldBack. The cutscene is
 * reached by standing near the lookout, by walking there with a page open, from a talk, or
 * straight through the plot manager.
 */
#include "data/settings/GameSettingData.h"
#include "kit/FindShown.h"
#include "kit/game/InGame.h"
#include "kit/game/InScene.h"
#include "kit/game/Pictured.h"
#include "kit/GivenRows.h"
#include "render/cameras/CameraTools.h"
#include "render/scene_art/life/ArtSceneLight.h"
#include "scene/objects/GameNpcManager.h"
#include "story/cutscene/PlotClipManager.h"
#include "story/dialogs/DialogHelper.h"
#include "story/PlotManager.h"
#include "story/scripting/EventDataManager.h"
#include "story/StoryManager.h"
#include "tables/TableDialog.h"
#include "ui/pages/PageManager.h"

namespace {
struct StoryInTheGameTest : InGame {};

// As her task does.
void GivenTheLookout(Play& play) {
  EventDataManager::Instance().LoadSceneConfig(StorySystemType::Task, "lookout", {});
  play.Advance(0.5);
}

// Asks for an existing manager, which may be null. A clip counts only once it has an active
// camera, so one that is there but not yet filming is not playing.
bool IsPlaying() {
  const auto* clips = PlotClipManager::Existing();
  const PlotClip* clip = clips ? clips->GetCurrentPlotClip() : nullptr;
  return clip && clip->GetFirstActivePlotCamera();
}
bool IsOver() { return !PlotManager::Instance().IsPlayingOrPendingPlotSequences(); }
void ExpectTheWorldBack() {
  EXPECT_TRUE(PageManager::Instance().IsShowUI());
  // The cutscene and the dialogs put cameras of their own in front, so the scene's camera must be
  // the main one again.
  EXPECT_EQ(MainCamera(), CameraTools::Instance()._sceneCamera.Get());
  EXPECT_TRUE(TheHost().visible() && GameNpcManager::Instance().Objects().front()->ManagerVisible);
  EXPECT_FALSE(PlotClipManager::Instance().GetCurrentPlotClip() || Find("plotclip_1001"));
}

// What the lookout of the harbour has seen. To look: PICTURES=/tmp ./test story 'SampleStoryTest.*'
struct SampleStoryTest : Paged {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    // The ground is drawn only when pictures are wanted; otherwise it is flat.
    GivenScene(InScene::town, getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
    PlotManager::Instance().Init();
  }
  bool Shows(std::string_view text) const {
    const auto texts = Texts();
    return std::ranges::count(texts, text) > 0;
  }
};
}

TEST_F(SampleStoryTest, TheLookoutShowsTheCaptainAShip) {
  GivenTheLookout(*this);
  TheHost().SetPosition({66, TheHost().Position().y, 39});
  Advance(1.5);
  KeepPicture("story_0_lookout");
  ASSERT_TRUE(Until(&IsPlaying, 20));
  Advance(1.4);
  EXPECT_TRUE(Shows("There, past the rocks. Two masts, and far too much paint."));
  // Waits by the cutscene's own clock, so the times must rise and stay below its length: once the
  // clip is over there is none to ask. The whole part names the picture, so 2.4 gives story_2.
  for (const float time : {2.4f, 6.6f, 9.8f, 11.4f, 14.2f}) {
    while (PlotClipManager::Instance().GetCurrentPlotClip()->GetCutscene()->Time() < time) Frames(1);
    KeepPicture(fmt::format("story_{}", static_cast<int>(time)));
  }
  EXPECT_TRUE(Shows("Then she will need a captain."));
  ASSERT_TRUE(Until(&IsOver, 20));
  Advance(1);
  ExpectTheWorldBack();
  EXPECT_NEAR(TheHost().Position().x, 62.8, 0.1) << "where the film has left the captain";
  EXPECT_FALSE(StoryManager::Instance().StoryInRunning());
}

TEST_F(SampleStoryTest, ATalkThatHasLedToACutsceneEndsBeforeIt) {
  // The dialog names itself as the next one, so the talk does not run out and only the cutscene
  // can end it. The camera move puts the dialog camera in front, which the cutscene then has to
  // take over.
  GivenRows(tableDialogDao, {{.dialogId = 1, .nextDialogId = 1, .cameraArgs = "Move(None[],Npc[100108],0.8)"}});
  DialogHelper::OpenDialog(1);
  Advance(1);
  ASSERT_EQ(MainCamera(), CameraTools::Instance()._dialogCamera.Get());
  ASSERT_TRUE(PlotManager::Instance().PlayPlotSequences(1001));
  ASSERT_TRUE(Until(&IsPlaying, 20));
  Advance(1);
  EXPECT_FALSE(DialogHelper::IsDialogOpen());
  EXPECT_EQ(MainCamera(), PlotClipManager::Instance().GetCurrentPlotClip()->GetFirstActivePlotCamera());
  const auto people = GameNpcManager::Instance().Objects();
  EXPECT_FALSE(TheHost().visible() || people.front()->ManagerVisible);
  ASSERT_TRUE(Until(&IsOver, 30));
  Advance(1);
  ExpectTheWorldBack();
}

TEST_F(StoryInTheGameTest, PlaysForWhoeverWalksThereWithAPageOpen) {
  GameSettings().bulletSwitch = true;
  GivenTheLookout(*this);
  TheHost().AutoPathTo(TInt3(Vec3{66, 0, 39}));
  OpenPage("BagPage");
  ASSERT_TRUE(Until(&IsPlaying, 60));
  Advance(2);
  KeepPicture("story_in_game");
  EXPECT_TRUE(Shows("First!")) << "what others say of it";
  Press("PlotUI/skipButton");
  ASSERT_TRUE(Until(&IsOver, 20));
  Advance(1);
  // The page that was open before the cutscene must be there again after it.
  EXPECT_TRUE(FindShown("BagPage"));
  ClosePage("BagPage");
  Advance(1);
  ExpectTheWorldBack();
}

TEST_F(SampleStoryTest, ACutsceneCanBeLeftAtAnyMoment) {
  int nodes = 0;  // after the first round, which makes the overlay
  // Leaves after 2, 24, 46 and so on up to 178 frames, so before and during the film.
  for (int frames = 2; frames < 200; frames += 22) {
    for (const bool stops : {false, true}) {
      ASSERT_TRUE(PlotManager::Instance().PlayPlotSequences(1001));
      Frames(frames);
      if (stops) {
        PlotManager::Instance().StopAllPlotSequences();
      } else if (IsPlaying()) {
        // The button is pressed only once the film is playing; before that the skip goes through
        // the manager.
        Press("PlotUI/skipButton");
      } else {
        PlotManager::Instance().SkipCurrentPlotSequences(true);
      }
      ASSERT_TRUE(Until(&IsOver, 30)) << frames;
      Advance(2);
      ExpectTheWorldBack();
      if (nodes == 0) nodes = Node::Count();
    }
  }
  // Each round must take down all that it made; a clip left behind would raise the count above
  // that of the first round.
  EXPECT_LE(Node::Count(), nodes);
}
