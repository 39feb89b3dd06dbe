/*
 * Lets the player choose a kind of book and a number, and spends them on a hero's skill points. A
 * choice runs from the cell through the selector's Select to onSelect, where the page sets the
 * number's range, the reward and the limit text. Use sends the request, writes the answer into the
 * hero and refreshes the selector, which runs the same path again. So onSelect has to be set
 * before the first Refresh.
 */
#include "features/heroes/books/SkillAdditionPage.h"

#include "base/Log.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/bag/ItemTipsPageParam.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableItemBlo.h"

static Class<SkillAdditionItemSelector> skillAdditionItemSelectorEntry{"SkillAdditionItemSelector"};
static PageClass<SkillAdditionPage> skillAdditionPageEntry{"SkillPointAddPage", SleepingPopUp};

static int64_t BooksOf(int itemId) { return Root().GetItemCountById(itemId, msg::ItemBaseType::ITEM); }

// The points of one book are read from the text in extendParams. A missing row or a text that is
// no number is logged and counts as 0 points.
static int64_t PointsOf(int itemId) {
  const auto* row = TableItemBlo::GetTableItem(itemId);
  const auto points = row ? text::Parse<double>(row->extendParams) : std::nullopt;
  if (!points) Log::Error("ItemId: {} extendParams invalid: {}", itemId, row ? row->extendParams : "");
  return ToInt<int64_t>(points.value_or(0));
}

void SkillAdditionItemSelector::Refresh(const HeroData& hero, int itemId) {
  const auto* kind = TableHeroBlo::GetTableHeroSectProp(hero.heroSectProp);
  // Without books for this kind of hero nothing is chosen and onSelect is not called, so a page
  // just opened keeps the item id 0, which Use refuses.
  if (!kind || kind->limitSkillAddItem.empty()) return;
  item.Show(kind->limitSkillAddItem, [this](SkillAdditionItem& cell, int id) {
    cell.Init(id, BooksOf(id), {this, &SkillAdditionItemSelector::OnItemClick}, false);
  });
  // The wanted book stays chosen if this hero reads it; any other id, such as the 0 from DoOpen,
  // falls back to the first.
  Select(std::ranges::count(kind->limitSkillAddItem, itemId) ? itemId : kind->limitSkillAddItem[0]);
}

SkillAdditionItem* SkillAdditionItemSelector::GetCurItem() const {
  return Find(item.Shown(), &SkillAdditionItem::GetItemId, curItemId);
}

void SkillAdditionItemSelector::Select(int itemId) {
  // Set before onSelect runs, because the page then asks GetCurItem for the name of the new
  // choice.
  curItemId = itemId;
  for (const auto& cell : item.Shown()) {
    if (cell->GetItemId() == itemId) {
      cell->Select();
    } else {
      cell->UnSelect();
    }
  }
  onSelect(itemId);
}

void SkillAdditionItemSelector::OnItemClick(int itemId) {
  if (itemId != curItemId) return Select(itemId);
  OpenPage("ItemTipsPage", ItemTipsPageParam{.itemTipsType = ItemTipsType::GetPathTip, .itemId = itemId});
}

void SkillAdditionPage::DoOpen() {
  QXPage::DoOpen();
  curHero = Role().GetHeroData(Param<int>());
  if (!curHero) {
    Log::Error("Need Option HeroId!!");
    return Close();
  }
  curItemId = 0;
  itemSelector->onSelect = {this, &SkillAdditionPage::OnSelectItemChange};
  itemSelector->Refresh(*curHero, 0);
}

void SkillAdditionPage::DoReturn() {
  // Refresh chooses the book again and thereby resets the number, so the player's number is saved
  // before and put back after.
  const int chosen = selectNumCtrl->Value();
  itemSelector->Refresh(*curHero, curItemId);
  selectNumCtrl->SetCount(chosen);
}

int SkillAdditionPage::Left(int itemId) const {
  return curHero->GetSkillAddInfoLimitByItemId(itemId) - curHero->GetSkillAddInfoByItemId(itemId);
}

int64_t SkillAdditionPage::MostOf(int itemId) const {
  // With a limit of 20, 15 read and 8 owned, this is min(5, 8) = 5. The outer max keeps it at 0
  // when more were read than the limit allows.
  return std::max<int64_t>(std::min<int64_t>(Left(itemId), BooksOf(itemId)), 0);
}

void SkillAdditionPage::OnSelectItemChange(int itemId) {
  curItemId = itemId;
  const int most = ToInt(static_cast<double>(MostOf(itemId)));
  // Starts at one book, or at 0 when none can be used.
  selectNumCtrl->Init(std::min(1, most), most);
  // Kinds differ in points per book, so the reward is worked out anew even if the number is the
  // same as before.
  OnUseNumSliderChange(selectNumCtrl->Value());
  const auto* cell = itemSelector->GetCurItem();
  limitLabel = T("skill_point_add_num_limit_info", cell ? cell->GetItemName() : "",
                 curHero->GetSkillAddInfoByItemId(itemId), curHero->GetSkillAddInfoLimitByItemId(itemId));
}

void SkillAdditionPage::OnUseNumSliderChange(int num) { rewardLabel = num * PointsOf(curItemId); }

Routine SkillAdditionPage::Use() {
  // Both are copied before the wait, so that the request, the tip and the last refresh speak of
  // the same book even if the choice changes meanwhile.
  const int itemId = curItemId, num = selectNumCtrl->Value();
  if (itemId < 1 || num < 1) {
    // The order picks the reason: no book chosen, then the hero's limit reached, and otherwise
    // none owned.
    Tip(T(itemId < 1         ? "reward_skillpoint_fail_msg"
          : Left(itemId) < 1 ? "SkillPointAddLimitTip"
                             : "songli_itemnotenough_tip"));
    co_return;
  }
  const auto reply = co_await Ask(msg::CSUseSkillBook{.heroGuid = curHero->heroGuid, .itemId = itemId, .num = num});
  if (!reply) co_return;
  if (const auto hero = Role().GetHeroDataByGuid(reply->heroGuid)) {
    hero->ParseSkillPointAddInfo(reply->skillEatBookInfo);
    hero->UpdateSkillPoint(reply->skillPoint);
    hero->UpdateSkillPointAdd(reply->skillPointAdd);
    const auto* row = TableItemBlo::GetTableItem(itemId);
    Tip(T("reward_skillpoint_num", FieldOr(row, &TableItem::name, ""), num, num * PointsOf(itemId)));
  }
  // Owned and read counts have changed, so the cells, the range and the limit text are built again
  // with the same book chosen.
  itemSelector->Refresh(*curHero, itemId);
}
