#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"

// Boxes that ask something particular. They report first and go then.

// A module has opened.
class MessageBoxWindowNewModule : public Component {
 public:
  void Init(const std::string& titleText, const std::string& callText, const std::string& text,
            Callback<void()> onClick);

 private:
  void OnButtonClick();
  Ui<Text> title{this, "Title/Text"}, call{this, "Content/Call"}, content{this, "Content/Text"};
  Ui<Button> okButton{this, "Btn", &MessageBoxWindowNewModule::OnButtonClick};
  Callback<void()> onButtonClick;
};
extern template ClassInfo& ClassInfo::Of<MessageBoxWindowNewModule>();

// A purchase will change one currency into another; the player may ask not to be asked again.
class MessageShopConvertWindow : public Component {
 public:
  void Init(const std::string& titleText, const std::string& text, Callback<void(int)> onClick,
            Callback<void(bool)> onClickToggle);

 private:
  void OnButtonClick(int type);
  void OnToggleChanged(bool isOn);
  void ClickMask() { Destroy(&node); }
  void ClickCancel() { OnButtonClick(0); }
  void ClickOk() { OnButtonClick(1); }

  Ui<Button> maskButton{this, "Mask", &MessageShopConvertWindow::ClickMask};
  Ui<Text> title{this, "Title/Text"}, content{this, "Content/Text"};
  Ui<Toggle> toggle{this, "Content/CheckOffline", &MessageShopConvertWindow::OnToggleChanged};
  Ui<Button> cancelButton{this, "Btns/BtnCancel", &MessageShopConvertWindow::ClickCancel};
  Ui<Button> okButton{this, "Btns/BtnOK", &MessageShopConvertWindow::ClickOk};
  Callback<void(int)> onButtonClick;
  Callback<void(bool)> onToggleClick;
};
extern template ClassInfo& ClassInfo::Of<MessageShopConvertWindow>();

enum class MessageBoxButtonType { Ok, Cancel };

// A question with something to tick.
class MessageTogglePromptWindow : public Component {
 public:
  using Result = Callback<void(MessageBoxButtonType, bool toggleOn)>;
  void Init(const std::string& titleText, const std::string& text, const std::string& tickText, bool toggleOn,
            Result result);

 protected:
  virtual void OnToggleChanged(bool) {}
  virtual void OnOkButtonClick() { HandleButtonClick(MessageBoxButtonType::Ok); }
  virtual void OnCancelButtonClick() { HandleButtonClick(MessageBoxButtonType::Cancel); }
  virtual void OnMaskButtonClick() { HandleButtonClick(MessageBoxButtonType::Cancel); }
  virtual void HandleButtonClick(MessageBoxButtonType type);

 private:
  Ui<Text> title{this, "title"}, content{this, "content"};
  Ui<Toggle> toggle{this, "toggle", &MessageTogglePromptWindow::OnToggleChanged};
  Maybe<Text> toggleText{this, "toggleText"};
  Ui<Button> okButton{this, "okButton", &MessageTogglePromptWindow::OnOkButtonClick};
  Ui<Button> cancelButton{this, "cancelButton", &MessageTogglePromptWindow::OnCancelButtonClick};
  Ui<Button> maskButton{this, "maskButton", &MessageTogglePromptWindow::OnMaskButtonClick};
  Result resultCallback;
};
extern template ClassInfo& ClassInfo::Of<MessageTogglePromptWindow>();
