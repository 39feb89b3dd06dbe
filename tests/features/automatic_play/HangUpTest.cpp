#include <gmock/gmock.h>

#include "battle/results/screens/FieldBotResult.h"
#include "kit/FindShown.h"
#include "kit/game/InBattle.h"
#include "kit/game/Sent.h"
#include "local_servers/state/World.h"
#include "protocol/scene.h"
#include "scene/LogicBotManager.h"
#include "ui/pages/PageManager.h"

namespace {
struct HangUp : InBattle {
  void TearDown() override {
    LogicBotManager::breakDownBotting();
    InBattle::TearDown();
  }
  int Kills() {
    OpenPage("NewBotMonster");
    Advance(0.5);
    Press("NewBotMonster/progBtn");
    Advance(0.5);
    const auto shown = FindShown("SelectTargetExplainPage/killMonsterCount")->Get<Text>()->GetText();
    ClosePage("SelectTargetExplainPage");
    ClosePage("NewBotMonster");
    return std::stoi(shown);
  }
};
}

TEST_F(HangUp, HuntsUnseenShowsWhatItBringsAndGoesOn) {
  GivenScene(field);
  const int before = Kills();
  LogicBotManager::Instance().OnBotMonsterClick("Shore crab", 5);
  ASSERT_TRUE(Until([&] { return sample::WorldOf(server).Step(), !FindAll<FieldBotResult>().empty(); }, 60));
  EXPECT_FALSE(CurrentBattle());
  ASSERT_TRUE(Until([&] { return Sent<msg::CSScenePreBattle>(server) == 2; }, 60));
  LogicBotManager::breakDownBotting();
  EXPECT_EQ(Kills(), before + 1);
}
