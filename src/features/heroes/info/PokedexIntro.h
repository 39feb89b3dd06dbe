#pragma once
#include "features/heroes/info/IntroContentLineFill.h"

class HeroData;

// The collection also has people who are no heroes. Of them there is only a story.
class PokedexIntro : public Component {
 public:
  static bool IsStoryOnly(const HeroData& hero);
  void Show(int heroId);

 private:
  Ui<IntroContentLineFill> m_PokedexDesText{this, "m_PokedexDesText"};
};
