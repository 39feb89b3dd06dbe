#include "features/recruit/video/VideoRecruitBuyPage.h"

#include "protocol/gift.h"

static PageClass<VideoRecruitBuyPage> videoRecruitBuyPageEntry{"VideoRecruitBuyPage", PopUp};

void VideoRecruitBuyPage::DoOpen() {
  for (const auto& cell : std::exchange(cells, {})) Destroy(&cell->node);
  for (const auto& gift : Param<Gifts>()) cells.emplace_back(itemDemo.Copy(&father->node))->SetItem(gift);
  QXPage::DoOpen();
}
