#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "features/prison/PrisonManager.h"
#include "features/town/TownPage.h"
#include "features/town/left_bar/TownLeftBar.h"
#include "kit/FindShown.h"
#include "kit/game/InScene.h"
#include "kit/game/Pictured.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/team.h"

namespace {
using testing::Contains;
using testing::Not;

struct Town : InScene {
  static TownPage& Page() { return *PageManager::Instance().GetPage<TownPage>(); }
  void Tap(std::string_view path) {
    Press(path);
    Advance(0.4);
  }
};

TEST_F(Town, MenuUnfoldsLeadsOnAndFoldsAsThePlayerRuns) {
  Advance(1);
  KeepPicture("town");
  EXPECT_FALSE(FindShown("TownPage/Achievement"));
  Tap("TownPage/m_extractButton");
  KeepPicture("town_menu");
  EXPECT_TRUE(FindShown("TownPage/Achievement"));
  EventManager::TriggerEvent(CommonEvent::ON_PlayerEnterRunState);
  Advance(0.4);
  EXPECT_FALSE(FindShown("TownPage/Achievement"));
}

TEST_F(Town, TeamTabShowsTheOthers) {
  Tap("TownLeftBar/toggles/1");
  KeepPicture("town_no_team");
  msg::Team team{.teamId = 5, .target = msg::TeamTarget{.targetId = 1}};
  team.members.push_back(msg::TeamMember{.playerId = Me().playerId, .playerName = "Me", .playerLevel = 40});
  for (const int i : {1, 2}) {
    team.members.push_back(msg::TeamMember{.playerId = 70 + i,
                                           .playerName = "Mate",
                                           .playerLevel = 30 + i,
                                           .state = i == 1 ? msg::TeamMemberState::FOLLOWING : msg::TeamMemberState::NOT_FOLLOW,
                                           .heroInfo = msg::TeamHero{.heroId = 111001},
                                           .sceneId = 1001,
                                           .lineId = 2,
                                           .hp = 60});
  }
  Push(msg::SCCreateTeam{.team = team});
  Advance(0.4);
  KeepPicture("town_team");
  EXPECT_THAT(Texts(), Contains("3/5"));
}

TEST_F(Town, APrisonerSeesTheTimeThatIsLeft) {
  Push(msg::SCPrisonInfo{.isInPrison = 1, .prisonSurplusTime = 90 * 60 * 1000});
  Frames(2);
  KeepPicture("town_prison");
  EXPECT_THAT(Texts(), Contains("01:29:59"));
  EXPECT_FALSE(FindShown("TownLeftBar"));
  Tap("prisonOutButton");
  EXPECT_TRUE(server.Last<msg::CSPayForFreedom>());
  Push(msg::SCPrisonInfo{});
  Frames(2);
  EXPECT_TRUE(FindShown("TownLeftBar"));
}
}
