/*
 * Tests the secret place from choosing a group to the rewards for scores. SecretPlaceFight holds
 * the groups, the selected index and the binding of heroes to groups, and the tests compare it
 * with what SecretPlaceFightPage shows. What the server should say or push is prepared before the
 * page opens, since opening is what loads the list.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerRoleData.h"
#include "engine/widgets/Toggle.h"
#include "features/challenges/Events.h"
#include "features/challenges/SecretPlaceFight.h"
#include "features/formations/modes/FormationSPFOperatePage.h"
#include "framework/effects/CommonEffectResId.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "tables/TableCommonEffect.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;

struct SecretPlaceTest : InBattle {
  static SecretPlaceFight& Place() { return SecretPlaceFight::Instance(); }
  void Open() {
    OpenPage("SecretPlaceFightPage");
    Advance(1.5);
  }
};

TEST_F(SecretPlaceTest, AGroupIsFoughtFromItsCardToTheScore) {
  GivenHeartbeat();
  ASSERT_NO_FATAL_FAILURE(Open());
  KeepPicture("secret_place");
  // The list has one child ahead of the groups: child 2 is the card that selects group index 1.
  Press(*FindShown("levelUpItem(Clone)")->Parent()->Children().at(2)->Find("scaleTween/toggle"));
  Advance(0.5);
  EXPECT_EQ(Place().curSelectGroupIndex, 1);
  const auto cards = FindShown("levelUpItem(Clone)")->Parent()->GetAllBelow<Toggle>();
  EXPECT_EQ(std::ranges::count_if(cards, &Toggle::On), 1) << "the card chosen before goes off";
  Tap("fightBtn");
  auto* lineup = PageManager::Instance().GetPage<FormationSPFOperatePage>();
  // The line-up is used through this pointer below, so a missing page has to end the test here.
  ASSERT_TRUE(lineup && lineup->IsOpen());
  // The heroes are set in the formation itself instead of being dragged there; 113002 is the one
  // whose binding is checked after the fight.
  lineup->CurFormation()->battleHeros[0]->SetBattleHero(Role().GetHeroData(111001));
  lineup->CurFormation()->battleHeros[1]->SetBattleHero(Role().GetHeroData(113002));
  Tap("FormationSPFOperatePage/fightBtn");
  ASSERT_TRUE(server.Last<msg::CSStartSecretPlaceFight>());
  EXPECT_EQ(server.Last<msg::CSStartSecretPlaceFight>()->chapterId, 21);
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return FindShown("SecretPlaceFightPage"); }));
  Advance(1.5);
  // The hero is bound to group id 2, which stands at index 1: ids start at 1 and the selection at
  // 0.
  EXPECT_EQ(SecretPlaceFight::GetHeroGroupId(113002), 2) << "whoever has fought there is bound to it";
  EXPECT_EQ(Place().curSelectGroupIndex, 1);
  EXPECT_TRUE(FindShown("restBtnRoot"));
}

TEST_F(SecretPlaceTest, TheServersListIsTurnedRoundAndTheEasiestGroupChosen) {
  HeardEvents heard;
  // Listening has to begin before the page opens, or the one event raised by loading the list
  // would be missed.
  heard.Hear(CommonEvent::SECRET_SCORE_CHANGE);
  const auto group = [](int id, std::vector<int> heroes) {
    return msg::SecretPlaceInfo{.groupId = id, .heroIds = heroes};
  };
  // The groups arrive as 3, 2, 1 and are kept as 1, 2, 3, so levelInfo[2] is group 3. Hero 7
  // stands in groups 3 and 2 and counts for 3; hero 9 stands in none, which gives -1. Group 1 is
  // the one selected, at index 0.
  server.Answer([=](const msg::CSGetSecretPlaceInfo&) {
    return msg::SCGetSecretPlaceInfo{.rank = 30,
                                     .infos = {group(3, {7}), group(2, {7, 8}), group(1, {})},
                                     .isOpenRankRewardNum = 50,
                                     .openRankRewardNum = 49};
  });
  ASSERT_NO_FATAL_FAILURE(Open());
  EXPECT_EQ(Place().levelInfo[0].info->groupId, 1);
  EXPECT_EQ(Place().levelInfo[2].index, 2);
  EXPECT_EQ(SecretPlaceFight::GetHeroGroupId(7), 3);
  EXPECT_EQ(SecretPlaceFight::GetHeroGroupId(9), -1);
  EXPECT_EQ(Place().curSelectGroupIndex, 0);
  EXPECT_EQ(heard.Take().size(), 1u);
  Tap("rankRewardBtn");
  EXPECT_THAT(Texts(), Contains(T("SecretRankRewardOpenTip")));
  EXPECT_FALSE(FindShown("rankRewardLockPanel"));
}

TEST_F(SecretPlaceTest, EachPlaceHasOneEffectHoweverOftenItIsRefreshed) {
  constexpr auto cloud = CommonEffectResId::SecretPlaceFight_Clound;
  // The effect is a looping one, so a copy left behind by an earlier refresh would still be there
  // to be counted under cloudRoot.
  GivenRows(tableCommonEffectDao,
            {{.effectId = int(cloud), .resourceUrl = "auto_chess/smoke_light", .duration = 1, .isLoop = 1}});
  ASSERT_NO_FATAL_FAILURE(Open());
  for (int i = 0; i < 3; ++i) {
    EventManager::TriggerEvent(CommonEvent::SECRET_RESE_GROUP_INFO);
    Advance(0.2);
  }
  EXPECT_EQ(FindShown("cloudRoot")->Children().size(), 1u);
}

TEST_F(SecretPlaceTest, AfterItsEndItStaysClosed) {
  // The end is told before the page opens, so it is the opening itself that has to be answered
  // with the tip.
  Push(msg::SCPushSecretPlaceFightState{msg::SecretPlaceState::END});
  OpenPage("SecretPlaceFightPage");
  Frames(2);
  EXPECT_THAT(Texts(), Contains(T("SecretActivityEndTip")));
  Advance(1);
  EXPECT_FALSE(FindShown("SecretPlaceFightPage"));
}

TEST_F(SecretPlaceTest, AScorePaysOnce) {
  OpenPage("SecretAchievementPage");
  Advance(0.5);
  KeepPicture("secret_scores");
  Tap("canReceiveObj");
  ASSERT_TRUE(server.Last<msg::CSGetSecretPlaceReward>());
  // The id is copied out, because the message it is read from is forgotten before the comparison.
  const int id = server.Last<msg::CSGetSecretPlaceReward>()->id;
  EXPECT_TRUE(FindShown("GetPage"));
  Advance(2);
  ClosePage("GetPage");
  server.Forget();
  // Another reward may still be waiting behind the same button. If so it is claimed and must carry
  // a different id; if not, nothing was sent and the check holds as well.
  if (FindShown("canReceiveObj")) Tap("canReceiveObj");
  EXPECT_FALSE(server.Last<msg::CSGetSecretPlaceReward>() && server.Last<msg::CSGetSecretPlaceReward>()->id == id);
}
}
