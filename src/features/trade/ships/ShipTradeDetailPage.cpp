/*
 * Shows one voyage together with one ship and carries out what the player decides about the two.
 * DoOpen takes the voyage from the page's parameter and selects a ship; from then on curTradeInfo
 * and curShipData are the state that the buttons, the texts and the yard read. A ship picked in
 * the carousel comes in through OnShipSelect, a change of the voyages through UpdateTradeData, and
 * both lead to ShowTrade. Sailing and recalling are asked of the server first, and the journey is
 * played in the yard once the reply is there; EndJourney then brings the page back.
 */
#include "features/trade/ships/ShipTradeDetailPage.h"

#include "base/Cells.h"
#include "common/Purchase.h"
#include "common/Sounds.h"
#include "data/common/Times.h"
#include "data/player/PlayerRoleData.h"
#include "features/trade/Events.h"
#include "features/trade/ships/ShipTradeListPage.h"
#include "features/trade/ships/ShipTradeSidePages.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TableShipBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableText.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/tweens/UGUITweens.h"

using enum msg::TradeState;

static Class<ShipViewItem> shipViewItemEntry{"ShipViewItem"};
static PageClass<ShipTradeDetailPage> shipTradeDetailPageEntry{"ShipTradeDetailPage"};

static ShipTradeData& Voyages() { return ShipTradeData::Instance(); }

// Runs again at each Refresh of the carousel, so whatever depends on state is set both ways: a
// ship that has come home loses her mark here.
void ShipViewItem::UpdateContent(const std::shared_ptr<ShipData>& ship) {
  shipItem->SetData(ship, [this](ShipItem&) { OnPressedCell(); });
  shipItem->SetData(ship);  // and her name
  shipItem->IsSelect(IsChosen());
  atSea.SetActive(ship->IsTrading());
}

ShipTradeData::Trade ShipTradeDetailPage::Sample() {
  return msg::TradeInfo{.guid = 1, .tradeId = 101, .tradeState = int{TRADE_CAN_GET}, .worldMapId = 1};
}

void ShipTradeDetailPage::DoOpen() {
  ShipBasePage::DoOpen();
  On(CommonEvent::Update_ShipTrade_Info, &ShipTradeDetailPage::UpdateTradeData);
  On([this](const msg::SCGoOut& reply) {
    if (reply.info) ShowTrade(Voyages().GetTradeInfoByGuid(reply.info->guid));
    Play(PlayShipOut());
  });
  Show(true);
  propWin.SetActive(false);
  // Read before anything else needs it: ShowTrade compares with curTradeInfo, so it must not be
  // null by then.
  curTradeInfo = Param<ShipTradeData::Trade>();
  if (!curTradeInfo) return Close();
  if (curTradeInfo->tradeState == TRADE_DOING) Voyages().Follow(curTradeInfo);
  defaultTradeGuid = curTradeInfo->guid;

  auto fleet = Role().GetHaveShipFleets();
  // False sorts before true, so the ships at sea come first, and the stable sort keeps the order
  // within both groups: idle A, sailing B, idle C become B, A, C.
  std::ranges::stable_sort(fleet, {}, [](const auto& ship) { return !ship->IsTrading(); });
  // Forgotten before the list is filled, or OnShipSelect could take the first selection for a
  // repeated one and skip it.
  curShipData = nullptr;
  scrollView->OnSelectedIndexChanged({this, &ShipTradeDetailPage::OnShipSelect});
  scrollView->UpdateData(fleet);
  noShips.SetActive(fleet.empty());
  auto first = Role().GetShipDataByGuid(curTradeInfo->shipUid);
  if (!first) first = Find(fleet, &ShipData::IsCanTrade);
  // Must come before ShowTrade, as the panel reads this flag when it decides on its buttons.
  detailPanel->LeaveSailingToPage();
  ShowTrade(curTradeInfo);
  SelectShip(first);
}

