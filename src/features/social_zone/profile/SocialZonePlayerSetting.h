#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "protocol/social_zone.h"

// What others may see of the player, and who may write on their board. Changes are sent as it closes.
class SocialZonePlayerSetting : public Component {
 public:
  void OnCreate() override;

 private:
  void OnClickSetting();
  void OnClickSettingMask();
  void Refresh(const msg::Ref<msg::Permission>& permission);
  msg::Permission CreatePermission() const;

  Ui<Button> settingButton{this, "settingButton", &SocialZonePlayerSetting::OnClickSetting};
  Ui<Node> setting{this, "Setting"};
  Ui<Button> settingMaskButton{this, "settingMaskButton", &SocialZonePlayerSetting::OnClickSettingMask};
  Ui<Button> doneButton{this, "doneButton", &SocialZonePlayerSetting::OnClickSettingMask};
  UiList<Toggle> choices{this, "choices", 5};
  msg::Ref<msg::Permission> data;
};
