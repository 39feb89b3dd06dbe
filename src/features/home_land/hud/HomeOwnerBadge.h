#pragma once
#include "engine/widgets/Button.h"
#include "features/home_land/HomeLand.h"
#include "ui/pictures/TextureKit.h"

// Whose home land it is, how it does, and how long nobody can plunder it.
class HomeOwnerBadge : public Component {
 public:
  void Show(const HomeLand& home, int lobbyLevel);

 private:
  void OnEnable() override;
  void SetProtectTime();
  void OnClickProtectSign() { protectTips.SetActive(!protectTips->Active()); }

  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, homeLevel{this, "homeLevel"};
  Ui<Text> prosperity{this, "prosperity"}, warValue{this, "warValue"};
  Ui<Button> protectSign{this, "protectSign", &HomeOwnerBadge::OnClickProtectSign};
  Ui<Text> protectTime{this, "protectTime"};
  Ui<Node> protectTips{this, "protectTips"};
};
