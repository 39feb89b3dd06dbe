/*
 * Opens the replay list, the combat log and the fight's settings while no battle runs. Where a
 * test needs special data, it prepares the server's answers before opening the page, because
 * opening sends the request. Rows, tips and stored settings are then read back, and the replay
 * test also follows a recording to its cached copy on disk.
 */
#include <gmock/gmock.h>

#include "battle/replays/files/CDNFileTool.h"
#include "data/player/PlayerData.h"
#include "data/settings/GameSettingData.h"
#include "features/union_fight/pages/records/UFCombatLogPageCell.h"
#include "features/union_fight/pages/records/UFReplayPage.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/TapAndRead.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;

// Pages that tell of battles, and the settings, without a fight.
struct AfterTheFightTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  void Open(const std::string& page, Any option = {}) {
    OpenPage(page, std::move(option));
    Advance(0.5);
  }
};

TEST_F(AfterTheFightTest, PastFightsAreFetchedOnceAndAskedFor) {
  Open("UFReplayPage");
  const auto rows = FindShown("UFReplayPage")->GetAllBelow<UFReplayItem>();
  ASSERT_GE(rows.size(), 3u);
  const std::string file = CDNFileTool::CachedPathOf(rows[0]->ReplayUrl());
  // Were the file there beforehand, the check after the tap would prove no download.
  EXPECT_FALSE(std::filesystem::exists(file));
  Tap("UFReplayPage/card");
  ASSERT_TRUE(std::filesystem::exists(file));
  // The time of writing tells a cached file from one fetched again, as a second download would
  // write it anew.
  const auto written = std::filesystem::last_write_time(file);
  Tap("BtnCancel");
  EXPECT_FALSE(UnionFightBattleCtrl::Instance().isReplay);
  Tap("UFReplayPage/card");
  Advance(0.5);
  EXPECT_EQ(std::filesystem::last_write_time(file), written);
}

TEST_F(AfterTheFightTest, AFightWithoutARecordingSaysSo) {
  server.Reply(msg::SCLookUSFReplayList{{msg::USFReplayItem{.replayId = 1}}});
  // The handler returns nothing, so the page's request brings no other list in place of the one
  // given above.
  server.Answer([](const msg::CSLookUSFReplayList&) {});
  ExpectError("Replay Camp Error!!!");
  Open("UFReplayPage");
  Tap("UFReplayPage/card");
  EXPECT_THAT(Texts(), Contains(T("replayError")));
  EXPECT_FALSE(FindShown("BtnOK"));
}

// The own side stands left, whichever side the server names first.
TEST_F(AfterTheFightTest, BattlesOfASunkFleetAreListed) {
  const msg::USFFightRecordPerson own{Me().playerId, 40, true}, other{77, 0, false};
  // The own side comes second, then first, then with nobody against it. The first two records make
  // the two rows expected below.
  server.Reply(msg::SCUFRequestForCombatLogInfo{
      .records = {msg::USFFightRecord{other, own}, msg::USFFightRecord{own, other}, msg::USFFightRecord{.left = own}}});
  server.Answer([](const msg::CSUFRequestForCombatLogInfo&) {});
  Open("UFCombatLogPage", 2);
  EXPECT_EQ(server.Last<msg::CSUFRequestForCombatLogInfo>()->type, 1);
  const auto rows = FindShown("UFCombatLogPage")->GetAllBelow<UFCombatLogPageCell>();
  ASSERT_EQ(rows.size(), 2u) << "half a record is none";
  for (const auto* row : rows) {
    const auto* left = row->node.GetBelow<UFCombatLogSide>();
    std::vector<std::string> words;
    for (const auto* text : left->node.GetAllBelow<Text>()) words.push_back(text->GetText());
    // The own side carries 40 and the other 0, so 40 on the left of both rows proves that the
    // first record was turned round.
    EXPECT_THAT(words, Contains(T("UfCombatPagePercent", 40)));
  }
  Tap("goOnBtn");
  EXPECT_FALSE(PageManager::Instance().IsOpen("UFCombatLogPage"));
}

TEST_F(AfterTheFightTest, SettingsOfTheFightAreKept) {
  GameSettings().ufHideUI = false;
  GameSettings().voiceCheckMarks = 0;
  // Read rather than set, so the test holds whichever way the switch starts.
  const bool listens = GameSettings().ufListenState;
  Open("UFSettingPage");
  Tap("ufHideUfUISwitcher", 1);
  EXPECT_TRUE(GameSettings().ufHideUI);
  Tap("unionFightSwitcher", 1);
  EXPECT_NE(GameSettings().ufListenState, listens);
  // The mark has to move with the switch: coming from off, the masked bits may no longer be 0;
  // coming from on, they may not equal UnionFight.
  EXPECT_NE(GameSettings().voiceCheckMarks & AutoVoiceCheckBoxEnum::UnionFight,
            listens ? AutoVoiceCheckBoxEnum::UnionFight : 0);
  Tap("unionFightSwitcher", 1);
  EXPECT_EQ(GameSettings().ufListenState, listens);
  Tap("exitBtn");
  Tap("BtnCancel");
  EXPECT_FALSE(server.Last<msg::CSUSFPlayerQuit>());
}
}
