/*
 * Declares the carnival's entrance page: buttons bound to their handlers, a countdown that waits
 * for the server's reply, and a red point that depends on the gift group.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "ui/pages/QXPage.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/texts/TimeLeftLabel.h"

enum class OpenCarnivalTrack;
namespace msg {
// Declaring the name is enough here, as the reply is only taken by reference.
struct SCEnterCarnival;
}

// The way to all that a newly opened server gives in its first weeks.
class OpenCarnivalEnterPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;

 private:
  void ReceiveServerInfo(const msg::SCEnterCarnival& carnival);
  void OnClickGiftPage();
  void OnClickLoginPage();
  void OnclickBattle();
  void OnClickLevelUp();
  void OnClickPowerIp();

  // Needed as early as OnCreate, which looks up the red point's row by it.
  Setting<int> giftId{this, "giftId"};  // the group of its gifts
  Ui<TimeLeftLabel> timeTxt{this, "timeTxt"};
  Ui<RedPointComponent> redpoint{this, "redpoint"};
  Ui<Button> gift{this, "gift", &OpenCarnivalEnterPage::OnClickGiftPage};
  Ui<Button> login{this, "login", &OpenCarnivalEnterPage::OnClickLoginPage};
  Ui<Button> battle{this, "battle", &OpenCarnivalEnterPage::OnclickBattle};
  Ui<Button> levelUp{this, "levelUp", &OpenCarnivalEnterPage::OnClickLevelUp};
  Ui<Button> powerUp{this, "powerUp", &OpenCarnivalEnterPage::OnClickPowerIp};
};
