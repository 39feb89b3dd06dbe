/*
 * Shows the world bosses in a scrolling row, with the details of the one in the middle below. The
 * bosses come from BossRankingData; Select filters them by quality and fills the row. When an item
 * reaches the middle, its SetSelectState calls onCentre, which leads to ShowBoss and from there to
 * the scenes and rewards. A pressed scene goes back up to BossPicture, which asks before it takes
 * the player there.
 */
#include "features/bosses/world/BossPicture.h"

#include "base/Parse.h"
#include "common/Walks.h"
#include "data/activities/FestivalDropData.h"
#include "data/common/Qualities.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/SceneInfoData.h"
#include "queries/TableSceneBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<BossPicture> bossPictureEntry{"BossPicture"};
static Class<BossScene> bossSceneEntry{"BossScene"};
static Class<BossIconSimple> bossIconSimpleEntry{"BossIconSimple"};

void BossIconSimple::SetBossInfo(const BossIconInfo& info, int curTimeType) {
  bossInfo = info;
  ShowFace(*icon, info.headIcon);
  // A boss can be Next while another one's hour is on, so the state alone is not enough: the
  // "next" mark shows just when no hour is on, the "running" mark just when one is.
  running.SetActive(info.curState == BossState::Running && curTimeType != 0);
  next.SetActive(info.curState == BossState::Next && curTimeType == 0);
}

void BossIconSimple::SetSelectState(bool isCenter) {
  selected.SetActive(isCenter);
  // Losing the middle reports nothing; the details stay until another boss takes it.
  if (isCenter) onCentre(bossInfo);
}

void BossScene::Show(int areaId) {
  // An area leads to a scene and the scene to its row. Area 0 is an ordinary empty place, whereas
  // a positive id that leads nowhere is logged; both end with sceneId 0 and the "none" picture.
  const auto* area = areaId > 0 ? TableSceneBlo::GetTableSceneAreaById(areaId) : nullptr;
  const auto* row = area ? TableSceneBlo::GetTableSceneClient(area->sceneId) : nullptr;
  if (areaId > 0 && !row) Log::Error("the world boss's area {} leads to no scene", areaId);
  sceneId = row ? row->id : 0;
  none.SetActive(!row);
  sceneIcon.SetActive(row);
  ShowPicture(*sceneIcon, TextureType::WORLDMAP, row ? row->sceneIcon : "");
  sceneName = row ? std::string(row->sceneText) : "";
  const bool isLocked = row && !std::ranges::count(Data<SceneInfoData>().openSceneMapIds, sceneId);
  const auto* extra = TableSceneBlo::GetTableSceneExtra(sceneId);
  locker.SetActive(isLocked);
  // Falls back to level 1 for a scene without an extra row. The text is set even when the lock is
  // hidden.
  lockLevel = fmt::format("Lv {}", extra ? extra->requiredPlayerLevel : 1);
}

void BossScene::Press() {
  if (sceneId != 0) onClick(sceneId);
}

void BossPicture::OnCreate() {
  for (int i = 0; i < qualities.Count(); ++i) {
    // The toggles run from the best quality down: the first stands for 3, the second for 2, the
    // third for 1. Turning one off goes back to 0, which shows every quality.
    qualities[i].onChange.Add([this, quality = 3 - i](bool isOn) { Select(isOn ? quality : 0); });
  }
}

void BossPicture::ShowAll() {
  for (const auto& quality : qualities) quality->SetQuiet(false);
  Select(0);
}

void BossPicture::Select(int quality) {
  const auto& data = Data<BossRankingData>();
  auto bosses =
      All(data.BossIconList, [quality](const BossIconInfo& boss) { return quality == 0 || boss.quality == quality; });
  // Brings the bosses that are out, or come next if none is, to the front and keeps the order
  // within both groups.
  std::ranges::stable_partition(bosses,
                                [&](const BossIconInfo& boss) { return boss.curState == data.FavouredState(); });
  constexpr float up = 14, across = 350;
  scrollView->SetRValue(up, across);
  nobody.SetActive(bosses.empty());
  about.SetActive(!bosses.empty());
  scrollView->Show(bosses, [&](BossIconSimple& item, const BossIconInfo& boss) {
    // Both the boss and the callback have to be set, since SetSelectState passes the one to the
    // other.
    item.SetBossInfo(boss, data.CurTimeType);
    item.onCentre = {this, &BossPicture::ShowBoss};
  });
}

// Looks just among the items now in the row, so a boss hidden by the quality filter is not found
// and nothing moves. Call ShowAll first to reach every boss. The first match wins.
void BossPicture::UpdateSelect(int heroId) {
  const BossState favoured = Data<BossRankingData>().FavouredState();
  for (const auto& card : scrollView->Items()) {
    auto* item = dynamic_cast<BossIconSimple*>(card.Get());
    const bool isMeant =
        item && (heroId == -1 ? item->BossInfo().curState == favoured : item->BossInfo().heroId == heroId);
    if (!isMeant) continue;
    scrollView->ResetCurItem();
    return item->OnClickEnhanceItem(false);
  }
}

void BossPicture::ShowBoss(const BossIconInfo& boss) {
  bossName = fmt::format("{}  {}", CommonMethod::HeroQualityToString(boss.quality), boss.name);
  desc = boss.place;
  const auto areas = CommonMethod::DictConfigValueToArrayInt(boss.areaIds);
  for (int i = 0; i < scenes.Count(); ++i) {
    // Places beyond the boss's areas get 0 and show as empty: with two areas, the third place and
    // those after it do.
    const int* area = At(areas, i);
    scenes[i].Show(area ? *area : 0);
    scenes[i].onClick = {this, &BossPicture::OnClickSceneArea};
  }
  ItemList rewards = CommonMethod::ParseItemBase(boss.itemIds);
  // What a festival adds comes after the boss's own rewards.
  std::ranges::copy(Data<FestivalDropData>().GetDropItem(FestivalDropType::WORLD_BOSS), std::back_inserter(rewards));
  bossRewards = rewards;
}

void BossPicture::OnClickSceneArea(int sceneId) {
  const auto go = [sceneId] {
    CommonMethod::Transfer2SceneWithBar(sceneId, {}, true);
    // The current page is asked for again on each turn, because closing WorldBossPage may bring
    // NewActivityPage to the top. Turning the order round would leave the lower page open.
    for (const std::string_view page : {"WorldBossPage", "NewActivityPage"}) {
      Page* current = PageManager::Instance().CurrentPage();
      if (current && current->Name() == page) current->Close();
    }
  };
  MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"), .content = T("IfGoto"), .callback = IfConfirmed(go), .boxType = BoxType::TwoButtom});
}
