/*
 * Checks the widget that chooses the voice channel, with a team and a union and with neither. It
 * unfolds into one button for each channel, folds again around the chosen one, and shows signs for
 * recording and cancelling while a button is held. CaptainTest supplies the surroundings, and
 * events tell the widget of changes in the team.
 */
#include "features/town/voice/VoiceChoice.h"

#include "data/union/UnionData.h"
#include "features/chat/VoiceButton.h"
#include "features/player/CaptainTest.h"
#include "features/team/Events.h"
#include "ui/widgets/Spawn.h"

namespace {
struct VoiceChannels : CaptainTest {
  Handle<VoiceChoice> choice;

  void Show(bool inUnion) {
    if (!inUnion) Data<UnionData>().unionId = 0;
    choice = Spawn<VoiceChoice>("restobundle/pages/VoiceChoice", *Find("/GameMain/Canvas"));
    Frames(2);
  }
  // The widget goes before the base tears down what it stands on; a handle that was not filled is
  // passed over.
  void TearDown() override {
    if (choice) DestroyNow(&choice->node);
    CaptainTest::TearDown();
  }
  float HeightOf(int index) const { return FindShown(fmt::format("VoiceBtnObj/{}", index))->rect->Anchored().y; }
  VoiceButton& Button(int index) const { return *FindShown(fmt::format("VoiceBtnObj/{}", index))->Get<VoiceButton>(); }
};
}

TEST_F(VoiceChannels, UnfoldForTheTeamAndTheUnion) {
  Show(true);
  EXPECT_FALSE(FindShown("VoiceBtnObj/2"));
  // Being switched off and on must not cost the widget its listeners: the team event that follows
  // still has to reach it.
  choice->node.SetActive(false);  // by a story, for instance
  choice->node.SetActive(true);
  EventManager::TriggerEvent(CommonEvent::ON_TEAM_STATE_CHANGE, true);
  Button(0).downAction();
  Button(0).upAction(false);
  Press("expandArrow");
  EXPECT_FALSE(FindShown("VoiceBtnObj/2")) << "that tap ended a long press";
  Press("expandArrow");
  Advance(0.5);
  KeepPicture("voice_channels");
  // The buttons stand 75 apart, at 32, 107 and 182, and the background ends 80 beyond the last, at
  // 262.
  EXPECT_EQ(HeightOf(0), 32);
  EXPECT_EQ(HeightOf(1), 107);
  EXPECT_EQ(HeightOf(2), 182);
  EXPECT_EQ(FindShown("back")->rect->Size().y, 262);

  Press("VoiceBtnObj/1");
  Advance(0.5);
  EXPECT_EQ(choice->GetCurChatType(), ChatType::Chanel_Team);
  EXPECT_TRUE(FindShown("VoiceBtnObj/1") && !FindShown("VoiceBtnObj/0"));
  // The chosen channel is gone with the team, so the choice has to fall back to the union.
  EventManager::TriggerEvent(CommonEvent::ON_TEAM_STATE_CHANGE, false);
  EXPECT_EQ(choice->GetCurChatType(), ChatType::Chanel_Union);
}

TEST_F(VoiceChannels, HaveNothingToUnfoldForWhoIsAlone) {
  Show(false);
  EXPECT_FALSE(FindShown("expandArrow"));
  // Called directly, as the hidden arrow cannot be pressed; it still must not unfold anything.
  choice->OnExpandClick();
  EXPECT_FALSE(FindShown("VoiceBtnObj/1"));

  Button(0).downAction();
  Button(0).dragAction(true);
  EXPECT_TRUE(FindShown("CancelRecordGO") && !FindShown("DoingRecordGO"));
  Button(0).dragAction(false);
  EXPECT_TRUE(FindShown("DoingRecordGO"));
  Button(0).upAction(false);
  EXPECT_FALSE(FindShown("DoingRecordGO"));
}
