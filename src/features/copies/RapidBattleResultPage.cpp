/*
 * Plays the outcome of a sweep in a fixed order: the player's experience, the heroes, then the
 * drops one by one. DoOpen starts this as a coroutine on the settlement it was opened with, and
 * canClose holds the close button back until the coroutine ends. DoClose stops it, removes the
 * icons it made and lets the power effect play again.
 */
#include "features/copies/RapidBattleResultPage.h"

#include "battle/results/PopIn.h"
#include "local_servers/state/Things.h"
#include "queries/TableEquipmentBlo.h"
#include "ui/effects/FightPowerEffectManager.h"

static Class<SweepExpPanel> sweepExpPanelEntry{"SweepExpPanel"};
// Both names open the same class, so a change to the page shows under each of them.
static PageClass<RapidBattleResultPage> charactorBiographyRapidFightEntry{"CharactorBiographyRapidFight", PopUp};
static PageClass<RapidBattleResultPage> rapidBattleResultPageEntry{"RapidBattleResultPage", PopUp};

void SweepExpPanel::Play() {
  SetExpCallback();
  SetLevelCallback();
}

std::string SweepExpPanel::LevelText(int level) const { return fmt::format("{} {}", T("battlePlayerTip"), level); }

void RapidBattleResultPage::DoOpen() {
  QXPage::DoOpen();
  canClose = false;
  // An empty list clears the row of heroes until ShowAll fills it.
  prefabHero.Show(std::vector<int>(), [](BattleResultHeroItem0&, int) {});
  Run(Play(Param<msg::SCSweepRaidFastFight>().raidSettleInfo));
}

Routine RapidBattleResultPage::Play(msg::Ref<msg::RaidSettleInfo> settled) {
  // With no settlement nothing is played, and canClose is set at once, so the page can still be
  // left.
  if (settled) {
    expPanel->Show(*settled);
    co_await Seconds(0.95f);
    expPanel->Play();
    co_await Seconds(0.3f);
    co_await Run(BattleResultHeroItem0::ShowAll(prefabHero, settled));
    co_await Seconds(0.4f);
    co_await Run(SetRewardInfo(settled->dropItems));
  }
  canClose = true;
}

// A box with a piece of a hero's suit.
static bool CheckIsHeroSuit(const msg::ItemBase& thing) {
  constexpr int heroQuality = 2;
  const auto* box =
      thing.type == msg::ItemBaseType::EQUIPMENT ? TableEquipmentBlo::GetTableEquipBox(thing.id) : nullptr;
  // A box whose heroEquipWeight is 0 counts as having no piece; a lookup that finds nothing ends
  // in false as well.
  const auto* piece = box && box->heroEquipWeight != 0 ? TableEquipmentBlo::GetTableEquip(box->heroEquipId) : nullptr;
  return piece && piece->equipQuality == heroQuality && piece->suitId != 0;
}

Routine RapidBattleResultPage::SetRewardInfo(ItemList found) {
  constexpr float rewardShowInterial = 0.2f;
  for (const auto& thing : found) {
    CommonIcon& icon = *icons.emplace_back(prefabReward.Copy());
    icon.SetMain(*thing);
    PopIn(icon.node);
    if (CheckIsHeroSuit(*thing))
      UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_SweepHeroSuit, &icon.node);
    co_await Seconds(rewardShowInterial);
    scrollReward->SetPosition(Axis::Horizontal, 1);
  }
}

void RapidBattleResultPage::CLosePage() {
  if (canClose) Close();
}

void RapidBattleResultPage::DoClose(bool immediately) {
  // Comes before the icons are destroyed, because SetRewardInfo adds to the same list while it
  // runs.
  StopAll();
  // The exchange leaves the list empty for the next opening; an icon that is already gone is
  // skipped.
  for (const auto& icon : std::exchange(icons, {})) {
    if (icon) Destroy(&icon->node);
  }
  QXPage::DoClose(immediately);
  // The sweep from CopyChapterSectionInfo turned this off before its request, and after a success
  // it relies on this line to turn it on.
  FightPowerEffectManager::Instance().SetEnablePlay(true);
}

RapidBattleResultPage::Parameter RapidBattleResultPage::Sample() {
  msg::RaidSettleInfo settled{.dropItems = sample::Rewards(2, 6),
                              .beforeExp = 200,
                              .beforeLevel = 39,
                              .currentExp = 350,
                              .currentLevel = 40,
                              .heroShouldAddExp = 240,
                              .heroShouldIntimacy = 12};
  // The numbers agree with the totals above: experience 100 to 340 is the 240 of heroShouldAddExp,
  // and 10 to 22 is the 12 of heroShouldIntimacy.
  for (const int heroId : std::span(sample::crew).first(3)) {
    settled.beforeHeroInfos.push_back(msg::RaidSettleHeroInfo{heroId, 38, 100, 10, 2});
    settled.currentHeroInfos.push_back(msg::RaidSettleHeroInfo{heroId, 38, 340, 22, 2});
  }
  return {.raidSettleInfo = settled, .curTimes = 3};
}
