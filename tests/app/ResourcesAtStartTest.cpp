#include "app/Started.h"
#include "engine/bundles/FindAsset.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"

struct ResourcesAtStart : Started {};

TEST_F(ResourcesAtStart, ThatCannotBeWrittenEndInAQuestion) {
  AllowErrors();
  const std::string writable = std::exchange(ThePaths().persistent, "/dev/null/full");
  ASSERT_TRUE(WaitFor("free space"));
  ThePaths().persistent = writable;
  PressText("OK");
  EXPECT_TRUE(Wait([] { return State() == LoginLogicType::GameLogin; }));
}

TEST_F(ResourcesAtStart, HaveTheirScriptsCheckedAfterTheTables) {
  const std::string folder = ThePaths().cache + "/loose";
  ASSERT_TRUE(WriteFile(folder + "/DLLRes/DLLData.bytes", "Forged = {}"));
  TheAssetSources().AddFolder(folder);
  ExpectError("DLLRes/DLLData is not signed by the publisher");
  ASSERT_TRUE(OpenServerPage());
  Frames(5);
}
