#pragma once
#include "features/mysterious_sea/room/MatchTeamMember.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// What one of the room carries into the sea.
class STTeamItem : public Component {
 public:
  void SetData(const msg::MSeaPlayerItemInfo& carried, const MatchTeamMember::Player& who);

 private:
  Ui<CommonIcon> playerIcon{this, "playerIcon"};
  Ui<Text> playerName{this, "playerName"}, level{this, "level"};
  Ui<CommonIconCreateTools> items{this, "items"};
  Ui<Node> nothing{this, "nothing"};
};
extern template ClassInfo& ClassInfo::Of<STTeamItem>();

// What everybody in the room carries into the sea. It opens with who they are.
class STTeamItemsPage : public QXPage {
 public:
  using Parameter = std::vector<MatchTeamMember::Player>;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void ReceiveSCMSeaRoomPlayerItems(const msg::SCMSeaRoomPlayerItems& told);
  Cell<STTeamItem> lines{this, "lines"};
};
