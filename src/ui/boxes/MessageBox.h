#pragma once
#include "base/Callback.h"

enum class BoxType { OneButtom, TwoButtom };
enum class BtnTimerType { None, LeftBtn, RightBtn, LeftAndRight };  // which button a count-down presses

// A question or a notice to the player: `{.title = T("Tip"), .content = text, .callback = ...}`.
struct MessageBox {
  std::string name = "MessageBoxWindow";
  std::string title = {}, content = {};
  Callback<void(int)> callback = {};  // 1 confirmed, 0 cancelled, -1 closed
  bool destorySame = false;           // in place of one with the same name
  BoxType boxType = BoxType::OneButtom;
  bool isOpenClose = false;  // with a button that only closes it
  BtnTimerType timerType = BtnTimerType::None;
  float timeSecond = 0;
  std::string display = {};  // the label that counts down
};

// The callback of a box whose other answers change nothing: `.callback = IfConfirmed([] { ... })`.
Callback<void(int)> IfConfirmed(Callback<void()> action);
