#pragma once
#include "features/heroes/intensify/URFullStarsPanel.h"
#include "features/heroes/intensify/URStarLevelPanel.h"
#include "features/heroes/UIFormationTab.h"

// Where an ultra-rare hero grows step by step from star to star.
class URHeroIntensifyTab : public UIFormationTab {
 public:
  static bool IsHeroCanIntensify(int heroId);  // one more step, with what the player has

  void OnShowTab() override;
  void ReShowTab() override;
  void SwitchHero(const std::shared_ptr<HeroData>& next) override;

 private:
  void SendGetServerDataMsg();
  Routine AskForState();
  void RefreshTabUI(const URHeroIntensifyInfo& info);
  void SCGetURHeroIntensifyInfo(const msg::SCGetURHeroIntensifyInfo& reply);
  void SCURHeroIntensifyUpgrade(const msg::SCURHeroIntensifyUpgrade& reply);
  void OnStarUpRefresh(const URHeroIntensifyInfo& info);

  Ui<URStarLevelPanel> StarLevelPanel{this, "StarLevelPanel"};
  Ui<URFullStarsPanel> FullStarsPanel{this, "FullStarsPanel"};
  std::shared_ptr<HeroData> hero;
  URHeroIntensifyInfo curIntensifyInfo;  // blank until the server has told of this hero
  Running asking;
};
