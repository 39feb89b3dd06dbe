#pragma once
#include "battle/results/RewardItemInfo.h"
#include "ui/icons/SharedIcon.h"

// Rewards that fly out of a chest into a row, one after the other; then the way on shows. It covers its screen:
//   rewardPanel.cover.hidden @/restobundle/UI/FightResult/RewardPanel
class RewardPanel : public Component {
 public:
  // Both show the panel. The first fills it only once, until `ResetState`.
  void SetData(const ItemList& rewards, bool IsCombine, Callback<void()> whenClosed);
  void SetData(const CommonMethod::IconSprites& sprites, Callback<void()> whenClosed, bool autoHide, float duration);
  void NextClick();
  void ClickShowBox();  // all land at once
  void ResetState();

 private:
  void Clear();
  void GetDetailItemInfo(const msg::ItemBase& item);
  Routine FlyIn(float duration);
  void Launch(Node& icon, float duration);
  Routine LandAll();
  Routine CloseByItself();

  Cell<RewardItemInfo> prefabIcon{this, "prefabIcon"};
  Ui<Node> effectPos{this, "effectPos"};  // the chest
  Ui<Button> nextObj{this, "nextObj", &RewardPanel::NextClick};
  Ui<Button> ClickBoxShowButton{this, "ClickBoxShowButton", &RewardPanel::ClickShowBox};
  std::vector<Handle<Node>> places, icons;
  Callback<void()> clickCall;
  Running flying;
  bool once = false, rewardState = false;  // filled; hurried
};
