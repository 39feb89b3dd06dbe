#pragma once
#include "data/activities/RechargePageParam.h"
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "framework/effects/CommonEffectResId.h"
#include "ui/red_points/RedPointComponent.h"

struct TableGiftLeftType;

// A tab of the recharge page. Its outline has the fixed ones; those for groups of gifts are made as the server lists
// them.
class RechargeTabItem : public Component {
 public:
  Setting<RechargeEnum> TapType{this, "TapType"};
  int groupTabId = 0;  // of a group of gifts
  Callback<void()> onChoose;

  void InitData(const TableGiftLeftType& data, bool hasEffect);

  Ui<Toggle> toggle{this, "toggle", &RechargeTabItem::OnChange};

 private:
  void OnChange(bool isOn) {
    if (isOn) onChoose();
  }
  void OnEnable() override;
  void OnDestroy() override;
  Routine LoadAndPlayCloudParticle();

  // Of a group only.
  Maybe<Text> selectTitle{this, "selectTitle"};
  Maybe<RedPointComponent> redPoint{this, "redPoint"};
  Maybe<Node> effectParent{this, "effectParent"};
  CommonEffectResId effect{};  // around the tab, loaded once that is seen
  bool hasLoadedEffect = false;
};
