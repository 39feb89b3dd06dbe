#pragma once
#include "ui/boxes/MessageBox.h"
#include "ui/icons/CommonIcon.h"

// Asks, within a page, whether to pay the one thing that it shows.
class MessageBoxWindowCost : public Component {
 public:
  void Init(const std::string& title, const std::string& content, const std::string& name, const msg::ItemBase& item,
            Callback<void(int)> callback, BoxType boxType);
  void ClickYes() { End(1); }
  void ClickNo() { End(0); }
  void ClickClose() { End(-1); }

  void OnStart() override { node.GetOrAdd<Rect>().SetSizeDelta({}); }

 private:
  void End(int choice);

  Maybe<Text> titleTxt{this, "titleTxt"};
  Ui<Text> contentTxt{this, "contentTxt"}, itemName{this, "itemName"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Button> cancle{this, "cancle", &MessageBoxWindowCost::ClickNo};
  Ui<Button> confirm{this, "confirm", &MessageBoxWindowCost::ClickYes};
  Callback<void(int)> callbackHandler;
};
