/*
 * Declares the component that shows the player's state and opens the player page or the
 * accelerator page. Its refresh methods take the new value as a parameter, so they can serve both
 * as event handlers and as calls from OnEnable.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "ui/pictures/TextureKit.h"

class Player;

// The player's portrait over a scene, with health and energy. The town page holds it: `playerInfo @UIPlayerInfo`.
class UIPlayerInfo : public Component {
 public:
  void OnClickPlayerInfo();
  void OnClickSpeedBtn();

 private:
  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;

  void ChangeMainSceneHeroId(Player* player);
  // The health arrives as a percentage: 75 sets the bar to 0.75.
  void RefreshPlayerHp(int percent) { HpBar = static_cast<float>(percent) / 100; }
  void RefreshPlayerLevel(int level);
  void RefreshPlayerName(const std::string& name);
  // The default lets OnEnable call it without a change to report.
  void RefreshPlayerFightScore(int64_t delta = 0);
  void RefrehTeamLeaderIcon();
  void RefreshPlayerHuoli(int64_t value, int most);

  Ui<Slider> HpBar{this, "HpBar"}, huoliBar{this, "huoliBar"};
  Ui<Text> NameText{this, "NameText"}, FightText{this, "FightText"}, LvText{this, "LvText"};
  Ui<Text> huoliText{this, "huoliText"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Node> leaderIcon{this, "leaderIcon"}, levelUpMark{this, "levelUpMark"};
  Ui<Button> infoBtn{this, "infoBtn", &UIPlayerInfo::OnClickPlayerInfo};
  Ui<Button> speedBtn{this, "speedBtn", &UIPlayerInfo::OnClickSpeedBtn};
  // Below zero, so that even an amount of 0 counts as new on the first frame.
  int64_t huoliValudCache = -1;
};
extern template ClassInfo& ClassInfo::Of<UIPlayerInfo>();
