/*
 * Asks the server for the rewards on the board and shows them as icons, with a mark on those
 * already got.
 */
#include "features/mini_games/lucky_cards/LuckLookRewardPage.h"

static PageClass<LuckLookRewardPage> luckLookRewardPageEntry{"LuckLookRewardPage", PopUp};

void LuckLookRewardPage::DoOpen() {
  On(&LuckLookRewardPage::InitRewards);
  QXPage::DoOpen();
  Ask(msg::CSGetPreviewRewards{});
}

void LuckLookRewardPage::InitRewards(const msg::SCGetPreviewRewards& reply) {
  commonIcon.Show(reply.rewards, [&](CommonIcon& icon, const auto& reward, int index) {
    icon.SetMain(*reward);
    // The status list goes by position and may be shorter; rewards beyond its end count as not
    // got.
    icon.SetItemGot(std::cmp_less(index, reply.status.size()) && reply.status[static_cast<size_t>(index)] == 1);
  });
}
