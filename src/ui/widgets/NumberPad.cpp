#include "ui/widgets/NumberPad.h"

#include "ui/boxes/Confirm.h"
#include "ui/pages/Page.h"
#include "ui/widgets/Spawn.h"

static Class<NumberPad> numberPadEntry{"NumberPad"};

void NumberPad::Open(const Component& asker, Typing typing) {
  Page* page = asker.node.GetAbove<Page>();
  if (!page) return Log::Error("{} asks for an amount outside of a page", asker.node.Name());
  auto* pad = page->node.GetBelow<NumberPad>(true);
  if (!pad) pad = Spawn<NumberPad>("restobundle/pages/NumberPad", page->node);
  if (pad) pad->Show(std::move(typing));
}

void NumberPad::OnCreate() {
  for (int i = 0; i < digits.Count(); ++i) {
    const int digit = (i + 1) % 10;
    digits[static_cast<size_t>(i)].onClick.Add([this, digit] { Type(digit); });
  }
}

void NumberPad::Show(Typing wanted) {
  typing = std::move(wanted);
  typed = typing.first != 0 ? std::optional(typing.first) : std::nullopt;
  entry = typed.value_or(0);
  node.SetIndex(-1);
  node.SetActive(true);
}

void NumberPad::Type(int digit) {
  const int64_t before = typed.value_or(0);
  if (before == 0 && digit == 0) return;
  const bool isTooMuch = before > typing.most / 10 || before * 10 + digit > typing.most;
  if (isTooMuch && typing.tooMuch) Tip(T(typing.tooMuch));
  Change(isTooMuch ? typing.most : before * 10 + digit);
}

void NumberPad::OnDel() { Change(typed.value_or(0) / 10); }

void NumberPad::OnConfirm() {
  if (!typed || *typed < typing.least) Change(typing.least);
  node.SetActive(false);
  typing.confirmed();
}

void NumberPad::Change(int64_t number) {
  typed = number;
  entry = number;
  typing.changed(number);
}
