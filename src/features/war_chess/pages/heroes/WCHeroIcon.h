#pragma once

class CommonIcon;
class HeroData;

namespace war_chess {
void ShowHero(CommonIcon& icon, const HeroData& hero);  // in the frame of their quality
}
