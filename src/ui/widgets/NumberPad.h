#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// Keys to type an amount with. They lie over the page until OK, or a press beside them:
//   NumberPad::Open(*this, {.most = 99, .changed = {this, &Shop::SetCount}});
class NumberPad : public Component {
 public:
  struct Typing {
    int64_t most = 0, least = 0;
    int64_t first = 0;                     // 0: nothing has been typed yet
    Callback<void(int64_t)> changed = {};  // with each key
    Callback<void()> confirmed = {};
    const char* tooMuch = nullptr;  // the tip's key when more than the most is typed
  };
  static void Open(const Component& asker, Typing typing);

 private:
  void OnCreate() override;
  void Show(Typing wanted);
  void Type(int digit);
  void OnDel();
  void OnInputMax() { Change(typing.most); }
  void OnConfirm();
  void Change(int64_t number);

  Ui<Button> mask{this, "mask", &NumberPad::OnConfirm};
  Ui<Text> entry{this, "entry"};
  UiList<Button> digits{this, "digits", 10};  // 1 to 9, and 0
  Ui<Button> btnDel{this, "BtnDel", &NumberPad::OnDel}, btnMax{this, "BtnMax", &NumberPad::OnInputMax};
  Ui<Button> btnOK{this, "BtnOK", &NumberPad::OnConfirm};

  Typing typing;
  std::optional<int64_t> typed;
};
