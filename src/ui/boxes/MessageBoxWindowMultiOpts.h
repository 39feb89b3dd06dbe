#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

struct WindowOption {
  std::string optTxt;
  int optionId = 0;
};

// Up to as many choices as it has buttons. It hides when one is made, and may be asked again.
class MessageBoxWindowMultiOpts : public Component {
 public:
  void Init(const std::string& title, const std::string& content, Callback<void(int optionId)> chosen,
            std::vector<WindowOption> options);
  void OnBtnClick(int index);
  void Close(bool destroy);

 private:
  void OnCreate() override;

  Ui<Text> titleTxt{this, "titleTxt"}, contentTxt{this, "contentTxt"};
  UiList<Button> Btns{this, "Btns", 4};
  Callback<void(int)> callback;
  std::vector<WindowOption> opts;
};
