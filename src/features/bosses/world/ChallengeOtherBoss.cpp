/*
 * Lets the player call a world boss of quality 3 for an extra fight. DoOpen fills the list
 * straight from the table, so neither today's hours nor the server's data play a part, and chooses
 * the first boss. ShowBoss is the one place where the choice changes: it marks the item, fills the
 * details and remembers the boss that ChallengeBoss then offers to fight. The fight itself is
 * asked for through BossMsg after the player confirms.
 */
#include "features/bosses/world/ChallengeOtherBoss.h"

#include "data/common/Qualities.h"
#include "data/player/StaticData.h"
#include "features/bosses/world/BossMsg.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "tables/ItemStrings.h"
#include "ui/MessageBoxManager.h"

static PageClass<ChallengeOtherBoss> challengeOtherBossEntry{"ChallengeOtherBoss"};
static Class<ChallengeOtherBossItem> challengeOtherBossItemEntry{"ChallengeOtherBossItem"};

void ChallengeOtherBossItem::SetBossInfo(const BossIconInfo& info) {
  bossInfo = info;
  icon->SetData(info.headIcon, TextureType::HERO2D, std::string(CommonMethod::GetHeroQualityFrameName(info.quality)),
                "");
  tname = info.name;
  quality = std::string(CommonMethod::HeroQualityToString(info.quality));
  level = fmt::format("Lv{}", info.level);
  // What the player has against what is needed: "3/5" means three of five. It is read once here
  // and does not follow later changes of the bag.
  needItem = fmt::format("{}/{}", Root().GetItemCountById(info.needItemId, msg::ItemBaseType::ITEM), info.needItemNum);
}

void ChallengeOtherBoss::DoOpen() {
  constexpr int best = 3;
  // Forgets the choice of an earlier opening, so that ChallengeBoss does nothing if the list turns
  // out empty.
  selectedBoss.reset();
  const auto bosses = All(BossRankingData::ParseBossData(), &BossIconInfo::quality, best);
  about.SetActive(!bosses.empty());
  nobody.SetActive(bosses.empty());
  bossItem.Show(bosses, [this](ChallengeOtherBossItem& item, const BossIconInfo& boss) {
    item.SetBossInfo(boss);
    item.onClick = {this, &ChallengeOtherBoss::ShowBoss};
  });
  // Must follow Show, which makes the items that Shown gives.
  if (!bosses.empty()) ShowBoss(*bossItem.Shown().front());
}

void ChallengeOtherBoss::ShowBoss(ChallengeOtherBossItem& item) {
  // Compares addresses, so item has to be one of those shown and not a copy.
  for (const auto& each : bossItem.Shown()) each->SetSelected(each == &item);
  const BossIconInfo& boss = item.BossInfo();
  // A copy of its own, which ChallengeBoss can use without going back to the item.
  selectedBoss = boss;
  chosenId = boss.id;
  bossName = boss.name;
  const auto* hero = TableHeroBlo::GetTableHero(boss.heroId);
  bossDesc = hero ? TableTextBlo::TransferText(hero->heroDesc) : "";
  bossRewards = CommonMethod::ParseItemBase(boss.itemIds);
  ShowModel(boss.heroId);
}

// Chooses by the boss's id, not the hero's. An id that is not in the list leaves the choice as it
// is.
void ChallengeOtherBoss::Choose(int bossId) {
  const auto same = Find(bossItem.Shown(), [=](const auto& item) { return item.BossInfo().id == bossId; });
  if (same) ShowBoss(*same);
}

void ChallengeOtherBoss::ShowModel(int heroId) {
  // Uses the row for appearance 0. Without such a row no model is set, but dragging is turned off
  // all the same.
  if (const auto* model = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(heroId, 0)) {
    // The scale is set before the model is loaded, so it is in place when the model appears.
    uiModelKit->SetModelScale(static_cast<float>(model->ModelScale));
    uiModelKit->SetModel(model->ModelRes, "_town", "UI");
  }
  uiModelKit->SetDragable(false);
}

void ChallengeOtherBoss::ChallengeBoss() {
  if (!selectedBoss) return;
  MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"),
       .content = T("invite_to_battle", selectedBoss->name),
       .callback = IfConfirmed([id = selectedBoss->id] { BossMsg::CSFightExtraPersonBoss(id); }),
       .destorySame = true,
       .boxType = BoxType::TwoButtom});
}
