#pragma once
#include "engine/templates/Ui.h"
#include "protocol/Ref.h"

class EquipData;
namespace msg {
struct Hole;
}

// A hole for a gem, as lists and cards show it.
class UIGemsItem : public Component {
 public:
  // Without a hole there: whether the piece could get one more by expanding.
  void SetHoleSate(int holeIndex, const msg::Ref<msg::Hole>& hole, const EquipData* data);

 private:
  Ui<Node> empty{this, "empty"}, have{this, "have"}, gem{this, "gem"}, notExpand{this, "notExpand"};
  Ui<Node> expandEmpty{this, "expandEmpty"}, expandHave{this, "expandHave"}, canNotExpand{this, "canNotExpand"};
};
