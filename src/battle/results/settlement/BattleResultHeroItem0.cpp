/*
 * Plays what one hero has gained on two bars. SetData cuts the gains into segments and shows the
 * state from before, OnFrame plays both bars once the wait is over, and the end of the experience
 * bar brings the new level and the level-up effect. ShowAll makes one such row for each hero.
 */
#include "battle/results/settlement/BattleResultHeroItem0.h"

#include "battle/results/PopIn.h"
#include "engine/templates/Class.h"
#include "protocol/raid.h"
#include "queries/TableHeroLevelBlo.h"

static Class<BattleResultHeroItem0> heroExpItemEntry{"BattleResultHeroItem0"};

void BattleResultHeroItem0::SetData(const msg::RaidSettleInfo& settle, int heroId,
                                    const msg::RaidSettleHeroInfo& before, const msg::RaidSettleHeroInfo& current,
                                    float waitTime) {
  using namespace BattleResultLevelUpCheck;
  experience = {CheckHeroLevelUp(before, current), current.level == TableHeroLevelBlo::MaxHeroLevel()};
  intimacy = {CheckIntervalLevelUp(before, current), current.intimacyLevel == TableHeroLevelBlo::GetIntimacyMaxlevel()};
  // A gain within one level makes a single segment, and a rise from level 3 to 5 makes three. This
  // has to be read before Play starts removing segments.
  hasLevUp = experience.segments.size() > 1 || intimacy.segments.size() > 1;
  waitLeft = waitTime;
  newLevel = current.level;

  ShowHero(heroId);
  // ShowHero has just written the level from the player's data, so the old one must be set after
  // it.
  heroLevel = before.level;
  effect.SetActive(false);
  experience.Show(settle.heroShouldAddExp != 0, *heroExpObj, *heroExpAdd, *heroExpSlider);
  intimacy.Show(settle.heroShouldIntimacy != 0, *intervalObj, *intervalExpAdd, *intervalSlider);
}

Routine BattleResultHeroItem0::ShowAll(Cell<BattleResultHeroItem0>& rows, msg::Ref<msg::RaidSettleInfo> settle) {
  // The two lists are paired by position, and the shorter one sets the number of rows.
  for (size_t i = 0; i < std::min(settle->beforeHeroInfos.size(), settle->currentHeroInfos.size()); ++i) {
    const auto& before = *settle->beforeHeroInfos[i];
    BattleResultHeroItem0& row = rows.Copy();
    row.SetData(*settle, before.heroId, before, *settle->currentHeroInfos[i], 0);
    PopIn(row.node);
    co_await Seconds(0.2f);
  }
}

void BattleResultHeroItem0::OnFrame() {
  if ((waitLeft -= TheClock().delta) > 0) return;
  intimacy.Play(*intervalSlider);
  if (!experience.Play(*heroExpSlider)) return;
  heroLevel = newLevel;
  if (std::exchange(hasLevUp, false)) StampIn(*effect);
}

void BattleResultHeroItem0::Gain::Show(bool isGiven, Node& block, Text& label, Slider& bar) const {
  block.SetActive(isGiven);
  // There is at least one segment even when nothing was gained, so front() is valid here as long
  // as nothing has been played.
  label.SetMain(isAtCap ? "Max" : fmt::format("+{}", segments.front().addValue));
  bar.SetValue(segments.front().startValue);
}

bool BattleResultHeroItem0::Gain::Play(Slider& bar) {
  // A bar that ended earlier answers false, which keeps OnFrame from setting the level again in
  // later frames.
  if (segments.empty()) return false;
  PlaySegments(segments, bar);
  if (segments.empty() && isAtCap) bar.SetValue(1);
  return segments.empty();
}
