#pragma once
#include "engine/widgets/Choices.h"
#include "features/friends/rows/ContacterItem.h"
#include "ui/pages/QXPage.h"

// What can be done about another player, as a sum. The buttons of the page stand in the same order.
namespace OperateType {
enum : int {
  SendChatMessge = 1,
  ViewTeam = 2,
  InviteToTeam = 4,
  ApplyToTeam = 8,
  AddFriend = 16,
  DelFriend = 32,
  DelRecentContact = 64,
  DelRecentInteract = 128,
  DelEnemy = 256,
  AddBlackList = 512,
  DelBlackList = 1024,
  Report = 2048,
  HomeLand = 4096
};
}

struct ContacterOperateParam {
  int operateType = 0;
  int64_t playerId = 0;
  ContacterItem::Clicked sendMessage{};
};

// One contact, and all that the player may do about them.
class ContacterOperate : public QXPage {
 public:
  using Parameter = ContacterOperateParam;
  static Parameter Sample();

  void DoOpen() override;

 private:
  void OnOperate(int which);

  Ui<Text> Name{this, "Name"}, Level{this, "Level"}, Team{this, "Team"}, FC{this, "FC"};
  Ui<Text> OfflineTime{this, "OfflineTime"};
  Ui<TextureKit> HeadIcon{this, "HeadIcon"};
  Choices<Button> OperateBtns{this, "OperateBtns", 13, &ContacterOperate::OnOperate};
};
