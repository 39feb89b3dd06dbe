#pragma once
#include "engine/widgets/InputField.h"
#include "ui/pages/QXPage.h"

enum class TransferType;

// For developers: goes to any scene or line, by its number. Only `./run --page SceneTest` opens it.
class SceneTest : public QXPage {
 public:
  void TransferScene();
  void TransferLine();
  void TransferSceneStart(int type);  // a TransferType

 private:
  void Transfer(TransferType type, const std::string& number);

  Ui<InputField> sceneIdInput{this, "sceneIdInput"}, lineIdInput{this, "lineIdInput"};
  Ui<Button> sceneBtn{this, "sceneBtn", &SceneTest::TransferScene}, lineBtn{this, "lineBtn", &SceneTest::TransferLine};
};
