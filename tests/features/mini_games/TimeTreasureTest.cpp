#include <gmock/gmock.h>

#include "features/mini_games/time_treasure/TimeTreasureChooseThreeTips.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "tables/TableTimeLimitTreasureReward.h"
#include "ui/widgets/Spawn.h"

namespace {
struct TimeTreasure : Paged {};

TEST_F(TimeTreasure, ListsEachThingOnceWithItsWholeCount) {
  GivenSamples();
  GivenRows(tableTimeLimitTreasureRewardDao,
            {{.id = 1, .type = 1, .reward = "1001,211001,5"}, {.id = 2, .type = 1, .reward = "1001,211001,3;5,0,100"}});
  auto& tips =
      *Spawn<TimeTreasureChooseThreeTips>("restobundle/pages/TimeTreasureChooseThreeTips", *Find("/GameMain/Canvas"));
  atEnd.push_back([node = Handle<Node>(tips.node)] { DestroyNow(node); });
  for (int times = 0; times < 2; ++times) {
    tips.SetData(1, "Sunken treasure");
    Frames(2);
    EXPECT_THAT(Texts(), testing::IsSupersetOf({"Sunken treasure", "8", "100"}));
    EXPECT_EQ(FindShown("content")->GetAllBelow<CommonIcon>(false).size(), 2u);
  }
  Press("confirmBtn");
  EXPECT_FALSE(tips.node.Active());
}
}
