/*
 * Lists what the player missed and lets them have it back in full or in part. The list's reply
 * fills details, ShowRows draws from it, and a press on a row sends a request whose reply marks
 * the entry and opens the page with the rewards.
 */
#include "features/welfare/find_back/ResFindBackPage.h"

#include "base/Find.h"
#include "features/rewards/GetPageParam.h"
#include "features/town/buttons/TownButton.h"

static PageClass<ResFindBackPage> resFindBackPageEntry{"ResFindBackPage"};
static const TownButton resFindBackButton{TownPlace::Menu, "ResFindBack", "repeat", "Catch up"};

void ResFindBackPage::DoOpen() {
  QXPage::DoOpen();
  On(&ResFindBackPage::OnList);
  On(&ResFindBackPage::OnBack);
  details.clear();
  ShowRows();
  // ShowRows has just turned this on because details is empty; it stays hidden until the reply
  // tells whether there is anything to list.
  empty.SetActive(false);
  Ask(msg::CSGetResourceBackList{});
}

void ResFindBackPage::OnList(const msg::SCGetResourceBackList& reply) {
  details = reply.details;
  // False sorts before true, so entries still to be had come first, and within both groups the
  // server's order stays.
  std::ranges::stable_sort(details, {}, [](const auto& detail) { return bool{detail->isBacked}; });
  ShowRows();
}

void ResFindBackPage::ShowRows() {
  pref.Show(details, [this](ResFindBackItem& row, const auto& detail) {
    row.onClick = {this, &ResFindBackPage::OnBtnClick};
    row.SetItem(*detail);
  });
  empty.SetActive(details.empty());
}

void ResFindBackPage::OnBtnClick(int playId, bool isAllBack) {
  // The choice is noted now because OnBack sets only isBacked before the row is drawn again.
  if (const auto detail = Find(details, &msg::SinglePlayDetail::playId, playId)) detail->isAllBack = isAllBack;
  Ask(msg::CSGetResourceBack{.playId = playId, .isAllBack = isAllBack});
}

void ResFindBackPage::OnBack(const msg::SCGetResourceBack& reply) {
  if (const auto detail = Find(details, &msg::SinglePlayDetail::playId, reply.playId)) detail->isBacked = true;
  ShowRows();
  OpenPage("GetPage", GetPageParam{.rewardList = reply.rewards});
}
