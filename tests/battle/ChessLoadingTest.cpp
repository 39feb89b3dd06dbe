// Fights on a board load without ground and loading screen.
#include "battle/BattleManager.h"
#include "battle/Events.h"
#include "battle/replays/FightReplayManager.h"
#include "battle/states/ResLoadStateWarChess.h"
#include "data/common/DeviceMemory.h"
#include "features/war_chess/Events.h"
#include "framework/events/EventManager.h"
#include "kit/game/InBattle.h"
#include "local_servers/fights/Replays.h"
#include "protocol/auto_chess.h"

namespace {
// Stands in for the server's answer to a replay request and measures how long the countdown keeps
// the fighters waiting.
struct ChessLoadingTest : InBattle {
  // Seconds from the beginning of the countdown to the entrance.
  double WatchAutoChess(float playedTime) {
    // The recording is pushed while the request is still being handled, so it is on its way before
    // the reply is returned.
    server.Answer([this](const msg::CSAutoChessGetFightReplay&) {
      const auto plan = Skirmish(111001, 30);
      sample::Recording::OfNewFight(*plan.own, plan.foes, 1).Push(server);
      return msg::SCAutoChessGetFightReplay{};
    });
    // Stays 0 if the countdown is not announced. The result would then be the whole time on the
    // clock, so the limit of 0.1 for a late joiner also demands that the event came.
    double countsFrom = 0;
    const Callback<void()> note = [&] { countsFrom = TheClock().time; };
    EventManager::AddEventListener(CommonEvent::ON_AUTOCHESS_BEGIN_FIGHT_COUNT_DOWN, note);
    FightReplayManager::Instance().RequestAutoChessFightReplay(1, playedTime);
    EXPECT_TRUE(Until([] { return CurrentBattle() && TheBattle().GetCurrentStateType() > BattleStateEnum::ResLoad; }));
    // The listener writes to a local variable and must not outlive this call.
    EventManager::RemoveEventListener(CommonEvent::ON_AUTOCHESS_BEGIN_FIGHT_COUNT_DOWN, note);
    return TheClock().time - countsFrom;
  }
};

TEST_F(ChessLoadingTest, ARoundOfAutoChessIsAnnouncedUnlessItIsJoinedLate) {
  EXPECT_NEAR(WatchAutoChess(0), 1.6, 0.2);
  // The old battle has to be gone first. It is already past loading, so the next wait could end on
  // it at once.
  BattleManager::Instance().End();
  Frames(2);

  // Joined two seconds in, the round has no time left for a countdown, so the entrance follows
  // immediately.
  EXPECT_LT(WatchAutoChess(2), 0.1);
  EXPECT_TRUE(UntilBattleIs(BattleStateEnum::Result));
  EXPECT_FALSE(FightReplayManager::Instance().IsNeedAcceleratePlay());
  BattleManager::Instance().End();
}

TEST_F(ChessLoadingTest, WarChessHandsItsPiecesToTheBoardAlsoAfterAReconnect) {
  // Holds the number of units of each handing over, so its length tells how often the event came.
  std::vector<size_t> handed;
  const Callback<void(const WCHeroInsLoaded&)> take = [&](const WCHeroInsLoaded& units) {
    handed.push_back(units.dicts.size());
  };
  EventManager::AddEventListener(CommonEvent::ON_WC_VIEW_2_LOGIC_HERO_LOADED, take);
  auto plan = Skirmish();
  plan.roomType = std::to_underlying(FightType::WarChess);
  AskForFight(plan);
  ASSERT_TRUE(Until([&] { return handed.size() == 1; }));
  // The battle has loaded its units but stays out of the states of an ordinary fight, since the
  // board takes over from here.
  EXPECT_EQ(TheBattle().GetCurrentStateType(), BattleStateEnum::None);
  EXPECT_TRUE(CommonMethod::GetLowMemoryDeviceOverride());

  BattleManager::Instance().ReconnectBattle(server.Shared<sample::Fights>().Room());
  ASSERT_TRUE(Until([&] { return handed.size() == 2; }));
  // The reconnect hands over both pieces anew, not just those that changed.
  EXPECT_EQ(handed, (std::vector<size_t>{2, 2}));
  EXPECT_EQ(TheBattle().GetCurrentStateType(), BattleStateEnum::None);

  EventManager::RemoveEventListener(CommonEvent::ON_WC_VIEW_2_LOGIC_HERO_LOADED, take);
  // The end of the board game has to end the battle and also take back the low memory setting that
  // was on during it.
  EventManager::TriggerEvent(CommonEvent::ON_WC_END);
  EXPECT_FALSE(CurrentBattle());
  EXPECT_FALSE(CommonMethod::GetLowMemoryDeviceOverride());
}
}
