#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Choices.h"

namespace ForceWindow {
struct WindowOption {
  std::string optTxt;
  int optionId = 0;
};
}
using ForceWindow::WindowOption;

// Up to as many choices as it has buttons. It hides when one is made, and may be asked again.
class MessageBoxWindowMultiOpts : public Component {
 public:
  void Init(const std::string& title, const std::string& content, Callback<void(int optionId)> chosen,
            std::vector<WindowOption> options);
  size_t MostOptions() const { return Btns.size(); }
  void OnBtnClick(int index);
  void Close(bool destroy);

 private:
  Ui<Text> titleTxt{this, "titleTxt"}, contentTxt{this, "contentTxt"};
  Choices<Button> Btns{this, "Btns", 4, &MessageBoxWindowMultiOpts::OnBtnClick};
  Callback<void(int)> callback;
  std::vector<WindowOption> opts;
};
