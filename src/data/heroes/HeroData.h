#pragma once

struct TableHero;

// One hero of the player.
class HeroData {
 public:
  int heroId = 0;
  TableHero* heroData = nullptr;
  bool isHave = false;
  int level = 0, star = 0, promotionLevel = 0;
};
