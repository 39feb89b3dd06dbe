/*
 * Declares the view of the bosses by hour: tabs for the hours and a card for each boss of the
 * chosen one.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "features/bosses/world/BossRankingData.h"
#include "ui/icons/CommonIcon.h"

class BossDetailIcon : public Component {
 public:
  void SetBossInfo(const BossIconInfo& info);
  Callback<void(int heroId)> onClick;

 private:
  void Press() { onClick(heroId); }

  Ui<Button> card{this, "card", &BossDetailIcon::Press};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> tname{this, "tname"}, level{this, "level"}, quality{this, "quality"}, time{this, "time"};
  Ui<Text> state{this, "state"}, countText{this, "countText"};
  Ui<Node> mask{this, "mask"};
  // Kept for Press, which reports the hero's id and not the boss's own.
  int heroId = 0;
};

class BossHourTab : public Component {
 public:
  Ui<Toggle> toggle{this, "toggle"};
  Ui<Text> hour{this, "hour"};
};

// Who comes at which hour, the strongest first.
class BossRanking : public Component {
 public:
  void OnCreate() override;
  void Refresh();
  // Set it before Refresh, which hands it on to the cards as it fills them.
  Callback<void(int heroId)> onBoss;

 private:
  void Select(int idx);
  void OnClickHelp();

  UiList<BossHourTab> hours{this, "hours", 6};
  Ui<Text> descText{this, "descText"};
  Cell<BossDetailIcon> boss{this, "boss"};
  Ui<Button> helpBtn{this, "helpBtn", &BossRanking::OnClickHelp};
  // Index of the chosen tab, from 0. It outlives a Refresh, so the player stays on the same tab as
  // long as that hour exists.
  int selectIdx = 0;
};
