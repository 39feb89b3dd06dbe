/*
 * Shows the login days as a row of cards, every second one lowered, and keeps a single card in
 * focus. A new detail rebuilds the cards, picks the focus and sets the red point.
 */
#include "features/welfare/logins/LoginAwardPage.h"

#include "data/red_points/RedPointTips.h"

static PageClass<LoginAwardPage> loginAwardPageEntry{"LoginAwardPage"};

void LoginAwardPage::OnGetActivityDetail(const msg::ActivityDetail& detail) {
  int focused = 0;
  bool isAnyLit = false;
  prefab.Show(LoginDays(detail.awards), [&](LoginAwardItem& item, const auto& day, int index) {
    item.InitData(*day, detail.activityType);
    item.SetLowered(index % 2 != 0);
    item.onClick = [this, index] { OnItemClick(index); };
    if (!item.IsNeedLight()) return;
    isAnyLit = true;
    // The last lit card wins: with cards 0 and 2 lit, 2 gets the focus; with none lit, it is 0.
    focused = index;
  });
  OnItemClick(focused);
  ShowRedPoint(msg::RedPointType::ACTIVITY_TOTAL_LOGIN, isAnyLit);
}

void LoginAwardPage::OnItemClick(int index) {
  const auto items = prefab.Shown();
  for (int i = 0; i < std::ssize(items); ++i) items[i]->SetFocus(i == index);
}
