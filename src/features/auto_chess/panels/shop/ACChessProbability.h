#pragma once
#include "engine/input/PointerEvent.h"
#include "features/auto_chess/panels/SampleBoard.h"
#include "ui/pages/QXPage.h"

// How likely pieces of each rarity are in the shop, now and with the ship's next level. What is touched beside it gets
// the touch too.
class ACChessProbability : public QXPage {
 public:
  static void Sample() { LaySampleBoard(); }

  void DoOpen() override;
  void SetProbabilityData(int level);

 private:
  void OnClick(PointerEvent& event) override;
  void OnDown(PointerEvent& event) override;
  void OnUp(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  bool IsBeside(const PointerEvent& event) const { return event.hit.node.Get() == closeMask.Get(); }
  Node* PassOn(Call call, PointerEvent& event);  // answers who got it

  Ui<Node> currentRoot{this, "currentRoot"}, nextRoot{this, "nextRoot"};
  UiList<Text> currentLevel{this, "currentLevel", 5}, nextLevel{this, "nextLevel", 5};
  Ui<Node> closeMask{this, "closeMask"}, probRoot{this, "probRoot"};
  Handle<Node> pressedBelow;
};
