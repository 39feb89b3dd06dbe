/*
 * Fills the panel for one unit in Show, then compares health and anger in each frame and redraws
 * the bars on a change. Action points move only through UpdateHunNum. Init has to come first,
 * since the other steps return early without a unit.
 */
#include "battle/panels/bars/BattleHeroPanel.h"

#include "battle/units/BattleHero.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/tweens/TweenerCtrl.h"

void BattleHunItem::SetEnable(bool isEnable, bool isTween) {
  isLit = isEnable;
  // Starts at 1.8 times the size, so a point shrinks to full size when it lights up and to nothing
  // when it goes out.
  if (isTween) lit->node.SetLocalScale(Vec3::one * 1.8f);
  UGUITweenScale::Begin(lit->node, isTween ? 0.25f : 0, isEnable ? Vec3::one : Vec3::zero);
}

void BattleHeroPanel::Init(BattleHero& unit) {
  curFightUnit = unit;
  uiBuffMgr->Init(unit);
}

void BattleHeroPanel::Show() {
  constexpr int plainPoints = 10;
  if (!curFightUnit) return;
  BattleUIBaseModule::Show();
  const bool isAlly = curFightUnit->camp == FightCampEnum::Left;
  iconAlly.SetActive(isAlly);
  iconEnemy.SetActive(!isAlly);
  hunPanel.SetActive(isAlly);
  hpBar->SetPaint(isAlly ? theme::Paint::Filled : theme::Paint::FilledRed);
  ShowFace(*heroTexture, curFightUnit->hero2dImage);
  TweenerCtrl::Replay(heroTexture->node);

  // A maximum of 12 gives 12 points, of which indexes 10 and 11 get the promotion look.
  hunItemTemplate.Show(std::views::iota(0, std::clamp(curFightUnit->maxActionPoint, 0, 99)),
                       [](BattleHunItem& point, int index) {
                         if (index >= plainPoints) point.SetPromotionIcon();
                       });
  UpdateHunNum();
  ShowBars(true);
  uiBuffMgr->UpdateBuffIcons();
  buffDetail->Reset();
}

void BattleHeroPanel::ShowBars(bool immediately) {
  if (!curFightUnit) return;
  const BattleHero& unit = *curFightUnit;
  const std::array now{unit.hp, unit.maxHp, unit.sourceMaxHp, unit.anger, unit.maxAnger};
  // The exchange stores the new values even on a forced call, so the next frame compares with what
  // was drawn.
  if (std::exchange(drawn, now) == now && !immediately) return;
  hpBar->SetHealth(unit.hp, unit.maxHp, unit.sourceMaxHp, immediately);
  mpBar->SetProgress(unit.maxAnger > 0 ? static_cast<float>(unit.anger / unit.maxAnger) : 0, immediately);
}

void BattleHeroPanel::UpdateHunNum() {
  if (!curFightUnit) return;
  const int to = curFightUnit->fakeActionPoint, from = std::exchange(_hunNumSave, to);
  hunLabel = fmt::format("{}/{}", to, curFightUnit->maxActionPoint);
  // Ends a stepping still under way, which would otherwise write to the same points as the new
  // one.
  StopAll();
  // From 3 to 5, an active panel lights three points at once and then steps through indexes 3 and
  // 4. An inactive one lights all five directly.
  const int litAtOnce = IsActive() ? from : to;
  for (int index = 0; BattleHunItem * point : hunItemTemplate.Shown()) point->SetEnable(index++ < litAtOnce, false);
  if (IsActive()) Run(StepHunItems(from, to));
}

Routine BattleHeroPanel::StepHunItems(int from, int to) {
  for (int index = std::max(std::min(from, to), 0); index < std::max(from, to); ++index) {
    if (index >= std::ssize(hunItemTemplate.Shown())) break;
    hunItemTemplate.Shown()[index]->SetEnable(to > from, true);
    co_await Seconds(0.01f);
  }
}
