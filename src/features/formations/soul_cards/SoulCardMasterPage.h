#pragma once
#include "features/equipment/properties/EquipPropKeyValue.h"
#include "ui/pages/QXPage.h"

// What a hero gains whose cards are all of one quality.
class SoulCardMasterItem : public Component {
 public:
  Setting<int> cardQuality{this, "cardQuality"};  // 0 to 3
  void SetActiveState(bool isActive);
  void OnCreate() override;
  static std::string ShownValue(int property, double value);

 private:
  Ui<Node> activeState{this, "activeState"}, unActiveState{this, "unActiveState"};
  Cell<EquipPropKeyValue> pref{this, "pref"};
};

class SoulCardMasterPage : public QXPage {
 public:
  using Parameter = int64_t;  // the hero's guid
  static Parameter Sample();
  void DoOpen() override;

 private:
  UiList<SoulCardMasterItem> cardMasters{this, "cardMasters", 4};
};
