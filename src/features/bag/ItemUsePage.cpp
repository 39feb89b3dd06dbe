#include "features/bag/ItemUsePage.h"

#include "base/Parse.h"

static PageClass<ItemUsePage> entry{"UseItemPage", PopUp};

void ItemUsePage::DoOpen() {
  QXPage::DoOpen();
  title = Param<ItemUsePageParam>().titl;
  ValueChange(1);
}

void ItemUsePage::ValueChange(int count) {
  curCount = std::clamp(count, 1, std::max(Param<ItemUsePageParam>().allcoun, 1));
  curTex = text::Of(curCount);
}
void ItemUsePage::OnInputValueChange(const std::string& typed) { ValueChange(text::ParseOr(typed, 1)); }

void ItemUsePage::Affirm() {
  const auto select = Param<ItemUsePageParam>().selec;
  Close();
  if (select) select(curCount);
}
