#pragma once
#include "engine/text/Text.h"

class BuffIcon;

// Describes the buff whose icon lies under a finger.
class UIBuffDetailCtrl : public Component {
 public:
  void Reset();
  void OnDown(PointerEvent& event) override { OnDrag(event); }
  void OnDrag(PointerEvent& event) override;
  void OnFrame() override;  // the description goes with its buff

 private:
  Ui<Text> buffDetailText{this, "buffDetailText"};
  Handle<BuffIcon> curBuffIcon;
};
