#pragma once
#include "ui/scrolling/AdsDragableItem.h"
#include "ui/scrolling/ScrollIndexBar.h"

// What the banners that place their items themselves share: the items, the dots, and the time until the next one.
class BannerPanel : public Component {
 public:
  using Items = std::vector<Handle<AdsDragableItem>>;

  Setting<float> SwitchTimeDuration{this, "SwitchTimeDuration", 4.f};
  Maybe<ScrollIndexBar> IndexBar{this, "IndexBar"};
  Rect& Content();  // holds the items, and is as large as one
  int CurIndex() const { return curIndex; }
  bool IsMoving() const { return moving; }

  void OnEnable() override { RestartTimer(); }
  static void Blank(Node& node);

 protected:
  int Count() const { return static_cast<int>(items.size()); }
  int Neighbour(int side) const { return items.empty() ? 0 : (curIndex + side + Count()) % Count(); }
  void StartOver();  // with other items
  void ShowIndex(int index);
  void RestartTimer();
  bool TakeTurn();  // whether the time for the next item has come; then it starts again

  Items items;
  int curIndex = 0;
  bool moving = false;

 private:
  Maybe<Rect> content{this, "Content"};
  double lastSwitchTime = 0;
};
