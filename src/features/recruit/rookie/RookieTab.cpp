/*
 * Runs the rookie pool's tab and the view inside it. The tab spawns the view when pool info first
 * arrives and passes the info on; the view shows the red point, featured heroes, countdown and
 * record. Recruiting goes through a check of the bag, and a shortage ends in a message box instead
 * of a request.
 */
#include "features/recruit/rookie/RookieTab.h"

#include "data/common/Times.h"
#include "data/items/BagData.h"
#include "data/items/ItemAmounts.h"
#include "data/red_points/RedPointTips.h"
#include "protocol/common.h"
#include "protocol/recruit.h"
#include "tables/TableConfig.h"
#include "ui/MessageBoxManager.h"
#include "ui/widgets/Spawn.h"

static Class<RookieViewPage> rookieViewPageEntry{"RookieViewPage"};
static Class<RookieGotMark> rookieGotMarkEntry{"RookieGotMark"};

// Registers for the server's reply that OnClickRecord asks for.
void RookieViewPage::OnCreate() { On(&RookieViewPage::OpenRecord); }

void RookieViewPage::Init(const RecruitPool& info) {
  ShowRedPoint(msg::RedPointType::NEWBIE_RECRUIT_RED_POINT, RookieTab::IsItemEnough(First(info->onceCost)));
  heroPreviewImage = TableConfig::RookieHeroPreviewImage;
  const auto& state = info->newbieItem;
  // Without the player's state in this pool, the count, the marks and the timer stay as they are.
  if (!state) return;
  tipsInfo = T("RookieRecruitFloorInfo", int{state->doTimes});
  for (const int hero : state->hasGets) SetHeroGot(hero);
  timerText->CountTo(state->endTime, &CommonMethod::GetTimeString2);
}

void RookieViewPage::SetHeroGot(int heroId) {
  // Stops at the first mark with this id; a hero without a mark changes nothing.
  for (const auto& mark : rookieGotMarks)
    if (mark->heroID == heroId) return mark->SetMark(true);
}

void RookieViewPage::OpenNoobBook() { OpenPage("NoobBookPage"); }

void RookieViewPage::OpenRecord(const msg::SCGetNewbieRecruitRecord& reply) {
  OpenPage("NewPlayerRecruitRecordPage", reply.infos);
}

void RookieTab::SetRecruitInfo(const RecruitPool& info) {
  // The handle is tested on each call, so the view is made once and then reused.
  if (!viewPage) viewPage = Spawn<RookieViewPage>("restobundle/Pages/SuperiorRecruitPage/NewPlayerRecruitPage", node);
  if (viewPage) viewPage->Init(info);
  RecruitTab::SetRecruitInfo(info);
}

bool RookieTab::IsItemEnough(const msg::Ref<msg::ItemBase>& item) {
  // A missing item counts as not enough. Owning exactly the price will do: 10 of 10 passes.
  return item &&
         Bag().GetItemNumInBagByItemId(CommonMethod::GetItemBagType(item->id), item->id, item->type) >= item->num;
}

void RookieTab::RecruitIfEnough(int mode) {
  const auto pool = Pool();
  if (!pool) return;
  auto& manager = RecruitManager::Instance();
  if (IsItemEnough(First(mode == msg::RecruitMode::ONE ? pool->onceCost : pool->tenCost)))
    return manager.SendDoRecruitMsg(recruitType, mode, 0);
  MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"), .content = T("RookieItemNotEnoughTips"), .destorySame = true});
}

void RookieTab::OnClickRecord() {
  if (viewPage) Ask(msg::CSGetNewbieRecruitRecord{});
}
