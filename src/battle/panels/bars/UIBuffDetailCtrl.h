#pragma once
#include "engine/text/Text.h"

// Describes the buff whose icon lies under a finger.
class UIBuffDetailCtrl : public Component {
 public:
  void Reset() { buffDetailText.SetActive(false); }
  void OnDown(PointerEvent& event) override { OnDrag(event); }
  void OnDrag(PointerEvent& event) override;

 private:
  Ui<Text> buffDetailText{this, "buffDetailText"};
};
