/*
 * Fills a pop-up with a cell for each gift pack in its parameter.
 */
#include "features/recruit/video/VideoRecruitBuyPage.h"

#include "features/recharge/gifts/RechargeGiftBuyPage.h"
#include "protocol/gift.h"

static PageClass<VideoRecruitBuyPage> videoRecruitBuyPageEntry{"VideoRecruitBuyPage", PopUp};

VideoRecruitBuyPage::Gifts VideoRecruitBuyPage::Sample() { return Gifts(3, RechargeGiftBuyPage::Sample()); }

void VideoRecruitBuyPage::DoOpen() {
  // The cells of an earlier opening go first, or the packs would pile up.
  for (const auto& cell : std::exchange(cells, {})) Destroy(&cell->node);
  for (const auto& gift : Param<Gifts>()) cells.emplace_back(itemDemo.Copy(&father->node))->SetItem(gift);
  QXPage::DoOpen();
}
