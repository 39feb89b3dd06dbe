#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "ui/boxes/MessageBox.h"
#include "ui/texts/TextCharacterLimit.h"

enum class BoxSubType { Empty, Input };

// A question that is answered in writing: `{.title = T("Name"), .callback = ..., .subType = BoxSubType::Input}`.
struct InputBox {
  std::string name = "MessageBoxWindowEx";
  std::string title = {}, content = {}, tip = {};
  Callback<void(int, const Any&)> callback = {};  // 1, 0 or -1, and what was typed; 0 where nothing can be
  bool destorySame = false;
  BoxType boxType = BoxType::OneButtom;
  BoxSubType subType = BoxSubType::Empty;
  bool isOpenClose = false;
  int charsNumberLimit = 0;  // 0: as its template has it
};

class MessageBoxWindowEx : public Component {
 public:
  void Init(const InputBox& box);
  void ClickYes() { End(1); }
  void ClickNo() { End(0); }
  void ClickClose() { End(-1); }

 private:
  void OnFrame() override;
  void End(int choice);

  Ui<Text> titleTxt{this, "titleTxt"}, contentTxt{this, "contentTxt"};
  Maybe<Text> tipTxt{this, "tipTxt"}, wordCount{this, "wordCount"};
  Ui<InputField> inputTxt{this, "inputTxt"};
  Ui<Button> close{this, "close", &MessageBoxWindowEx::ClickClose};
  Ui<Button> cancle{this, "cancle", &MessageBoxWindowEx::ClickNo};
  Ui<Button> ok{this, "ok", &MessageBoxWindowEx::ClickYes};

  Callback<void(int, const Any&)> callbackHandler;
  BoxSubType boxSubType = BoxSubType::Empty;
  int wordCurrCount = -1;
  bool isAnswered = false;
};
extern template ClassInfo& ClassInfo::Of<MessageBoxWindowEx>();
