#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct HomeBuildingGridArea;
}

// A building at the level that it is being taken to, and how long that takes.
class HomeBuildingInfo : public Component {
 public:
  void SetItem(const msg::HomeBuildingGridArea& grid);
  void RefreshTime(const msg::HomeBuildingGridArea& grid);

 private:
  Ui<Text> buildingName{this, "buildingName"}, buildingLevel{this, "buildingLevel"};
  Ui<Text> buildingDesc{this, "buildingDesc"}, buildTime{this, "buildTime"};
  Ui<TextureKit> icon{this, "icon"};
};
