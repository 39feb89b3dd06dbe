/*
 * Adds to the login day the look of a card: two icons for its rewards, and a size, paleness and
 * frame that depend on focus. InitData has to run before SetFocus, which reads the isNeedLight
 * flag that it sets.
 */
#include "features/welfare/logins/LoginAwardItem.h"

#include "features/town/widgets/ViewTheRewardParams.h"
#include "ui/pages/PageManager.h"
#include "ui/tweens/UGUITweens.h"

using enum msg::ActivityAwardGetState;

static Class<LoginAwardItem> loginAwardItemEntry{"LoginAwardItem"};

void LoginAwardItem::InitData(const msg::ActivityAward& day, int activityType) {
  LoginAwardCell::InitData(day, activityType);
  isNeedLight = day.state == CAN_GET || day.state == SUPPLY_SIGN;
  // Undoes what the base class did for this state, so it has to follow the base call.
  if (day.state == COMPLETE) btnSign.SetActive(false);
  ShowRow(itemTop, day.awards);
  ShowRow(itemBottom, day.attach ? day.attach->rewards : ItemList());
}

void LoginAwardItem::ShowRow(const Ui<CommonIcon>& icon, const ItemList& row) {
  icon.SetActive(!row.empty());
  if (row.empty()) return;
  icon->SetMain(*row[0]);
  // The list is captured by value because the press comes long after the caller's list, sometimes
  // a temporary, is gone.
  icon->ClickItemFunc = [row] { OpenPage("ViewTheReward", ViewTheRewardParams{.items = row, .normalPanel = true}); };
}

void LoginAwardItem::SetFocus(bool isFocused) {
  constexpr float seconds = 0.2f, pale = 0.65f, large = 1.04f;
  UGUITweenScale::Begin(*tween, seconds, Vec3::one * (isFocused ? large : 1));
  // Days that can be acted on stay opaque even without focus; the others fade to 0.65.
  UGUITweenAlpha::Begin(*tween, seconds, isFocused || isNeedLight ? 1 : pale);
  frame.SetActive(isFocused && isNeedLight);
}
