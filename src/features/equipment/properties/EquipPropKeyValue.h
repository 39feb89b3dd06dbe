#pragma once
#include "data/common/Properties.h"
#include "engine/text/Text.h"
#include "engine/widgets/Theme.h"
#include "ui/tweens/UGUITweener.h"

struct RefinePropValue;

// One property of a piece of equipment: its name, its value, and whether another piece has more or less of it.
// Shares of one are percent: 0.15 is shown as 15 %.
class EquipPropKeyValue : public Component {
 public:
  // Callers give percents as such: 15.
  void SetKeyValue(int key, double value, bool isPercent, bool isNeedAdd, double promoteValue = 0);
  void SetKeyValue(const std::string& key, double value, bool isPercent, const std::string& color);  // "<i>{0}</i>"
  void SetKeyValue(const std::string& key, const std::string& value) { Show(key, value); }
  void SetKeyValue(const CommonMethod::PropStrStruct& prop, bool isNeedAdd);
  void SetKeyValue(const RefinePropValue& prop);
  void SetKey(const std::string& key) { Show(key, ""); }
  void SetOtherText(const std::string& text) { otherText = text; }
  static double GetPropValue(bool isPercent, double value) { return isPercent ? value * 100 : value; }

  // Marks the row where the piece has more or less of the property than the one that is worn. These take shares.
  void CompareBaseProp(double equipedNum, double currentNum, bool isPercent);
  void CompareReIdentityBaseProp(double equipedNum, double currentNum, bool isPercent);  // only what the other has too

  Maybe<UGUITweener> slideIn{this, "slideIn"};

 protected:
  void Show(const std::string& key, const std::string& value);
  static std::string ValueText(double value, bool isPercent);  // "?" for none

 private:
  void Mark(bool isMore, bool isLess);

  Ui<Text> keyText{this, "keyText"}, valueText{this, "valueText"};
  Ui<Text> otherText{this, "otherText"};
  Ui<Node> up{this, "up"}, down{this, "down"}, isRareObj{this, "isRareObj"};
  Setting<Color> defaultColor{this, "defaultColor", theme::Ink}, notGetColor{this, "notGetColor", theme::SoftInk};
};
