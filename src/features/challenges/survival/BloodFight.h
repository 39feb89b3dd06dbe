/*
 * Shows a fight whose outcome is already known, by lowering health bars round by round.
 * StartAnimation receives both sides before and after the fight, and the callback hands control
 * back to the caller. Each side has one large hero and a list of five small ones, whose bars
 * follow the places in BloodSliderAnimationData arrays. Play takes the rounds in order, and Strike
 * handles one side of one round.
 */
#pragma once
#include "features/challenges/survival/BloodFightUtility.h"
#include "features/challenges/survival/BloodHeroWidget.h"

// One side of a fight: its first hero large, and how it ended.
class BloodFightBigHero : public Component {
 public:
  void Load(int heroId, const std::string& name, int64_t power);
  Routine Shake();
  Routine Stamp(bool isWon);

 private:
  Ui<TextureKit> heroImage{this, "heroImage"};
  Ui<Text> teamName{this, "teamName"}, teamPower{this, "teamPower"};
  Ui<Node> failMask{this, "failMask"}, winImage{this, "winImage"}, failImage{this, "failImage"};
  Ui<Node> SwordEffect{this, "SwordEffect"};
};
extern template ClassInfo& ClassInfo::Of<BloodFightBigHero>();

class BloodFightSmallHero : public BloodHeroWidget {
 public:
  static constexpr float roundTime = 1;  // seconds
  Routine Lower(BloodSliderAnimationData bar);
};
extern template ClassInfo& ClassInfo::Of<BloodFightSmallHero>();

// A fight that is nothing but falling bars: in each round the enemies are struck, then the player's own.
class BloodFight : public Component {
 public:
  void StartAnimation(bool ShowStopAutoButton, Callback<void()> callback, const BloodFightAnimationDataSource& data,
                      bool win);

 private:
  using SmallHeros = UiList<BloodFightSmallHero>;
  using Bars = std::array<BloodSliderAnimationData, 5>;

  static void Load(BloodFightBigHero& big, const SmallHeros& small, const BloodParty::Members& heroes,
                   const std::string& name);
  // The rounds come by value because a coroutine outlives the call that starts it; a reference to
  // the caller's local vector would dangle after the first wait.
  Routine Play(std::vector<BloodFightOneRoundData> rounds, bool win, Callback<void()> callback);
  // Bars are held by value for the same reason, while the widgets are references and must stay
  // alive until the strike ends.
  static Routine Strike(BloodFightBigHero& big, const SmallHeros& small, Bars bars);
  void OnClickStopAuto();

  Ui<BloodFightBigHero> enemyBigHero{this, "enemyBigHero"}, ourBigHero{this, "ourBigHero"};
  SmallHeros enemySmallHeros{this, "enemySmallHeros", 5}, ourSmallHeros{this, "ourSmallHeros", 5};
  Ui<Button> stopAutoButton{this, "stopAutoButton", &BloodFight::OnClickStopAuto};
};
extern template ClassInfo& ClassInfo::Of<BloodFight>();
