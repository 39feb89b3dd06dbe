/*
 * A row that keeps its mail and a callback, and on a press hands the mail's id to that callback.
 */
#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/mail.h"
#include "ui/pictures/GroupSpriteKit.h"

// One mail in the list.
class MailSVContent : public Component {
 public:
  void Init(const msg::Ref<msg::CommonMailInfo>& mail, bool isSelected, Callback<void(int64_t mailId)> select);

 private:
  // Init has to run before the first press, as it sets both the callback and the mail used here.
  void OnClickRow() { mClickSelectAction(mMailInfo->id); }

  Ui<Button> row{this, "row", &MailSVContent::OnClickRow};
  Ui<GroupSpriteKit> mailIconSpriteKit{this, "mailIconSpriteKit"};
  Ui<Node> newIcon{this, "newIcon"}, rewardIcon{this, "rewardIcon"}, selectedIcon{this, "selectedIcon"};
  Ui<Text> title{this, "title"}, sendData{this, "sendData"}, countdown{this, "countdown"};

  msg::Ref<msg::CommonMailInfo> mMailInfo;
  Callback<void(int64_t)> mClickSelectAction;
};
