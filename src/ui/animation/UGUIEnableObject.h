#pragma once
#include "engine/templates/Ui.h"

// Shows an object a while after it has been shown itself.
class UGUIEnableObject : public Component {
 public:
  Maybe<Node> enableObj{this, "enableObj"};
  Setting<float> delay{this, "delay"};
  Setting<bool> resetAfterDisable{this, "resetAfterDisable", true};  // else it does so only once
  Setting<bool> ignoreTimeScale{this, "ignoreTimeScale", true};

  void OnEnable() override { since = Now(); }
  void OnFrame() override;
  void OnDisable() override;

 private:
  double Now() const;

  double since = 0;
  bool isDone = false;
};
extern template ClassInfo& ClassInfo::Of<UGUIEnableObject>();
