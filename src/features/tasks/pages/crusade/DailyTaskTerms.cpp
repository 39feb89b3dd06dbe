/*
 * Puts the terms of a daily task on screen, and checks beforehand whether a reply offers the task
 * at all.
 */
#include "features/tasks/pages/crusade/DailyTaskTerms.h"

#include "data/common/Texts.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/Page.h"

static Class<DailyTaskTerms> dailyTaskTermsEntry{"DailyTaskTerms"};

void DailyTaskTerms::Show(const msg::DailyActivityInfo& info, const msg::SpecialInformation& special,
                          const ItemList& rewards) {
  desc = CommonMethod::ConvertEscapeChars(info.playDesc);
  levelRangeText = special.levelRegion;
  // A total of 0 hides the count; with a total of 3 and none left, a 0 is shown.
  remainingTimeDescRoot->SetActive(info.totalTimes >= 1);
  remainingTimeDescText = int{info.leftTimes};
  rewardScrollView = rewards;
}

bool DailyTaskTerms::AreOffered(Page& page, const msg::SCGetSpecialDailyActivityInfo& reply) {
  // True also means that info and spInfo are both present, so a caller may follow them. An
  // incomplete reply closes the page without a tip.
  const bool isWhole = reply.info && reply.spInfo, isOpen = isWhole && reply.info->isOpen != 0;
  if (!isOpen) page.Close();
  if (isWhole && !isOpen) GlobalLazyMessageManager::Instance().CreateGlobalPopTip("notopenyield");
  return isOpen;
}

ItemList DailyTaskTerms::FestivalDrop(FestivalDropType type) {
  ItemList drop = Data<FestivalDropData>().GetDropItem(type);
  if (drop.size() > 1) drop.resize(1);
  return drop;
}

// Matches the extern template in the header; without it the linker would find no definition.
template ClassInfo& ClassInfo::Of<DailyTaskTerms>();
