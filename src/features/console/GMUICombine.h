#pragma once
#include "engine/widgets/Button.h"
#include "features/console/GMFunctions.h"

// A button of the developers' tools.
class GMUICombine : public Component {
 public:
  void SetData(const GMFunction& value) {
    info = &value;
    btn = std::string(value.name);
  }

 private:
  void OnBtnClick() { info->run(); }

  Ui<Button> btn{this, "btn", &GMUICombine::OnBtnClick};
  const GMFunction* info = nullptr;  // of a table
};
