#pragma once
#include "base/Callback.h"

namespace msg {
struct SystemMessage;
}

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

// Boxes, tips and masks above all pages.
class MessageBoxManager {
 public:
  static void CreateMessageBox(const MessageBox& box);
  static void CreatePopupWordTip(const std::string& text);  // floats up and fades, at once
  static void CreateFatalPopupWordTip(const std::string& text);
  static void CreateSystemMessageBox(const std::string& text);
  static void CreateMarqueeMsgBox(const msg::SystemMessage& message);
  static void CreateMarqueeMedalMsgBox(const msg::SystemMessage& message);

  // Holds back all input; there is one of each name.
  static void CreateMask(const std::string& name);
  static void ClearMask(const std::string& name);
};