// Brings panel, texts, buttons and cards in line with the voyage. The guid is compared before
// curTradeInfo is replaced, so that the fade runs only on a change of voyage and not on each
// update. SetData hides the additional rewards, which is why those of the ship are filled in after
// it.
void ShipTradeDetailPage::ShowTrade(const ShipTradeData::Trade& trade) {
  constexpr float turning = 0.4f;
  if (curTradeInfo->guid != trade->guid) UGUITweenAlpha::Begin(detailPanel->node, turning, 1).from = 0.0f;
  curTradeInfo = trade;
  isAtSea = trade->tradeState == TRADE_DOING;
  detailPanel->SetData(trade);
  if (curShipData) detailPanel->UpdateAdditionRewards(curShipData->shipId);
  UpdateTopInfo();
  UpdateBtns();
  scrollView->Refresh();
}

// Compares the state last shown with the present one, so isAtSea has to be read before ShowTrade
// overwrites it. Last shown TRADE_DOING and now TRADE_FINISH plays the homecoming once; at the
// next event isAtSea is false already.
void ShipTradeDetailPage::UpdateTradeData() {
  const auto trade = curTradeInfo ? Voyages().GetTradeInfoByGuid(curTradeInfo->guid) : nullptr;
  if (!trade) return;
  const bool hasComeHome = isAtSea && trade->tradeState == TRADE_FINISH;  // the voyage itself has changed already
  ShowTrade(trade);
  if (hasComeHome) Play(PlayShipRecall());
}

void ShipTradeDetailPage::OnTradeSelect(bool prev) {
  const auto next = Voyages().GetNextTradeInfo(prev, curTradeInfo->guid, defaultTradeGuid);
  if (!next) return;
  // The ship that makes the voyage, or one that could: to choose one at sea would lead back to her own.
  auto ship = Role().GetShipDataByGuid(next->shipUid);
  // A chosen ship that can still sail stays chosen. If none can, ship remains null and the
  // selection is left alone.
  if (!ship && curShipData && !curShipData->IsCanTrade())
    ship = Find(Role().GetHaveShipFleets(), &ShipData::IsCanTrade);
  // DoOpen reads the parameter, so it moves along with the voyage shown. ShowTrade goes before
  // SelectShip because OnShipSelect checks curTradeInfo to see whether the voyage is the ship's
  // own.
  SetParams(next);
  ShowTrade(next);
  if (ship) SelectShip(ship);
}

// --- the ship

void ShipTradeDetailPage::SelectShip(const std::shared_ptr<ShipData>& ship) {
  // Compares pointers, not guids. A ship that is not in the list, or null, selects the first card.
  const auto& fleet = scrollView->Items();
  const auto found = std::ranges::find(fleet, ship);
  scrollView->UpdateSelection(found == fleet.end() ? 0 : static_cast<int>(found - fleet.begin()));
}

void ShipTradeDetailPage::ChooseShip(int64_t guid) { SelectShip(Role().GetShipDataByGuid(guid)); }

void ShipTradeDetailPage::OnShipSelect(int index) {
  const auto ship = scrollView->Items().at(static_cast<size_t>(index));
  // The exchange stores the ship and compares the former one in a single step; without the early
  // return the second call would start the yard scene over.
  if (std::exchange(curShipData, ship) == ship) return;  // told again once she has come to the middle
  chosenShip = int64_t{ship->guid};
  const bool isHers = curTradeInfo->shipUid == ship->guid;
  // The voyage on screen stays if it is hers, otherwise her own is looked up. An idle ship has
  // none: if the screen shows another ship's voyage under way, the first one open to take replaces
  // it, and if there is none the screen keeps what it has.
  auto shown = isHers ? curTradeInfo : Voyages().GetNormalTradeInfoByShipUid(ship->guid);
  if (!shown && curTradeInfo->tradeState > TRADE_CAN_GET) shown = Voyages().FirstIn(TRADE_CAN_GET);
  ShowTrade(shown ? shown : curTradeInfo);
  ShowInYard();
}

