#pragma once
#include "engine/templates/Ui.h"

enum class TownWidgetPlace {
  Match,  // the search for an opponent
  Boss,   // what is known of the world's boss
  Chat,   // what was said last
  Adverts
};

// What another feature shows on the town page, in a place that the page keeps for it. The feature enters its template:
//   static const TownWidget chat{TownWidgetPlace::Chat, "restobundle/Pages/TownPage/MiniChannelChat"};
// It is made with the page; OnEnable and OnDisable tell it when the page comes and goes.
class TownWidget {
 public:
  TownWidget(TownWidgetPlace place, const char* path);
  const TownWidgetPlace place;
  const char* const path;
};

class TownSlot : public Component {
 public:
  Setting<TownWidgetPlace> place{this, "place"};
  Maybe<Node> usual{this, "usual"};  // what stands there until a feature has something better
  void OnCreate() override;
};
extern template ClassInfo& ClassInfo::Of<TownSlot>();
