#pragma once
#include "features/player/identity/PlayerInfoChangeNameSubPage.h"

namespace msg {
struct SCGetRandomName;
}

// The first name of the character, chosen in the tutorial.
class TeamNamePage : public QXPage {
 public:
  static constexpr auto Intended = "close";  // nobody sails without a name

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void OnClickRandomName();
  void OnGetRandomName(const msg::SCGetRandomName& reply);
  void OnClickOK(const std::string& name);
  void OnRenameCallBack(const msg::SCPlayerRename& reply);
  static void ReportCreation(const std::string& name);

  Ui<PlayerInfoChangeNameSubPage> changeNameControl{this, "changeNameControl"};
  Ui<Button> randomBtn{this, "randomBtn", &TeamNamePage::OnClickRandomName};
};