// Needs both the yard and a ship, which become ready independently. OnYardReady and OnShipSelect
// both call it, and whichever comes last does the work.
void ShipTradeDetailPage::ShowInYard() {
  if (!sceneCtrl || !curShipData) return;
  sceneCtrl->shipCameraTools->PlayShipAnim("ship_after");
  if (curShipData->IsTrading())
    sceneCtrl->ShipGoOuting();
  else
    sceneCtrl->StopShipGoOuting();
  constexpr float berthAngle = 170;
  // The two places face different ways: modelTrans takes the ship at angle 0, shipTradeModelTrans
  // at 170 degrees.
  Node* place = sceneCtrl->modelTrans ? sceneCtrl->modelTrans.Get() : sceneCtrl->shipTradeModelTrans.Get();
  SetModeTransAngle(sceneCtrl->modelTrans ? 0 : berthAngle);
  ShowShip(curShipData->shipId, place,
           {&TableShipModel::ShipTradeOffset, &TableShipModel::ShipTradeScale, &TableShipModel::ShipTradeEuler});
  sceneCtrl->PlayShipAction(curShipData->IsTrading() ? "run" : "stand", curShipData->shipId);
}

// Null if the table has no row for this ship at this level; the callers check for it.
static const TableShipReform* RefitOf(const ShipData& ship) {
  return TableShipBlo::GetTableShipReform(ship.shipId, ship.level);
}

// The duration depends on the voyage as well as on the ship's speed, so this runs after a change
// of either.
void ShipTradeDetailPage::UpdateTopInfo() {
  const auto* refit = curShipData ? RefitOf(*curShipData) : nullptr;
  if (!refit) return;
  shipNameText = std::string(curShipData->shipName);
  const int64_t duration = ship_trade::VoyageTimeOf(*curTradeInfo, refit->speed);
  completedTimeText = CommonMethod::HourClock(TimeSpan::FromMilliseconds(duration));
  warehouseText = fmt::format("{}/{}", curShipData->food, int{refit->food});
  // Speed 3 looks for the text TradeShipSpeed3 and falls back to the plain number 3.
  const auto* speed = tableTextDao.GetById(fmt::format("TradeShipSpeed{}", int{refit->speed}));  // some have a word
  shipSpeedText = speed ? TableTextBlo::TransferText(speed->text) : fmt::to_string(int{refit->speed});
  addtionText = ShipTradeData::GetTradeShipAddtionQualityText(curShipData->shipId);
}

// Leaving needs an open voyage and a ship that can trade. Recall is offered for normal voyages
// only, quick completion for whatever is under way.
void ShipTradeDetailPage::UpdateBtns() {
  const auto* row = tableShipTradeTaskDao.GetById(curTradeInfo->tradeId);
  const int state = curTradeInfo->tradeState;
  goOutBtn.SetActive(state == TRADE_CAN_GET && curShipData && curShipData->IsCanTrade());
  returnSeaBtn.SetActive(state == TRADE_DOING && row && row->tradeType == msg::TradeType::NORMAL_TRADE);
  quickCompletedBtn.SetActive(state == TRADE_DOING);
}

// --- what can be done

void ShipTradeDetailPage::OnClickGoOutBtn() {
  const auto* row = tableShipTradeTaskDao.GetById(curTradeInfo->tradeId);
  if (!curShipData || !row) return;
  if (!curShipData->IsGet()) return Tip(T("NoFreeShipToGoOut"));
  // With a cost of 30, a ship holding 20 is offered food instead and one holding 30 sails. Buying
  // does not go on to sail: the button has to be pressed again.
  if (curShipData->food < row->costFood) return void(Run(AddFood()));
  // The reply is handled by the SCGoOut listener that DoOpen sets up.
  Ask(msg::CSGoOut{.tradeGuid = curTradeInfo->guid, .shipGuid = curShipData->guid, .tradeId = curTradeInfo->tradeId});
}

void ShipTradeDetailPage::OnClickTipBtn() {
  // A second press while the window is open is ignored; otherwise the first routine's two seconds
  // would close it early for the second.
  if (!propWin->Active()) Run(ShowPropWin());
}

Routine ShipTradeDetailPage::ShowPropWin() {
  propWin.SetActive(true);
  co_await Seconds(2);
  propWin.SetActive(false);
}

void ShipTradeDetailPage::OnClickAddBtn() {
  const auto* refit = curShipData ? RefitOf(*curShipData) : nullptr;
  if (!refit || curShipData->food >= refit->food) return Tip(T("NotBuyShipFood"));
  Run(AddFood());
}

