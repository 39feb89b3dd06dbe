#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "tables/ItemStrings.h"

// Asks whether to pay what it shows.
class MessageBoxCostManager : public Component {
 public:
  void Init(const std::string& content, const ItemList& items, Callback<void(int)> callback);
  void ClickYes() { End(1); }
  void ClickNo() { End(0); }

 private:
  void End(int choice);

  Ui<Text> contentTxt{this, "contentTxt"};
  Ui<Node> costRoot{this, "costRoot"};
  Ui<Button> confirm{this, "confirm", &MessageBoxCostManager::ClickYes};
  Ui<Button> cancel{this, "cancel", &MessageBoxCostManager::ClickNo};
  Callback<void(int)> callbackHandler;
  bool isAnswered = false;
};
extern template ClassInfo& ClassInfo::Of<MessageBoxCostManager>();
