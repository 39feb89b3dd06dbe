#pragma once
#include "engine/templates/Ui.h"
#include "engine/widgets/Event.h"

// Reports which link of a text was pressed. Chats derive from it to see to some links themselves.
class RichTextLinkEventHandler : public Component {
 public:
  Event<std::string, std::string, int> onLinkClick{this, "linkClickEvent"};  // id, its visible text, index

  void OnCreate() override;

 protected:
  virtual void SendOnLinkClick(std::string linkID, std::string linkText, int linkIndex);
};
extern template ClassInfo& ClassInfo::Of<RichTextLinkEventHandler>();