Routine ShipTradeDetailPage::AddFood() {
  // Kept apart from curShipData, because another ship can be chosen while the box is open and the
  // food must go to the one it was opened for.
  const auto ship = curShipData;
  const auto cost = Numbers(TableConfig::ShipAddFoodCostResource);
  // The price is the third of three numbers.
  const int price = cost.size() == 3 ? cost[2] : 0;
  const std::string left =
      fmt::format("{}/<color=#ba3901>{}</color>", ship->addFoodTimes, int{TableConfig::ShipMaxAddFoodTimes});
  if (!co_await Confirm({.title = T("BuyShipFoodTitle"),
                         .content = T("BuyShipFoodTip", price, int{TableConfig::ShipAddFoodNumOneTime}) + "\n" + left,
                         .boxType = BoxType::TwoButtom}))
    co_return;
  // Each step ends the routine if it fails, so the request goes out only after both the
  // confirmation and the payment.
  if (!co_await Pay(msg::ItemBaseType::COIN1, price)) co_return;
  if (co_await Ask(msg::CSAddFood{ship->guid})) UpdateTopInfo();
}

Routine ShipTradeDetailPage::Recall() {
  // Held for the whole routine, so that browsing during the waits cannot change which voyage is
  // recalled.
  const auto trade = curTradeInfo;
  if (!co_await Confirm({.title = T("Tip"), .content = T("ShipTrade_Recall"), .boxType = BoxType::TwoButtom}))
    co_return;
  if (!co_await Ask(msg::CSRecall{trade->guid})) co_return;
  // Open to take again, not finished, so UpdateTradeData does not see a homecoming here and the
  // animation is started by hand.
  trade->tradeState = int{TRADE_CAN_GET};
  Play(PlayShipRecall());
}

void ShipTradeDetailPage::OnClickQuickCompletedBtn() { OpenPage<TradeRapidDonePage>(curTradeInfo); }

void ShipTradeDetailPage::OnClickLookBtn() {
  Close();
  OpenPage<ShipTradeListPage>({ShipTradeListType::Execution});
}

// --- how she leaves and comes home

void ShipTradeDetailPage::Show(bool isShow) {
  pageRoot.SetActive(isShow);
  skipBtn.SetActive(!isShow);
}

// In the yard, which ends it with the page. Only one of them plays at a time.
void ShipTradeDetailPage::Play(Routine journey) {
  if (!sceneCtrl || !curShipData) return;
  // Stopping comes first, or an earlier journey would still reach its EndJourney in the middle of
  // the new one.
  sceneCtrl->StopAll();
  sceneCtrl->Run(std::move(journey));
}

Routine ShipTradeDetailPage::PlayShipOut() {
  CommonMethod::PlayUIAudio("seaTrade_sail");
  Show(false);
  sceneCtrl->PlayShipGoOut(curShipData->shipId);
  // A fixed wait, not a signal from the scene: it has to be changed together with the length of
  // the animation.
  co_await Seconds{9};
  EndJourney();
}

Routine ShipTradeDetailPage::PlayShipRecall() {
  CommonMethod::PlayUIAudio("seaTrade_return");
  Show(false);
  sceneCtrl->PlayShipRecall(curShipData->shipId);
  co_await Seconds{5};
  EndJourney();
}

void ShipTradeDetailPage::OnClickSkipBtn() {
  // Drops the waiting routine, so that it does not call EndJourney a second time when its seconds
  // run out.
  if (sceneCtrl) sceneCtrl->StopAll();
  EndJourney();
  Voyages().SendGetShipTradeRewards(*curTradeInfo);  // who is in a hurry has her unloaded as well
}

// Shared by a journey that ran to its end and one that was skipped. ShowTrade and ShowInYard run
// again because the state of the voyage may have changed while the page was hidden.
void ShipTradeDetailPage::EndJourney() {
  if (sceneCtrl) sceneCtrl->SkipPlay();
  Show(true);
  ShowTrade(curTradeInfo);
  ShowInYard();
}
