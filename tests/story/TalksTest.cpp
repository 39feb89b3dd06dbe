/*
 * Plays talks in the town with its NPCs, cameras and server, mostly on the game's own tables, and
 * checks what surrounds a talk: where the camera goes and returns to, what is sent, and that the
 * pages come back. A talk begins with a click on an NPC, a call to the helper or a scene event,
 * and goes on through taps and answers. Read has to come before these, since input right after a
 * line appears does not count. Draw takes pictures at chosen moments along the way.
 */
#include "story/dialogs/talks/ComplexDialog.h"

#include <gmock/gmock.h>

#include "engine/lists/ScrollView.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/InScene.h"
#include "kit/GivenRows.h"
#include "protocol/scene.h"
#include "render/cameras/CameraTools.h"
#include "scene/Events.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameNpcManager.h"
#include "story/dialogs/DialogHelper.h"
#include "story/dialogs/DialogManager.h"
#include "tables/TableDialog.h"
#include "ui/pages/PageManager.h"

namespace {
constexpr int harbourMaster = 100101, smith = 100102, fishwife = 100106;

class TalksTest : public Paged {
 protected:
  void SetUp() override {
    Paged::SetUp();
    // The drawn ground matters only for pictures. The flat one serves the checks.
    GivenScene(InScene::town, getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
  }

  // Null when nothing is open. Whatever is open has to be a ComplexDialog, because the result of
  // the cast is used unchecked, so this must not be called during a SimpleDialog.
  static const ComplexDialogCellData* Cell() {
    const auto* dialog = DialogManager::Instance().CurrentModalDialog();
    return dialog ? dynamic_cast<const ComplexDialog*>(dialog)->GetCurrentDialogCell() : nullptr;
  }
  static int CellId() { return Cell() ? Cell()->dialogId : 0; }
  void Read() { Advance(2); }  // until taps count
  void Tap() { Press("contentPanelButton"); }
  // The name of the button holds the line's id and the option's number, so an answer of another
  // line is not found.
  void Answer(int cell, int option) { Press(fmt::format("Choice[Option]-{}-{}", cell, option)); }
};

TEST_F(TalksTest, WhatFilmedBeforeATalkFilmsOnAfterwards) {
  using enum CameraTools::CameraType;
  GivenRows(tableDialogDao, {{.dialogId = 1, .nextDialogId = 2}, {.dialogId = 2}});
  auto& cameras = CameraTools::Instance();
  cameras.SwitchMysteriousSeaCamera();
  // An unusual height, by which the check below can tell that the talk's camera took over from
  // here and not from the scene's camera.
  cameras.mysteriousSeaCamera->SetPosition({3, 20, 5});
  DialogHelper::OpenDialog(1);
  Advance(1);
  EXPECT_EQ(cameras.CurrentCameraType(), DialogCamera);
  EXPECT_EQ(MainCamera()->node.Position().y, 20);
  DialogManager::Instance().ClearAllDialogs(true);
  Frames(2);
  EXPECT_EQ(cameras.CurrentCameraType(), MysteriousSeaCamera);
}

TEST_F(TalksTest, ATapOnTheHarbourMasterLeadsThroughHisTalk) {
  JoyStickManager::NotifyClickObj(*GameNpcManager::Instance().FindNpcByNpcId(harbourMaster));
  // The talk does not open in the same moment as the click, so this waits for its first line.
  ASSERT_TRUE(Until([] { return CellId() == 1001001; }, 6));
  Read();
  Draw("talk_first");
  EXPECT_EQ(CameraTools::Instance().CurrentCameraType(), CameraTools::CameraType::DialogCamera);

  Answer(1001001, 1);
  EXPECT_EQ(CellId(), 1001002);
  Read();
  Draw("talk_line");
  Tap();  // back to the question
  EXPECT_EQ(CellId(), 1001001);
  Read();
  Answer(1001001, 2);
  Read();
  Tap();
  Read();
  Draw("talk_player");
  Tap();
  Read();
  Tap();
  EXPECT_EQ(CellId(), 1001001);
  Read();
  // The third answer leads out of the talk, where the first two came back to the question.
  Answer(1001001, 3);
  Read();
  Tap();
  Frames(2);
  // What the talk took has to be returned together: the camera, the mask over the screen and the
  // pages.
  EXPECT_FALSE(DialogHelper::IsDialogOpen());
  EXPECT_EQ(CameraTools::Instance().CurrentCameraType(), CameraTools::CameraType::SceneCamera);
  EXPECT_FALSE(FindShown("fullScreenMask"));
  EXPECT_TRUE(PageManager::Instance().IsShowUI());
}

TEST_F(TalksTest, TheCameraStaysWhereATapHasCaughtIt) {
  GivenRows(tableDialogDao,
            {{.dialogId = 1, .nextDialogId = 2, .cameraArgs = "Move(None[],None[],9,1,0;0;0,0;9;0)"}, {.dialogId = 2}});
  const auto height = [] { return CameraTools::Instance()._dialogCamera->node.Position().y; };
  DialogHelper::OpenDialog(1);
  // Stops while the camera is still moving, so that a move that went on after the tap would change
  // the height.
  Advance(4);
  const float caught = height();
  Tap();
  Advance(1);
  EXPECT_EQ(CellId(), 2);
  EXPECT_NEAR(height(), caught, 0.1);
}

TEST_F(TalksTest, WhatAnAnswerAsksOfTheServerGoesOnWithItsReply) {
  DialogHelper::OpenNpcDialog(fishwife, 1001501);
  Read();
  Answer(1001501, 1);
  // The next line is waited for, because it comes with the server's reply and not with the press.
  ASSERT_TRUE(Until([] { return CellId() == 1001502; }));
  const Npc* npc = GameNpcManager::Instance().FindNpcByNpcId(fishwife);
  EXPECT_EQ(server.Last<msg::CSDialogInteraction>()->guid, npc->GUID);
}

TEST_F(TalksTest, ALineThatOnlyLeadsOnTakesNothingFromTheFirstOneThatIsHeard) {
  // The first row only leads on to another line. The opener's added answer has to survive that
  // step and appear on the line that is shown, even though its callback is empty.
  DialogHelper::OpenNpcDialog(smith, 1001100, {{"Ask"}, {Callback<void()>{}}});
  Read();
  EXPECT_EQ(CellId(), 1001105) << "by the errand that she is a part of";
  EXPECT_TRUE(FindShown("Choice[Union]-Ask"));
}

TEST_F(TalksTest, WhoHasTalkedMayCallSomethingAfterThePlayer) {
  TheHost().SetPosition(GameNpcManager::Instance().FindNpcByNpcId(smith)->Position() - Vec3{0, 0, 3});
  DialogHelper::OpenNpcDialog(smith, 1001101);
  Read();
  Answer(1001101, 2);
  Read();
  Tap();
  Read();
  Tap();
  // The words come after the talk has closed, so they are looked for in the scene and not in the
  // dialog.
  Advance(1);
  Draw("talk_called_after");
  EXPECT_FALSE(DialogHelper::IsDialogOpen());
  EXPECT_THAT(Texts(), testing::Contains("Beatrice says goodbye!"));
}

TEST_F(TalksTest, ALineMayEndInAnotherTalk) {
  GivenRows(tableDialogDao, {{.dialogId = 1, .nextDialogId = 2, .closeEvent = "Dialog", .closeEventArgs = "Dialogid:3"},
                             {.dialogId = 2, .hideUI = 1},
                             {.dialogId = 3}});
  DialogHelper::OpenNpcDialog(fishwife, 1);
  Read();
  Tap();
  Read();
  EXPECT_EQ(CellId(), 3);
  Tap();
  Frames(2);
  EXPECT_FALSE(DialogHelper::IsDialogOpen());
  EXPECT_TRUE(PageManager::Instance().IsShowUI());
}

TEST_F(TalksTest, OthersSayTheirUsualLineAndAnyoneMayAsk) {
  DialogHelper::OpenNpcDialog(fishwife, 0);
  Read();
  Draw("talk_default");
  Tap();
  auto args = std::make_shared<SimpleDialogOpenArgs>();
  args->name = "Porter Tam";
  args->content = "Shall I carry that, [$player$]? I charge by the groan.";
  args->choices = {"Please do.", "I need the exercise."};
  int groans = 0, choice = -1;
  // Two choices but one callback: the first choice has it, the second would only report its index.
  // The locals are captured by reference, which holds because the dialog closes before the test
  // ends.
  args->callbacks = {[&] { ++groans; }};
  DialogManager::Instance().OpenDialogModal("SimpleDialog", false, true, args, {}, [&](DialogBase* dialog) {
    choice = dialog->ResultAs<SimpleDialogResultArgs>()->choice;
  });
  Read();
  Draw("talk_simple");
  Press("SimpleDialog/panel");  // an answer is wanted
  EXPECT_TRUE(DialogHelper::IsDialogOpen());
  Press("Choice[Index]-0");
  EXPECT_TRUE(groans == 1 && choice == 0 && !DialogHelper::IsDialogOpen());
}

TEST_F(TalksTest, TheUnionsClerkOffersWhatThePlayerMayDo) {
  SceneEventArgs args;
  args.Set("clickObj", GameNpcManager::Instance().FindNpcByNpcId(fishwife));
  EventManager::TriggerEvent(CommonEvent::On_SE_ClickUnionNpcOpenDialog, args);  // the sample player leads a union
  Read();
  ASSERT_TRUE(Cell());
  EXPECT_EQ(Cell()->optionDatas.size(), 0u);  // the usual line has no answers of others

  // Reuses the arguments, so the clicked NPC is still in them. With a talk named, the union's
  // answers are added after those of the line, which is why the last one is looked at.
  args.Set("Dialogid", 1001501);
  EventManager::TriggerEvent(CommonEvent::On_SE_ClickUnionNpcOpenDialog, args);
  Read();
  EXPECT_EQ(Cell()->optionDatas.back().text, T("UnionRename"));
}
}
