/*
 * Shows a row of star levels with their rewards and a bar of how far the hero has come. The
 * server's list of tasks fills the cells, and the bar and the red point are then worked out from
 * the cells shown. A cell sends the request for its own reward, but the page receives the answer,
 * marks that cell as taken and shows what was paid.
 */
#include "features/festivals/person/trials/PersonCarnivalHeroUpPage.h"

#include "data/player/PlayerRoleData.h"
#include "data/red_points/RedPointTips.h"
#include "features/rewards/ShowReceived.h"
#include "framework/switches/ModuleEnterUtility.h"
#include "tables/ItemStrings.h"
#include "tables/TableCelebrationPersonHeroTask.h"
#include "tables/TableCelebrationPersonOpen.h"

using StarRow = TableCelebrationPersonHeroTask;

static Class<PersoncarnivalHeroUpItem> personCarnivalHeroUpItemEntry{"PersoncarnivalHeroUpItem"};
static PageClass<PersonCarnivalHeroUpPage> personCarnivalHeroUpEntry{"PersonCanival/PersonCarnivalHeroUpPage"};

// A hero the player does not own counts as 0 stars, which also leaves the bar empty.
static int StarsOf(int heroId) {
  const auto hero = Role().GetHeroData(heroId);
  return hero && hero->IsHave() ? hero->GetStarLevel() : 0;
}

void PersoncarnivalHeroUpItem::RefreshItem(const msg::Ref<msg::CelebrationHeroTask>& task) {
  // Kept before the row is looked up, so that Info and CanReceive work even for a task without a
  // row.
  info = task;
  const StarRow* row = tableCelebrationPersonHeroTaskDao.GetById(task->id);
  if (!row) return;
  // Capped at the target: a hero of 7 stars shows 5/5 on a level that needs 5, and one of 3 stars
  // shows 3/5.
  const int stars = std::min(row->valNum, StarsOf(row->heroId));
  if (stars == row->valNum && info->state == 0) info->state = 1;  // reached since the server told of it
  const ItemList rewards = CommonMethod::ParseItemBase(row->rewards);
  if (!rewards.empty()) rewardObj = *rewards[0];
  rewardObj->SetItemGot(info->state == 2);
  processTxt = fmt::format("{}/{}", stars, row->valNum);
  marks = StepRewards(info->state);
}

void PersoncarnivalHeroUpItem::OnClickReveive() {
  if (CanReceive()) Ask(msg::CSGetCelebrationPersonHeroTask{.id = info->id});
}

PersonCarnivalHeroUpPage::Parameter PersonCarnivalHeroUpPage::Sample() {
  return tableCelebrationPersonOpenDao.GetById(1);
}

void PersonCarnivalHeroUpPage::DoOpen() {
  QXPage::DoOpen();
  On(&PersonCarnivalHeroUpPage::ReceiveServerInfo);
  On(&PersonCarnivalHeroUpPage::ReceiveGetRewardServerInfo);
  // Without a season the pictures and texts stay as they are, but the tasks are still asked for.
  if (const auto* season = Params().GetOr(Parameter())) {
    bg = season->heroUPBg;
    txtBg = season->heroUpDesc;
    titleImage = season->heroUPTitleImg;
    tipText = std::string(season->UpdateTitle);
  }
  Tell(msg::CSEnterCelebrationPersonHeroTask{});
}

void PersonCarnivalHeroUpPage::ReceiveServerInfo(const msg::SCEnterCelebrationPersonHeroTask& reply) {
  auto tasks = reply.tasks;
  // The order by id decides which cells are the first and the last, and SetSliderValue measures
  // between these two.
  std::ranges::sort(tasks, {}, [](const auto& task) { return int{task->id}; });
  objStart.Show(tasks, [](PersoncarnivalHeroUpItem& item, const auto& task) { item.RefreshItem(task); });
  // Both calls read the cells, so they must come after Show.
  SetSliderValue();
  CheckRedPoint();
}

// The cells stand side by side, the first a little way in; the bar is full once the last star is reached.
void PersonCarnivalHeroUpPage::SetSliderValue() {
  const auto items = objStart.Shown();
  const auto rowOf = [](const auto& item) { return tableCelebrationPersonHeroTaskDao.GetById(item->Info().id); };
  const StarRow* first = items.empty() ? nullptr : rowOf(items.front());
  if (!first) return;
  constexpr float start = 0.06f, way = 0.88f;
  const int stars = StarsOf(first->heroId);
  // Five cells for 4 to 8 stars give a step of 0.88 / 4 = 0.22, so 6 stars fill 0.22 * 2 + 0.06 =
  // 0.5. This counts on neighbouring cells being one star apart. A single cell has no gap to
  // divide by.
  const float step = items.size() > 1 ? way / static_cast<float>(items.size() - 1) : 0;
  const bool isFull = FieldOr(rowOf(items.back()), &StarRow::valNum, 0) == stars;
  // In that example the last star would come to only 0.94, hence the separate case for a full bar;
  // a hero below the first star is clamped to 0.
  rewardSlider = stars == 0 ? 0 : isFull ? 1 : Clamp01(step * static_cast<float>(stars - first->valNum) + start);
}

void PersonCarnivalHeroUpPage::CheckRedPoint() const {
  if (std::ranges::none_of(objStart.Shown(), [](const auto& item) { return item->CanReceive(); })) {
    ShowRedPoint(msg::RedPointType::CELEBRATION_PERSON_HERO_TASK, false);
  }
}

void PersonCarnivalHeroUpPage::ReceiveGetRewardServerInfo(const msg::SCGetCelebrationPersonHeroTask& reply) {
  for (PersoncarnivalHeroUpItem* item : objStart.Shown()) {
    if (item->Info().id != reply.id) continue;
    // The reply names only the task, so a fresh one with the taken state is put in the cell's
    // place; the rest is read from the table again.
    item->RefreshItem(msg::CelebrationHeroTask{.id = reply.id, .state = 2});
  }
  ShowReceived(
      CommonMethod::ParseItemBase(FieldOr(tableCelebrationPersonHeroTaskDao.GetById(reply.id), &StarRow::rewards, "")));
  // Runs after the cell is marked as taken, or that cell would still count as claimable.
  CheckRedPoint();
}

void PersonCarnivalHeroUpPage::OnClickJump() {
  constexpr int toHeroes = 17;
  ModuleEnterUtility::EnterModule(toHeroes, true);
}
