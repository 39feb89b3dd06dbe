/*
 * Decides at the start which of the distributor's buttons show: the yybBtns group, or else a
 * single icon looked up by channel flag. Clicks go on to PlatformSDK.
 */
#include "features/town/YYBSDKButton.h"

#include "platform/PlatformSDK.h"
#include "platform/SDKChannels.h"
#include "tables/TableConfig.h"
#include "ui/pictures/ShowPicture.h"

static Class<YYBSDKButton> yYBSDKButtonEntry{"YYBSDKButton"};

void YYBSDKButton::OnStart() {
  constexpr std::string_view withoutShop = "AND0052_TF_13", withIconOnly = "AND0052_TF_14";
  const std::string flag = PlatformSDK::GetVuvavEDOChannelFlag();
  const bool hasShop = SDKChannels::IsYYBSDK() && flag != withoutShop && flag != withIconOnly;
  // Both begin hidden: the voucher waits for UpdateRedPointState, the single icon for an entry
  // that matches.
  voucherIcon.SetActive(false);
  sdkBtn.SetActive(false);
  yybBtns->SetActive(hasShop);
  if (hasShop) {
    vplus.SetActive(PlatformSDK::isOtherLogin);
  } else {
    SetOtherSDKIcon(flag);
  }
}

// Of "flag,icon,parameter;..." the first with that flag.
void YYBSDKButton::SetOtherSDKIcon(std::string_view flag) {
  for (const auto entry : text::Split(std::string_view(TableConfig::sdkParamStr), ";")) {
    const auto parts = text::Split(entry, ",");
    // Entries without exactly three parts are passed over. For flag F, "F,pic,shop;F,x,y" gives
    // the picture pic and the parameter shop; without a match the button stays hidden and
    // clickParam unchanged.
    if (parts.size() != 3 || parts[0] != flag) continue;
    clickParam = parts[2];
    sdkBtn.SetActive(true);
    ShowPicture(*sdkIcon, TextureType::ITEM, parts[1]);
    return;
  }
}

void YYBSDKButton::UpdateRedPointState(bool show) {
  if (SDKChannels::IsAliSDK()) voucherIcon.SetActive(show);
}

void YYBSDKButton::OnClickVoucherIcon() { PlatformSDK::GetVoucherAmount(); }
void YYBSDKButton::OnClickCommunity() { PlatformSDK::OpenSDKGameCenter("community"); }
void YYBSDKButton::OnClickVPlus() { PlatformSDK::OpenSDKGameCenter("vplayer"); }
void YYBSDKButton::OnClickSDKBtn() { PlatformSDK::OpenSDKGameCenter(clickParam); }

template ClassInfo& ClassInfo::Of<YYBSDKButton>();
