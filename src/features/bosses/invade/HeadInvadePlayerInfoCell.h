#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/bosses/invade/TeamBossActivityManager.h"
#include "ui/pictures/TextureKit.h"

class HeadInvadeSlot : public Component {
 public:
  void Show(const std::string& icon, bool isNew);  // an icon that changes is new anyway
  void StartQuietly() { lastHeroIcon.reset(); }
  Callback<void()> onClick;

 private:
  void Press() { onClick(); }

  Ui<Button> press{this, "press", &HeadInvadeSlot::Press};
  Ui<TextureKit> heroHeadTex{this, "heroHeadTex"};
  std::optional<std::string> lastHeroIcon;  // what was there at first comes without an effect
};

// Somebody who fights along, and their five heroes. An empty place invites others.
class HeadInvadePlayerInfoCell : public Component {
 public:
  void OnCreate() override;
  void SetFormationData(const TeamBossPlayerRef& shown);
  void StartQuietly();  // who is shown next was there before
  const TeamBossPlayerRef& Player() const { return player; }

 private:
  void OnClickSolt(int index);
  bool ChangeHero(int index);
  bool OpenInvite();
  void OpenMemberInfo(int index);
  void Invite() { OnClickSolt(0); }
  void AddBot();
  Routine DoAddBot();

  Ui<Text> playerName{this, "playerName"}, playerPower{this, "playerPower"};
  UiList<HeadInvadeSlot> slots{this, "slots", 5};
  Ui<Node> uis{this, "uis"};
  Maybe<Button> addObj{this, "addObj"}, addBotBtn{this, "addBotBtn"};
  TeamBossPlayerRef player;
  int onClickSoltIndex = 0;
};
