#include "features/social_zone/NumberUtil.h"

#include "ui/widgets/NumberPad.h"

static Class<NumberUtil> numberUtilEntry{"NumberUtil"};

void NumberUtil::SetCount(int value) {
  count = value;
  getNumText = fmt::to_string(value);
  subButton->SetInteractable(count > 1);
  addButton->SetInteractable(limit < 1 || count < limit);
  onValueChange.Fire(value);
}

void NumberUtil::OnClickAdd() {
  if (limit < 1 || count < limit) SetCount(count + 1);
}
void NumberUtil::OnClickSub() {
  if (count > 1) SetCount(count - 1);
}
void NumberUtil::OnClickNum() {
  NumberPad::Open(*this, {.most = std::max(limit, 0),
                          .first = typesAnew ? 0 : *count,
                          .changed = [this](int64_t typed) { SetCount(static_cast<int>(typed)); },
                          .confirmed = {this, &NumberUtil::OnClickConfirm},
                          .tooMuch = "inputNumisMax"});
}
void NumberUtil::OnClickConfirm() {
  if (count == 0) SetCount(1);
}
