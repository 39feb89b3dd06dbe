#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/team/members/STDotAnimation.h"
#include "protocol/mysterious_sea.h"
#include "render/page_models/UIModelKit.h"

// A place in the room: whoever took it, or an invitation to friends, or dots while the room looks for company.
class MatchTeamMember : public Component {
 public:
  using Player = msg::Ref<msg::MSeaMatchPlayerInfo>;

  void SetMember(Player who, bool leads);
  void ChangeToCaptain();
  void Remove(msg::MSeaRoomState roomState);
  void OnReady(bool ready);
  bool GetReady() const { return isReady; }
  void OnStartMatch() { SetMatching(true); }
  void OnStopMatch() { SetMatching(false); }

  bool IsSet() const { return bool(player); }
  int64_t PlayerID() const { return player ? int64_t{player->playerId} : -1; }
  const Player& Who() const { return player; }

  Callback<void()> invites, shows;  // a press on the free place, and on who stands there

 private:
  void OnClickAdd() { invites(); }
  void OnClickModel() { shows(); }
  void OnStart() override { Refresh(); }
  void SetMatching(bool matching);
  void Refresh();
  void ShowModel(int modelId);

  Ui<Button> addFriendsButton{this, "addFriendsButton", &MatchTeamMember::OnClickAdd};
  Ui<Button> modelButton{this, "modelButton", &MatchTeamMember::OnClickModel};
  Ui<Text> nameText{this, "nameText"}, levelText{this, "levelText"};
  Ui<Node> captainImage{this, "captainImage"}, memberReadyImage{this, "memberReadyImage"};
  Ui<Node> waiting{this, "waiting"};
  Ui<STDotAnimation> dotAnimation{this, "dotAnimation"};
  Ui<UIModelKit> model{this, "model"};
  Player player;
  bool isCaptain = false, isReady = false, isMatching = false;
  int modelID = -1;
};
extern template ClassInfo& ClassInfo::Of<MatchTeamMember>();

// How long the room has been looking for company.
class MatchCountTime : public Component {
 public:
  void StartCount();
  void StopCount();
  bool IsStart() const { return startTick > 0; }

 private:
  void OnFrame() override;
  Ui<Text> timeText{this, "timeText"};
  int64_t startTick = 0;
};
extern template ClassInfo& ClassInfo::Of<MatchCountTime>();
