#pragma once
#include "engine/templates/Ui.h"

// Holds the player back while a reply is awaited, and shows that only if it takes a while.
class NetMask : public Component {
 public:
  Ui<Node> maskInfo{this, "maskInfo"};

  void OnEnable() override { Run(ShowLater()); }
  void OnDisable() override { maskInfo->SetActive(false); }

 private:
  Routine ShowLater();
};
