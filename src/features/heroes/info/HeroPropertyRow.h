#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"

// One property of a hero in a list: what it is, how much of it there is, and what would be gained.
class HeroPropertyRow : public Component {
 public:
  void Show(int property, const std::string& value, const std::string& gain = "");
  void Show(int property, double value, const std::string& gain = "");
  void Set(std::string_view iconName, const std::string& name, const std::string& value, const std::string& gain);
  void SetLowered(bool isLowered);  // something takes a part of it away

  static std::string Written(int property, double value);  // whole, or in per cent

 private:
  Maybe<GroupSpriteKit> icon{this, "icon"};
  Ui<Text> propName{this, "propName"};
  Maybe<Text> propNum{this, "propNum"}, proAdd{this, "proAdd"};
};
