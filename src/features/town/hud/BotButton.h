#pragma once
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"

namespace msg {
struct SCSceneBattleResult;
}

struct BotKitIcon {
  static constexpr const char *OnBoting = "UI_yewai_icon_guajizhong", *OffBoting = "UI_yewai_icon_guaji";
};

// Hunts by itself in the field, and tells what it does. A convoy that the player is in tells too.
class BotButton : public Component {
 public:
  void OnBotStateChange();
  void SetBotIcon();
  void RefreshPlayerConvoyTips();
  void FieldBotBattleResult(const msg::SCSceneBattleResult& result);

 private:
  void OnEnable() override;
  void OnClickHangUp();
  void SetAutoPathTips(bool state) { AutoPathTips.SetActive(state); }
  void SetBattleTips(bool state) { BattleTips.SetActive(state); }

  Ui<Button> botBtn{this, "botBtn", &BotButton::OnClickHangUp};
  Ui<GroupSpriteKit> botImageKit{this, "botImageKit"};
  Ui<Node> bottingBattle{this, "bottingBattle"};
  Ui<Node> AutoPathTips{this, "AutoPathTips"}, BattleTips{this, "BattleTips"};
  Ui<Node> ConvoyTips{this, "ConvoyTips"}, BeConvoyTips{this, "BeConvoyTips"};
};
