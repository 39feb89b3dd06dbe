#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"

// A figure of a ship, now and after her next refit.
class ReformCell : public Component {
 public:
  void SetValue(std::string_view iconName, std::string_view propName, const std::string& now, const std::string& next);
  void Refresh(const std::string& now, const std::string& next);

 private:
  Ui<Text> nameText{this, "nameText"}, curValueText{this, "curValueText"}, nextValueText{this, "nextValueText"};
  Ui<GroupSpriteKit> icon{this, "icon"};
};
extern template ClassInfo& ClassInfo::Of<ReformCell>();
