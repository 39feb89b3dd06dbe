/*
 * Lets the player choose three bottles, send them off and see the catch, and provides the front
 * page that leads there. Both pages ask the server for the data when they open and act when the
 * event for it comes, reading stock and result from the shared controller. RefreshPage then
 * decides whether to show the stock, move on to the result page or close. A catch runs from
 * OnPreyButtonClick through the server's answer and the beach animation to ShowCatch, which
 * refreshes and asks for the data again.
 */
#include "features/mini_games/drift_bottle/DriftBottleStockPage.h"

#include "data/common/Times.h"
#include "data/items/ItemLooks.h"
#include "features/mini_games/Events.h"

using namespace CommonEvent;

// OpenPage is given this same string, so the two have to change together.
static PageClass<DriftBottleStockPage> driftBottleStockPageEntry{"DriftBottleStockPage"};
static PageClass<DriftBottleMainPage> driftBottleMainPageEntry{"DriftBottleMainPage"};

constexpr int bottlesOfACatch = 3;

static DriftBottleCtrl& Ctrl() { return DriftBottleCtrl::Instance(); }

static std::string ClockFace(TimeSpan left) {
  // Once the deadline has passed the text is empty rather than a zero or negative time.
  return left.Ticks() > 0 ? CommonMethod::TimeClockFormat(ToInt<int>(left.TotalSeconds())) : "";
}

void DriftBottleStockItem::Init(const msg::DriftBottleItem& data) {
  if (data.item) {
    commonIcon->Refresh(*data.item, data.item->num, false, true);
    nameLabel = CommonMethod::GetCommonName(data.item->id, data.item->type);
  }
  rareDi.SetActive(data.isRare >= 1);
  // Filling the list again therefore drops whatever was selected before.
  SetSelected(false);
}

void DriftBottleStockPage::DoOpen0() {
  if (!Ctrl().IsActivityOpen()) return Close();
  On(ON_SCDriftBottlePrey, &DriftBottleStockPage::OnSCDriftBottlePrey);
  On(ON_SCGetActivityDriftBottleData, &DriftBottleStockPage::RefreshPage);
  // Nothing of the stock is shown until the answer to the request below brings RefreshPage.
  for (Node* part : {allItemTrans.Get(), preyItemTrans.Get(), emptyPanel.Get(), &treasureBoxBtn->node})
    part->SetActive(false);
  Tell(msg::CSGetActivityDriftBottleData{});
}

// Without bottles the box is all that is left, and with one that nobody has opened yet the player goes there at once.
void DriftBottleStockPage::RefreshPage() {
  const auto& result = Ctrl().resultData;
  if (!Ctrl().stockData) return Close();
  // A copy, so the list stays whole even if the controller's data is replaced while this runs.
  const auto stock = *Ctrl().stockData;
  const bool isOver = stock.items.empty();
  // LeadsOn is asked last, only when there is a result to go to. If it declines, an empty stock
  // closes the page and any other stock is shown here.
  if (result && (isOver || result->IsFirstReward()) && LeadsOn())
    return PageManager::Instance().OpenPage("DriftBottleResultPage", {}, {}, isOver);
  if (isOver) return Close();
  ShowStock(stock);
}

void DriftBottleStockPage::ShowStock(const msg::DriftBottleStock& stock) {
  // Caught bottles take the place of the full list: both lists are filled, but only one is
  // visible.
  const bool isCaught = !stock.preyItems.empty();
  allItemTrans.SetActive(!isCaught);
  preyItemTrans.SetActive(isCaught);
  preyItems.Show(stock.preyItems, [](DriftBottleStockItem& item, const auto& data) { item.Init(*data); });
  allItems.Show(stock.items, [this](DriftBottleStockItem& item, const auto& data) {
    item.Init(*data);
    item.onClickAction = [this, &item] { OnItemSelect(item); };
  });
  const auto& result = Ctrl().resultData;
  treasureBoxBtn.SetActive(result && !result->IsRewardDone());
  if (result) treasureBoxTimeLabel->CountTo(result->GetDeadLineTime(), &ClockFace);
  // Has to follow the filling of the lists, since it counts the selected items among those now
  // shown; at this point that is 0.
  UpdateSelectInfoLabel();
}

