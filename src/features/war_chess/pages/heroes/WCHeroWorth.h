#pragma once
#include "engine/text/Text.h"

// The eight values of a hero on the board, by HeroPropEnum.
class WCHeroWorth : public Component {
 public:
  void Show(int heroId, int starLv, int level);
  void Show(int property, const std::string& value) { propValues[property - 1].SetText(value); }
  void Clear();

 private:
  UiList<Text> propValues{this, "propValues", 8};
};
