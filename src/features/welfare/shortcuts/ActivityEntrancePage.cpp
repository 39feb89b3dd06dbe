/*
 * Opening the page draws it empty, starts listening and asks the server; the answer fills pageData
 * and redraws. Turning a page redraws from the same data without asking again. Pressing a card
 * closes the page and enters the module named by the card's row.
 */
#include "features/welfare/shortcuts/ActivityEntrancePage.h"

#include "framework/switches/ModuleEnterUtility.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/activity.h"
#include "tables/TableActivityEntrance.h"
#include "tables/TableConfig.h"

static Class<ActivityEntranceCardItem> activityEntranceCardItemEntry{"ActivityEntranceCardItem"};
static PageClass<ActivityEntrancePage> activityEntrancePageEntry{"ActivityEntrancePage/ActivityEntrancePage",
                                                                 {.sleeps = true}};

void ActivityEntranceCardItem::RefreshUI(const ActivityData& activity, Callback<void()> pressed) {
  callBack = std::move(pressed);
  // A card without a row is hidden, and the return below keeps the rest from reading a null row.
  node.SetActive(activity.TableData);
  if (!activity.TableData) return;
  const auto dayOf = [](int64_t time) { return ServerTimerTool::Java2CSTimeLocale(time).Text("MM/dd"); };
  TimeText = dayOf(activity.StartTime) + "~" + dayOf(activity.EndTime);
  NameText = std::string(activity.TableData->name);
  IconSpriteKit = activity.TableData->icon;
  redPoint.SetActive(activity.TableData->redPoint != 0);
  if (activity.TableData->redPoint != 0) redPoint = activity.TableData->redPoint;
}

void ActivityEntrancePage::DoOpen() {
  QXPage::DoOpen();
  if (BG_1) BG_1->SetTexture(std::string(TableConfig::ActivityEntranceBG));
  curPage = 0;
  // Built anew with the real number of cards, which also drops the activities of the last opening.
  // RefreshCardItem depends on this size, as it uses the place in the page data as the index of
  // the card.
  pageData = ActivityEntranceData(_cardItems.Count());
  RefreshCardItem();
  // Listening starts before the question is sent, so the answer finds its handler.
  pageNet.Register();
  pageNet.SendCSActivityAssemble();
}

void ActivityEntrancePage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  pageNet.UnRegister();
}

void ActivityEntrancePage::OnSCActivityAssemble(const msg::SCActivityAssemble& reply) {
  pageData.RefreshData(reply.assemble);
  // The list may have shrunk: from page 2, five activities on 4 cards lead back to page 1. The
  // inner max turns the -1 of an empty list into 0, since clamp needs an upper bound not below the
  // lower one.
  curPage = std::clamp(curPage, 0, std::max(pageData.GetMaxPageCount(), 0));
  RefreshCardItem();
}

void ActivityEntrancePage::Turn(int by) {
  // No bounds are checked here; RefreshCardItem hides the arrow that would lead past either end.
  curPage += by;
  RefreshCardItem();
}

void ActivityEntrancePage::RefreshCardItem() {
  leftArrow.SetActive(curPage > 0);
  rightArrow.SetActive(curPage < pageData.GetMaxPageCount());
  const auto activities = pageData.GetCurPageData(curPage);
  for (size_t i = 0; i < activities.size(); ++i) {
    // The activity is captured by value, because the local list is gone by the time the card is
    // pressed.
    _cardItems[i].RefreshUI(activities[i], [this, activity = activities[i]] { OnClickCardBtn(activity); });
  }
  tweenAlpha->ResetToBeginning();
  tweenAlpha->PlayForward();
  const auto points = pageData.GetRedPointState(curPage);
  leftRedPoint.SetActive(points.before);
  rightRedPoint.SetActive(points.after);
}

void ActivityEntrancePage::OnClickCardBtn(const ActivityData& activity) {
  if (!activity.TableData) return;
  // Read before Close, so nothing of the activity, which lives in the card's callback, is needed
  // afterwards.
  const int target = activity.TableData->moduleTargetId;
  Close();
  ModuleEnterUtility::EnterModule(target);
}
