#include "features/bag/CommonUseItemPage.h"

static PageClass<CommonUseItemPage> commonUseItemPageEntry{"CommonUseItemPage", SleepingPopUp};

void CommonUseItemPage::DoOpen() {
  QXPage::DoOpen();
  if (Params().IsNone()) return Close();
  param = Param<CommonUseItemPageParams>();
  const auto orUse = [](const std::string& text) { return text.empty() ? T("Use_Num") : text; };
  titleTop = orUse(param.titleTop);
  title = param.title;
  buttonText = orUse(param.titlebutton);
  OnValueChanged(1);
}

void CommonUseItemPage::OnValueChanged(int count) {
  curUseItemCount = count;
  countText = count;
}

// Up to as many attempts as the mode has room for, or as there are items.
void CommonUseItemPage::Add(int step) {
  const int room = std::max(param.maxUseItemCount - param.surplusFightTimes, 1);
  if (param.haveItemCount < room) {
    OnValueChanged(std::max(param.haveItemCount, 1));
    return Tip(T("CommonUseItemTips", param.title));
  }
  if (curUseItemCount + step > room) Tip(T("CommonUseItemMaxTips"));
  OnValueChanged(std::min(curUseItemCount + step, room));
}

void CommonUseItemPage::OnSureBtn() {
  param.useItemCallBackFunc(curUseItemCount);
  Close();
}
