#pragma once
#include "data/heroes/HeroData.h"
#include "engine/text/Text.h"

// The gold that only one hero's skills may be paid with. Where there is none it does not show.
class HeroBindCoinLabel : public Component {
 public:
  void SetHeroData(std::shared_ptr<HeroData> heroData) { curHeroData = std::move(heroData); }
  int64_t GetNewestNum() const { return curHeroData ? curHeroData->bindHeroCoinNum : 0; }

  void OnFrame() override;

 private:
  Ui<Text> coinLabel{this, "coinLabel"};
  std::shared_ptr<HeroData> curHeroData;
  int64_t lastNum = -1;
};
