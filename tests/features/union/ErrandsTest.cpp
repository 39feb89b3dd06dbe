/*
 * Follows the town's hint to the union errand it leads to and checks that the hint goes out once
 * the task has been taken.
 */
#include "data/union/UnionData.h"
#include "features/tasks/TaskData.h"
#include "kit/game/InGame.h"
#include "kit/game/TapAndRead.h"
#include "protocol/union_buildings.h"

namespace {
struct ErrandsFromTown : InGame {
  static const TaskLocal* Errand() {
    return TaskData::Instance().FindTask(
        [](const TaskLocal& task) { return task.taskType == msg::TaskType::UNION_TASK; });
  }
};

TEST_F(ErrandsFromTown, TheTownsHintLeadsToTheClerkOfTheManor) {
  ASSERT_TRUE(Wait([] { return Data<UnionData>().haveUnionTask; }));
  Pass(1);
  Tap("UnionTask");
  // Game time must pass between two looks, or the task would not arrive.
  ASSERT_TRUE(Wait([&] { return Pass(0.2), Errand() != nullptr; }));
  EXPECT_FALSE(Data<UnionData>().haveUnionTask) << "one after the other";
  EXPECT_EQ(Data<UnionData>().leftTaskHaveDo, 1);
}
}
