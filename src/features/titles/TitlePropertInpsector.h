#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"

class TitlePropertyCell : public Component {
 public:
  void InitCell(int propertyId, int propertyValue);
  void SetSpriteKitActive(bool isShow);

 private:
  Ui<GroupSpriteKit> spriteKit{this, "spriteKit"};
  Ui<Text> nameText{this, "nameText"}, propertText{this, "propertText"};
};

// What a title or a collection adds to the crew: up to four properties.
class TitlePropertInpsector : public Component {
 public:
  void RefreshPropertyInspector(const std::vector<std::string>& dataPairs);  // each "property,value"
  void SetAllItemSpriteKitActive(bool isShow);

 private:
  UiList<TitlePropertyCell> propertyCells{this, "propertyCells", 4};
};
extern template ClassInfo& ClassInfo::Of<TitlePropertInpsector>();