int DriftBottleStockPage::GetSelectNum() const {
  return static_cast<int>(std::ranges::count_if(allItems.Shown(), &DriftBottleStockItem::IsSelected));
}

void DriftBottleStockPage::UpdateSelectInfoLabel() { selectInfoText = T("prey_select_tip", GetSelectNum()); }

void DriftBottleStockPage::OnItemSelect(DriftBottleStockItem& item) {
  // With three chosen, a tap on a fourth is refused, while a tap on a chosen one still frees its
  // place.
  if (!item.IsSelected() && GetSelectNum() >= bottlesOfACatch) return Tip(T("prey_num_limit_warning"));
  item.SetSelected(!item.IsSelected());
  UpdateSelectInfoLabel();
}

void DriftBottleStockPage::OnPreyButtonClick() {
  // Zero-based places in the shown list: the first, third and fourth bottle are sent as 0, 2 and
  // 3.
  std::vector<int> chosen;
  const auto shown = allItems.Shown();
  for (int i = 0; i < std::ssize(shown); ++i)
    if (shown[static_cast<size_t>(i)]->IsSelected()) chosen.push_back(i);
  if (std::ssize(chosen) != bottlesOfACatch) return Tip(T("prey_num_warning"));
  Tell(msg::CSDriftBottlePrey{.index = chosen});
}

void DriftBottleStockPage::OnSCDriftBottlePrey() {
  SetParams({});  // there will be a new box
  hiding->PlayReverse();
  // Taps stay off while the animation runs. ShowCatch turns them on again, so each way on from
  // here has to lead to it.
  hiding->node.GetOrAdd<CanvasGroup>().SetTakesPointer(false);
  auto* beach = sceneLogic();
  if (beach) {
    beach->ShowPiaoliupingAnim({this, &DriftBottleStockPage::ShowCatch});
  } else {
    // With no beach to play the animation, the catch is shown at once; otherwise the page would
    // stay without taps.
    ShowCatch();
  }
}

// The player may have left meanwhile.
void DriftBottleStockPage::ShowCatch() {
  if (!IsOpen()) return;
  RefreshPage();
  hiding->PlayForward();
  hiding->node.GetOrAdd<CanvasGroup>().SetTakesPointer(true);
  Tell(msg::CSGetActivityDriftBottleData{});  // the treasure box may be there by now
}

void DriftBottleStockPage::OnTreasureBoxButtonClick() { OpenPage("DriftBottleResultPage"); }
void DriftBottleStockPage::OnShareButtonClick() { OpenPage("DriftBottleSharePage"); }

// --- the front page

void DriftBottleMainPage::DoOpen0() {
  On(ON_SCGetActivityDriftBottleData, &DriftBottleMainPage::OnSCGetActivityDriftBottleData);
  Tell(msg::CSGetActivityDriftBottleData{});
  Tell(msg::CSDriftBottleShareReward{});
}

void DriftBottleMainPage::OnSCGetActivityDriftBottleData() {
  const bool hasFreshBox = Ctrl().resultData && Ctrl().resultData->IsFirstReward();
  // The player is taken on only if bottles lie there, none has been caught yet and no new box
  // waits to be opened.
  const bool waits = !hasFreshBox && Ctrl().stockData && !Ctrl().stockData->items.empty() && !Ctrl().IsPreyed();
  if (waits && LeadsOn()) OnDriftBottleStockClick();
}

void DriftBottleMainPage::OnDriftBottleStockClick() {
  if (Ctrl().stockData) OpenPage("DriftBottleStockPage");
}

void DriftBottleMainPage::OnResultButtonClick() {
  const auto& result = Ctrl().resultData;
  // A result opens from here only while it has items and no share item has been set.
  if (result && !result->GetResultItems().empty() && !result->GetShareItem()) OpenPage("DriftBottleResultPage");
}

void DriftBottleMainPage::OnShareListClick() { OpenPage("DriftBottleSharePage"); }
