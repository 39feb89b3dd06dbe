#include "features/social_zone/NumberPad.h"

static Class<NumberPad> numberPadEntry{"NumberPad"};

void NumberPad::Init(Callback<void(int)> change, Callback<void()> confirm) {
  changeCallback = std::move(change);
  confirmCallback = std::move(confirm);
}

void NumberPad::Show(int most, int least, int current) {
  maxNum = most;
  minNum = least;
  curNum = current;
  node.SetActive(true);
}

void NumberPad::OnCreate() {
  for (int i = 0; i < digits.Count(); ++i) {
    const int digit = (i + 1) % 10;
    digits[static_cast<size_t>(i)].onClick.Add([this, digit] { OnInputNum(digit); });
  }
}

void NumberPad::OnInputNum(int digit) { Change(int64_t{curNum} * 10 + digit); }
void NumberPad::OnDel() { Change(curNum / 10); }
void NumberPad::OnInputMax() { Change(maxNum); }

void NumberPad::Change(int64_t number) {
  curNum = static_cast<int>(number > maxNum ? maxNum : std::max<int64_t>(number, minNum));
  changeCallback(curNum);
}
