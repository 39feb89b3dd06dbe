#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "ui/pictures/TextureKit.h"

// One kind of resource to choose.
class PickCell : public Component {
 public:
  void SetMedicCell(int type, Callback<void(int)> SelectAction);

 private:
  void OnChoose(bool isOn);

  Ui<TextureKit> medicIcon{this, "medicIcon"};
  Ui<Text> medicName{this, "medicName"}, medicType{this, "medicType"};
  Ui<Node> busy{this, "busy"};  // while it is being gathered
  Ui<Toggle> toggle{this, "toggle", &PickCell::OnChoose};
  int autoType = 0;
  Callback<void(int)> SelectAction;
};
