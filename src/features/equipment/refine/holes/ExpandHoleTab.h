/*
 * Declares the tab that expands holes, whose single tries and loops share one routine and one set
 * of flags. Presses and the loop event lead to Begin, and the piece in data is replaced after each
 * attempt.
 */
#pragma once
#include "data/heroes/EquipData.h"
#include "features/equipment/refine/ForgeCost.h"
#include "features/equipment/refine/holes/HoleStrip.h"
#include "features/equipment/refine/RefineTabTemplete.h"

// The tab that tries to make holes beyond those that a piece comes with, once or again and again.
class ExpandHoleTab : public RefineTabTemplete {
 public:
  void InitTab(int64_t guid) override;
  void Refresh() override;

 private:
  void OnEnable() override;
  void SetItem();
  void OnExtendHole() { Begin(1, 0); }
  void OnStartLoopExpand(int attempts, int holes) { Begin(attempts, holes); }
  void OnClickQuickExpand();
  void OnSkipLoopExpand();
  // A targetHoles above 0 makes it a loop, which may end before the attempts are used up.
  void Begin(int attempts, int targetHoles);
  Routine Expand(int attempts, int targetHoles);  // 0: a single attempt
  Routine PlayEffects(bool isSuccess);
  void EndLoop();

  Ui<Text> posLabel{this, "posLabel"}, sucess{this, "sucess"}, loopNumText{this, "loopNumText"};
  Ui<Text> loopExpandText{this, "loopExpandText"};
  Ui<HoleStrip> holes{this, "holes"};
  Ui<ForgeCost> cost{this, "cost"};
  Ui<Button> expandBtn{this, "expandBtn", &ExpandHoleTab::OnExtendHole};
  Ui<Button> loopBtn{this, "loopBtn", &ExpandHoleTab::OnClickQuickExpand};
  Ui<Button> skipBtn{this, "skipBtn", &ExpandHoleTab::OnSkipLoopExpand};
  std::shared_ptr<EquipData> data;
  // isBusy bars a second run, isStopped ends the loop before its next attempt and isSkip drops the
  // effects. EndLoop clears all three.
  bool isBusy = false, isStopped = false, isSkip = false;
};
