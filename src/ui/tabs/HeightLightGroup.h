#pragma once
#include "engine/templates/Ui.h"

class HeightLightItem;

// Buttons below of which one is highlighted. That one cannot be pressed again, and the others not for a moment.
class HeightLightGroup : public Component {
 public:
  Setting<float> clickIntervalTimes{this, "clickIntervalTimes", 0.3f};

  void Register(HeightLightItem& item);  // gives it its id
  void OnItemClick(int id);

  void OnDisable() override { UnlockOthers(); }

 private:
  Routine UnlockLater();
  void UnlockOthers();

  std::map<int, Handle<HeightLightItem>> allItems;
  int index = 10000, lastClickId = -1;
};
