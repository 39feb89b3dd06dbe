#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"

struct UpgradeTabListviewItemData {
  std::string_view icon = {};
  std::string name = {};
  double from = 0, to = 0;
};

// A level or a property before and after an upgrade.
class UpgradeTabListviewItem : public Component {
 public:
  void Refresh(const UpgradeTabListviewItemData& data);
  void RefreshFullLv(const UpgradeTabListviewItemData& data);  // there is no after

 private:
  void Show(const UpgradeTabListviewItemData& data, const std::string& after, int colorRow);

  Ui<GroupSpriteKit> icon{this, "icon"};
  Ui<Text> nameText{this, "nameText"}, fromNum{this, "fromNum"}, toNum{this, "toNum"};
  Ui<Node> arrow{this, "arrow"};
};
