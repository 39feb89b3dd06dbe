/*
 * Tests the pages where a name is typed, ChangeNamePage and TeamNamePage. Rename fills the field
 * and confirms, and whether a CSPlayerRename went out tells if the name was accepted.
 */
#include "data/player/PlayerData.h"
#include "features/player/CaptainTest.h"
#include "kit/GivenRows.h"
#include "protocol/login.h"
#include "protocol/system.h"
#include "render/cameras/CameraController.h"
#include "tables/TableConfig.h"

namespace {
using testing::Contains;

struct Names : CaptainTest {
  void Rename(const std::string& name) {
    Write("InputField", name);
    Tap("okBtn");
  }
};
}

TEST_F(Names, MeasureFourToTwelveWhereOtherLettersCountTwice) {
  Open("ChangeNamePage");
  KeepPicture("rename");
  EXPECT_EQ(FindShown("InputField")->Get<InputField>()->GetText(), Me().playerName);
  // "Abe" measures 3 and "Thirteenchars" 13. Seven Chinese characters measure 14 and one measures
  // 2, while the two below make exactly 4. The present name is refused too.
  for (const auto* refused : {"", "Abe", "Thirteenchars", "海賊王海賊王海", "海", Me().playerName.c_str()})
    Rename(refused);
  EXPECT_FALSE(server.Last<msg::CSPlayerRename>());
  Rename("海賊");
  EXPECT_EQ(server.Last<msg::CSPlayerRename>()->name, "海賊");
  EXPECT_EQ(Me().playerName, "海賊");
  EXPECT_FALSE(PageManager::Instance().IsOpen("ChangeNamePage"));
}

TEST_F(Names, TakeACard) {
  // Names an item the sample player does not have, so the rename stops before the server.
  Given(TableConfig::renameCardItemId, 1);
  Open("ChangeNamePage");
  Rename("Marlowe");
  EXPECT_FALSE(server.Last<msg::CSPlayerRename>());
  EXPECT_THAT(Texts(), Contains("No rename card"));
}

TEST_F(Names, HideTheDevelopersCommands) {
  Open("ChangeNamePage");
  Rename("[DEBUG]:HideFPS");
  EXPECT_FALSE(Find("/GameMain/Canvas/FPSText"));
  // Blanks around a command do not matter.
  Rename("[DEBUG]: ShowFPS ");
  EXPECT_TRUE(Find("/GameMain/Canvas/FPSText"));
  Rename("[DEBUG]:HideFPS");
  EXPECT_FALSE(FindShown("FPSText"));
  Rename("[DEBUG]:CamDebugModeOn");
  // Reads the switch and turns it off again, since it is static and would stay on for later tests.
  EXPECT_TRUE(std::exchange(CameraController::FULL_CAMERA_DEBUG, false));
  EXPECT_FALSE(server.Last<msg::CSPlayerRename>());
}

TEST_F(Names, OfANewCaptainCostNothingAndAreReportedOnce) {
  Given(TableConfig::renameCardItemId, 0);
  for (const bool isKnown : {false, true}) {
    Me().submitedFlag = isKnown;
    // Without this the upload of the first round would still be found in the second, where none
    // may happen.
    server.Forget();
    Open("TeamNamePage");
    KeepPicture("first_name");
    Tap("randomBtn");
    const std::string name = FindShown("InputField")->Get<InputField>()->GetText();
    EXPECT_NE(name, "");
    server.Answer([](const msg::CSPlayerRename& asked) { return msg::SCPlayerRename{asked.name}; });
    Tap("okBtn");
    EXPECT_EQ(Me().playerName, name);
    EXPECT_EQ(server.Last<msg::CSUploadSubmitFlag>() != nullptr, !isKnown);
    EXPECT_FALSE(PageManager::Instance().IsOpen("TeamNamePage"));
  }
}
