/*
 * Declares the panel that URHeroIntensifyTab shows instead of the step panel once the hero's star
 * is the highest.
 */
#pragma once
#include "features/heroes/intensify/URActivePropItem.h"
#include "features/heroes/intensify/URHeroIntensifyInfo.h"

// A hero with all its stars.
class URFullStarsPanel : public Component {
 public:
  void Init(const URHeroIntensifyInfo& info);

 private:
  Ui<Text> NameText{this, "NameText"}, MaxLevelText{this, "MaxLevelText"};
  Cell<URActivePropItem> PropItem{this, "PropItem"};
};
