/*
 * Opens a page of rewards with extra details beside them and fills its widgets from those. Show
 * packs the details into a shared object within the page's parameters, and SpecialProcess takes
 * them out again and keeps the callback that GoOn runs.
 */
#include "features/idle_sailing/rewards/SeaHangGetPage.h"

#include "data/common/Currencies.h"
#include "ui/effects/UIEffectManager.h"

static const PageClass<SeaHangGetPage> seaHangGetPageEntry{"SeaAutoGetPage", PopUp};

void SeaHangGetPage::Show(const ItemList& rewards, GetPageParamForKRAHangUp extra) {
  OpenPage("SeaAutoGetPage", GetPageParam{.type = GetPageType::KRAHangUpReward,
                                          .rewardList = rewards,
                                          .extraParam = std::make_shared<GetPageParamForKRAHangUp>(std::move(extra))});
}

SeaHangGetPage::Parameter SeaHangGetPage::Sample() {
  auto extra = std::make_shared<GetPageParamForKRAHangUp>();
  extra->botTime = "02:00:00";
  // Both flags and a count above zero are needed for the sample to show all optional parts.
  extra->showRemainTimes = extra->showSpeedUpBtn = true;
  extra->remainTimes = 2;
  extra->costNum = "50";
  extra->coinUIName = CommonMethod::GetCoinUIIcon(msg::ItemBaseType::DIAMOND);
  auto param = GetPage::Sample();
  param.type = GetPageType::KRAHangUpReward;
  param.extraParam = extra;
  return param;
}

void SeaHangGetPage::SpecialProcess() {
  // Extras of another type or none at all give the defaults, which hide the time, the count and
  // the button.
  const auto* given = dynamic_cast<GetPageParamForKRAHangUp*>(Params().Get<GetPageParam>().extraParam.get());
  const auto extra = given ? *given : GetPageParamForKRAHangUp();
  continueCallback = extra.continueCallback;
  timeObj.SetActive(!extra.botTime.empty());
  botTimeTxt = extra.botTime;
  remainTimesObj.SetActive(extra.showRemainTimes);
  remainTimesTxt = text::Of(extra.remainTimes);
  // With 0 left the count is still shown but the button is not.
  speedUpBtnObj.SetActive(extra.showSpeedUpBtn && extra.remainTimes > 0);
  costNumTxt = extra.costNum;
  spriteKit = extra.coinUIName;
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_SeaHangCongratulation, getEffectAnchor,
                                       &GetPage::OnEffectShowCallback);
}

void SeaHangGetPage::GoOn() {
  // The copy keeps the callback alive while it runs, even if the member is replaced meanwhile.
  const auto next = continueCallback;
  next();
  Close();
}
