/*
 * Stamps victory or defeat on the screen and, after a won test fight, plays a show of random
 * figures. The overload without ids gathers the heroes of the left side and hands them to the
 * other, which does the showing. The button and the figures run as separate routines, while the
 * OnFrame methods move the sliders.
 */
#include "battle/results/screens/BattleResultPrefab.h"

#include "base/Random.h"
#include "battle/BattleManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/results/PopIn.h"
#include "battle/units/BattleHero.h"
#include "engine/templates/Class.h"
#include "queries/TableHeroBlo.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/texts/LabelNumRoll.h"
#include "ui/tweens/UGUITweens.h"

static Class<BattleResultPrefab> battleResultPrefabEntry{"BattleResultPrefab"};

void TestFightHeroRow::SetData(const UIHeroResultMsg& hero) {
  ShowFace(*icon, TableHeroBlo::GetHeroIcon(hero.heroId, 0));
  heroLevel = hero.herolevel;
  heroExp = fmt::format("+{}", hero.heroexp);
  PopIn(node);
}

void TestFightHeroRow::OnFrame() {
  // Adds the time of the frame, so an empty bar takes about one second to fill.
  if (expSlider->Value() < 1) expSlider = expSlider->Value() + TheClock().delta;
}

void BattleResultPrefab::ShowResult(bool isWin) {
  const FightType type = Resolve() ? Resolve()->GetFightType() : FightType::None;
  std::vector<int> heroIds;
  // Other fight types pass on an empty list, which leaves just the stamp and the button.
  if (CurrentBattle() && (type == FightType::PvpTest || type == FightType::PveTest)) {
    for (const BattleHero* hero : CurrentBattle()->GetAllLeftBattleHeros()) heroIds.push_back(hero->heroId);
  }
  ShowResult(heroIds, isWin);
}

void BattleResultPrefab::ShowResult(const std::vector<int>& heroIds, bool isWin) {
  win = isWin;
  node.SetActive(true);
  StampIn(isWin ? *winObj : *lose);
  // Started before the early return, so that a defeat gets its button too.
  Run(ShowNext());
  if (!isWin || heroIds.empty()) return;
  std::vector<UIHeroResultMsg> heroes;
  for (const int heroId : heroIds) heroes.push_back({heroId, Random::Int(5, 25), Random::Int(100, 2000)});
  BattleManager::ResetGameSpeed();
  Run(ShowFigures(std::move(heroes)));
}

Routine BattleResultPrefab::ShowNext() {
  co_await Seconds(2);
  PopIn(next->node);
}

Routine BattleResultPrefab::ShowFigures(std::vector<UIHeroResultMsg> heroes) {
  // The background takes 1 / 0.6, about 1.67 seconds, to fill; the numbers start 0.3 seconds in,
  // while it is still filling.
  constexpr float backgroundSeconds = 1 / 0.6f, betweenHeroes = 0.4f;
  PopIn(*figures);
  bgEffect->SetFill(0);
  UGUITweenFillAmount::Begin(bgEffect->node, backgroundSeconds, 1);
  co_await Seconds(0.3f);
  stareffect->SetEffect(Random::Int(1, 5));
  LabelNumRoll::Of(*coinLabel).RollUpTo(Random::Int(100, 1000));
  LabelNumRoll::Of(*expLable).RollUpTo(Random::Int(1000, 3000));
  SetLevelExpEffect(Random::Int(10'000, 20'000));
  for (const UIHeroResultMsg& hero : heroes) {
    prefab.Copy().SetData(hero);
    // Rows follow one another at this distance, so the fifth hero appears 4 * 0.4 = 1.6 seconds
    // after the first.
    co_await Seconds(betweenHeroes);
  }
}

void BattleResultPrefab::SetLevelExpEffect(int gained) {
  constexpr int before = 6000, needed = 92'304;
  LabelNumRoll::Of(*expLevel).SetRoll1(before, before + gained, double(gained) / LabelNumRoll::usualSteps, {}, {},
                                       fmt::format("/{}", needed));
  // With 12,000 gained the label rolls from 6,000 to 18,000 and the slider heads for 18,000 /
  // 92,304, about 0.195.
  levelEnd = static_cast<float>(before + gained) / needed;
}

void BattleResultPrefab::OnFrame() {
  // Nothing moves while levelEnd is still 0. The min makes the slider stop exactly on its goal
  // instead of running past it.
  if (slider->Value() < levelEnd) slider = std::min(levelEnd, slider->Value() + TheClock().delta);
}
