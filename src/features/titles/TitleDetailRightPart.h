#pragma once
#include "engine/widgets/Toggle.h"
#include "features/titles/TitlePropertInpsector.h"
#include "protocol/titles.h"

struct TableTitle;

// All about the title that is looked at.
class TitleDetailRightPart : public Component {
 public:
  void Refresh(int titleId, const msg::Ref<msg::TitleDetail>& detail);

 private:
  void OnCreate() override;
  static std::string TimeLeft(const msg::TitleDetail& detail);
  static std::string GetIntFormat(int number);

  UiList<Toggle> tips{this, "tips", 3};
  Ui<Text> titleNameText{this, "titleNameText"}, leftTimeText{this, "leftTimeText"}, coinProcess{this, "coinProcess"};
  Ui<Text> getDes{this, "getDes"}, desContent{this, "desContent"};
  Ui<TitlePropertInpsector> propertyInspector{this, "propertyInspector"};
  Ui<Node> leftTimePanelRect{this, "leftTimePanelRect"}, notGetTip{this, "notGetTip"};
};
