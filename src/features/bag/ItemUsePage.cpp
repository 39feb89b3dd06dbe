#include "features/bag/ItemUsePage.h"

#include "base/Parse.h"

static PageClass<ItemUsePage> itemUsePageEntry{"UseItemPage", SleepingPopUp};

void ItemUsePage::OnCreate() { curTex->onChange.Add({this, &ItemUsePage::OnInputValueChange}); }

ItemUsePageParam ItemUsePage::Sample() { return {.allcoun = 24, .titl = "Small experience book"}; }

void ItemUsePage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<ItemUsePageParam>();
  InitData(param.allcoun, param.titl, param.selec);
}

void ItemUsePage::InitData(int count, const std::string& itemName, Callback<void(int)> selectResut) {
  allCount = count;
  callback = std::move(selectResut);
  title = itemName;
  ValueChange(1);
}

void ItemUsePage::ValueChange(int count) {
  curCount = std::clamp(count, 1, std::max(allCount, 1));
  curTex = text::Of(curCount);
}
void ItemUsePage::OnInputValueChange(const std::string& typed) { ValueChange(text::ParseOr(typed, 1)); }

void ItemUsePage::Affirm() {
  Close();
  callback(curCount);
}
