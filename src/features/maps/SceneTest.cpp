#include "features/maps/SceneTest.h"

#include "base/Parse.h"
#include "scene/SceneManager.h"

// Opened by developers: ./run --page SceneTest
static PageClass<SceneTest> sceneTestEntry{
    "SceneTest", PopUp, {{"TransferSceneStart", &SceneTest::TransferSceneStart}}};

void SceneTest::TransferScene() { Transfer(TransferType::Transfer_Scene, sceneIdInput->GetText()); }
void SceneTest::TransferLine() { Transfer(TransferType::Transfer_Line, lineIdInput->GetText()); }

void SceneTest::TransferSceneStart(int type) {
  if (type == std::to_underlying(TransferType::Transfer_Line)) {
    TransferLine();
  } else {
    TransferScene();
  }
}

void SceneTest::Transfer(TransferType type, const std::string& number) {
  const auto id = text::Parse<int>(number);
  if (!id) return Tip("That is no number");
  Close();
  SceneManager::TransferSceneWithBar(type, *id, 0, true);
}
