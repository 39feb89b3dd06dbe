#include "features/social_zone/NumberUtil.h"

static Class<NumberUtil> numberUtilEntry{"NumberUtil"};

void NumberUtil::OnCreate() { keyBoard->Init({this, &NumberUtil::SetCount}, {this, &NumberUtil::OnClickConfirm}); }

void NumberUtil::SetCount(int value) {
  count = value;
  getNumText = fmt::to_string(count);
  onValueChange.Fire(count);
}

void NumberUtil::OnClickAdd() {
  if (limit < 1 || count < limit) SetCount(count + 1);
}
void NumberUtil::OnClickSub() {
  if (count > 1) SetCount(count - 1);
}
void NumberUtil::OnClickNum() { keyBoard->Show(std::max(limit, 0), 0, count); }
void NumberUtil::OnClickConfirm() {
  if (count == 0) SetCount(1);
  keyBoard->Hide();
}
