#pragma once
#include "engine/widgets/Button.h"

// Keys to type a count with. It begins with the one that is there already.
class NumberPad : public Component {
 public:
  void Init(Callback<void(int)> change, Callback<void()> confirm);
  void Show(int maxNum, int minNum, int curNum);
  void Hide() { node.SetActive(false); }

 private:
  void OnCreate() override;
  void OnInputNum(int digit);
  void OnDel();
  void OnInputMax();
  void OnConfirm() { confirmCallback(); }
  void Change(int64_t number);

  UiList<Button> digits{this, "digits", 10};  // 1 to 9, and 0
  Ui<Button> btnDel{this, "BtnDel", &NumberPad::OnDel}, btnMax{this, "BtnMax", &NumberPad::OnInputMax};
  Ui<Button> btnOK{this, "BtnOK", &NumberPad::OnConfirm};
  int curNum = 0, maxNum = 0, minNum = 0;
  Callback<void(int)> changeCallback;
  Callback<void()> confirmCallback;
};
