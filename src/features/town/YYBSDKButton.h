#pragma once
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

// What the shop that distributes the client puts on the town page: its forum and club, its wallet, or one icon.
class YYBSDKButton : public Component {
 public:
  void UpdateRedPointState(bool show);

 private:
  void OnStart() override;
  void SetOtherSDKIcon(std::string_view flag);
  void OnClickVoucherIcon();
  void OnClickCommunity();
  void OnClickVPlus();
  void OnClickSDKBtn();

  Ui<Node> yybBtns{this, "yybBtns"};
  Ui<Button> community{this, "community", &YYBSDKButton::OnClickCommunity};
  Ui<Button> vplus{this, "vplus", &YYBSDKButton::OnClickVPlus};
  Ui<Button> voucherIcon{this, "voucherIcon", &YYBSDKButton::OnClickVoucherIcon};
  Ui<Button> sdkBtn{this, "sdkBtn", &YYBSDKButton::OnClickSDKBtn};
  Ui<TextureKit> sdkIcon{this, "sdkIcon"};
  std::string clickParam;
};
extern template ClassInfo& ClassInfo::Of<YYBSDKButton>();
