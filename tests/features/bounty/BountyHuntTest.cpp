#include <gmock/gmock.h>

#include "battle/BattleManager.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/BountyHuntManager.h"
#include "kit/FindShown.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "protocol/bounty_and_prison.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameNpcManager.h"
#include "story/dialogs/DialogHelper.h"
#include "tables/TableConfig.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::HasSubstr;

constexpr int constable = 100141;

struct BountyHuntTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenScene(InScene::town, getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
  }
  static BountyHuntManager& Hunt() { return BountyHuntManager::Instance(); }
  void Tap(std::string_view path) {
    Press(path);
    Frames(4);
  }
  void TellTheConstable(std::initializer_list<std::string_view> choices) {
    JoyStickManager::NotifyClickObj(*GameNpcManager::Instance().FindNpcByNpcId(constable));
    ASSERT_TRUE(Until([] { return DialogHelper::IsDialogOpen(); }));
    Advance(3);
    for (const auto choice : choices) {
      Tap(fmt::format("Choice[Option]-{}", choice));
      Advance(1);
    }
  }
  void WorldGoesOn(float seconds) {
    for (float passed = 0; passed < seconds; passed += 0.5f) {
      sample::WorldOf(server).Step();
      Advance(0.5f);
    }
  }
};

TEST_F(BountyHuntTest, WhoIsHuntedIsFoundArrestedAndLedToPrison) {
  TellTheConstable({"1001701-4"});
  KeepPicture("hunt_wanted");
  Advance(1);
  KeepPicture("hunt_wanted_all");
  Tap("wanted/playerItem(Clone)/card");
  KeepPicture("hunt_zoom");
  Tap("acceptBtn");
  KeepPicture("hunt_accepted");
  ASSERT_EQ(Data<BountyHuntData>().AcceptedPersonList.size(), 1u);
  ClosePage("BountyHuntPage");
  Frames(3);
  KeepPicture("hunt_town");

  Tap("bountyHuntButton");
  KeepPicture("hunt_notice");
  Tap("goHuntButton");
  ASSERT_TRUE(Until([] { return CurrentBattle(); }, 120));
  ASSERT_TRUE(PlayToResult());
  KeepPicture("hunt_won");
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return PageManager::Instance().IsOpen("ConvoyPromptPage"); }));
  KeepPicture("hunt_prompt");
  Tap("convoyButton");
  EXPECT_TRUE(Until([] { return Hunt().IsPlayerInConvoy; }));
  Frames(3);
  KeepPicture("hunt_convoy");
  WorldGoesOn(50);
  EXPECT_FALSE(Hunt().IsPlayerInConvoy);
  EXPECT_EQ(Data<BountyHuntData>().AcceptedPersonList[0]->state, msg::BountyHuntState::FINISH);
}
}
