/*
 * Runs the dock page from loading its scene to sending a ship to sea. DoOpen reads the options,
 * listens for events and enters the scene; OnDockReady then sets up camera and model and asks for
 * the ships, and ON_KRA_GET_INFO makes ShowDock fill the list. Choosing an icon feeds the detail
 * panel and the model. Most buttons look the chosen ship up again in SeaAreaManager before they
 * act, and handlers set in DoOpen take the replies.
 */
#include "features/open_sea/dock/SeaAreaDockPage.h"

#include "common/UICommonMethod.h"
#include "data/common/Arguments.h"
#include "data/Events.h"
#include "engine/cameras/Camera.h"
#include "engine/looks/Surroundings.h"
#include "features/open_sea/Events.h"
#include "features/open_sea/KraPlayerData.h"
#include "features/open_sea/SeaAreaManager.h"
#include "features/ships/yard/ShipModelKit.h"
#include "protocol/kra.h"
#include "queries/TableParticleBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/ItemStrings.h"
#include "tables/Positions.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/screen/UGUIMath.h"

static const PageClass<SeaAreaDockPage> seaAreaDockPageEntry{"SeaAreaDockPage"};

static SeaAreaManager& Fleet() { return SeaAreaManager::Instance(); }

void SeaAreaDockPage::OnCreate() {
  shipScroll->onMoved.Add([this] { UICommonMethod::UpdateScrollerArrows(*shipScroll, downArrow, upArrow); });
}

void SeaAreaDockPage::DoOpen() {
  QXPage::DoOpen();
  // Comes before the rest because it sets dock.path for Enter and the flag for getPowerObj.
  ReadOptions();
  pageRoot.SetActive(false);
  shipRepairMarkBg.SetActive(false);
  getPowerObj.SetActive(m_isCanGetPower);
  On([](const msg::SCKraGetPower& reply) { Tip(T("KraGetPowerTips", int{reply.getPowerNum})); });
  On([this](const msg::SCKraRepairShip&) { Run(PlayRepair()); });
  On(CommonEvent::ON_SHIP_REFRESH_DATA, [this](int64_t guid) {
    // News of other ships is ignored, since the panel holds the chosen one.
    if (!m_selectShip || m_selectShip->kraShipData.shipData->guid != guid) return;
    shipDetail->UpdateShipPropBar();
    shipDetail->UpdateShipEnergy();
    m_selectShip->UpdateLevel();
  });
  On(CommonEvent::ON_SA_UPDATE_ENERGY, [this] { shipDetail->UpdateShipEnergy(); });
  On(CommonEvent::ON_KRA_GET_INFO, &SeaAreaDockPage::ShowDock);
  On(CommonEvent::ON_SA_GO_TO_SEA, &SeaAreaDockPage::Close);
  dock.Enter(*this, {this, &SeaAreaDockPage::OnDockReady});
}

void SeaAreaDockPage::ReadOptions() {
  CommonMethod::Texts options;
  if (Params().Is<std::string>()) CommonMethod::ParseOptString(Params().Get<std::string>(), options);
  m_isCanGetPower = options.GetOr("IsCanGetPower", "") == "1";
  // SceneName=NAME replaces just the last part, giving maps/03shinei/701_brundmere/NAME.
  dock.path = "maps/03shinei/701_brundmere/" + options.GetOr("SceneName", "701_gangkouchuanwu_001");
}

void SeaAreaDockPage::DoClose(bool immediately) {
  StopAll();
  // There is no rig if the page closes before OnDockReady has made one. The model is cleared first
  // because its kit sits below the rig.
  if (rig) {
    shipModel->ClearModel();
    DestroyNow(rig.Get());
  }
  dock.Leave();
  QXPage::DoClose(immediately);
}

// The dock.

void SeaAreaDockPage::OnDockReady() {
  const auto made = GetAssetBundleImmediately("restobundle/Prefab/SeaAreaDockRig");
  if (!made) return Close();
  rig = Copy(*made);
  shipModel = rig->GetBelow<ShipModelKit>();
  Node* view = rig->Find("cameraAndDirLight");
  camera = view->GetBelow<Camera>();
  // The view keeps its local values and so takes its place relative to the dock's anchor; without
  // an anchor it stays in the rig.
  if (Node* anchor = dock.Part("Models/CameraAnchor")) view->SetParent(anchor, Keep::Local);
  Run(AskForShips());
}

// Their list shows the dock. Without it not even the way out would be there.
Routine SeaAreaDockPage::AskForShips() {
  const auto reply = co_await SeaAreaManager::SendCSKraGetInfo();
  // A failed request closes the page just while it is still hidden, not once a list has shown it.
  if (!reply && !pageRoot->Active()) Close();
}

void SeaAreaDockPage::ShowDock() {
  // The event may come before the dock is ready. It can be dropped then, as OnDockReady asks for
  // the list itself.
  if (!rig) return;
  TheSurroundings().fog.on = false;
  pageRoot.SetActive(true);
  SetShipItem();
}

// The one she sails comes first, then what can sail, and the better of equals.
void SeaAreaDockPage::SetShipItem() {
  const int64_t current = KraPlayerData::Instance().CurrentShipGuid;
  // A copy, so that sorting leaves the manager's order alone.
  auto ships = Fleet().kraShipDatas;
  std::ranges::stable_sort(ships, {}, [current](const KraShipData& ship) {
    // Tuples sort upwards: false puts the current ship before the others, and the minus puts level
    // 5 (-5) before level 3 (-3). With no current ship the first part is true throughout, and full
    // ties keep the manager's order.
    return std::tuple(current == 0 || ship.shipData->guid != current, ship.shipState(), -ship.shipData->level);
  });
  // Lets the first icon through OnSelectShip's guard even if it was the chosen one before;
  // otherwise its new ship would not reach the panel or the model.
  m_selectShip = nullptr;
  shipItem.Show(ships, [this](KraShipIcon& icon, const KraShipData& ship) {
    icon.SetData(ship, {this, &SeaAreaDockPage::OnSelectShip});
    if (!m_selectShip) OnSelectShip(icon);
  });
}

void SeaAreaDockPage::OnSelectShip(KraShipIcon& icon) {
  if (m_selectShip == &icon) return;
  if (m_selectShip) m_selectShip->SetSelect(false);
  m_selectShip = icon;
  chosenGuid = icon.kraShipData.shipData->guid;
  icon.SetSelect(true);
  shipDetail->SetShipDetail(icon.kraShipData.shipData);
  ShowModel(*icon.kraShipData.shipData);
}

void SeaAreaDockPage::ChooseShip(int64_t guid) {
  const auto same = Find(shipItem.Shown(), [=](const auto& icon) { return icon.kraShipData.shipData->guid == guid; });
  if (same) OnSelectShip(*same);
}

void SeaAreaDockPage::ShowModel(const ShipData& ship) {
  Node* anchor = dock.Part("Models/SceneAnchor");
  if (!anchor) return;
  std::string_view resource;
  const auto* row = TableShipBlo::GetTableShip(ship.shipId);
  const auto* look = row ? TableShipBlo::GetTableShipModel(row->modelId) : nullptr;
  if (look) {
    resource = FieldOr(TableSailorModelBlo::GetTableSailorModel(look->ModelId), &TableSailorModel::ModelRes, {});
    shipModel->SetOffset(CommonMethod::TryGetVec3(look->SeaAreaDockOffset).value_or(Vec3()));
    shipModel->SetModelScale(look->SeaAreaDockScale);
    shipModel->SetModelAngle({0, look->SeaAreaDockEulerY, 0});
  }
  shipModel->SetModel(resource, *anchor, "_town");
}

void SeaAreaDockPage::OnFrame() {
  if (!m_isCanGetPower) return;
  const bool isDue = Fleet().IsCanGetPower();
  const std::string power = T("KraGetPowerText", Fleet().getPowerNum);
  getPowerBtnObj.SetActive(isDue);
  // Until the power is due, the time text stands before the amount.
  getPowerText = isDue ? power : fmt::format("{} {}", Fleet().GetPowerTimeText(), power);
}

// Buttons.

const KraShipData* SeaAreaDockPage::OwnedShip() const {
  // The result is null if nothing is chosen, if the ship isn't owned, or if the manager has no
  // entry for her. The entry comes from the manager because the icon's copy may be old.
  if (!m_selectShip) return nullptr;
  if (m_selectShip->kraShipData.shipData->IsGet())
    return Fleet().GetKraShipDataByGuid(m_selectShip->kraShipData.shipData->guid);
  Tip(T("KraShipNoGetText"));
  return nullptr;
}

void SeaAreaDockPage::OnRepairBtn() {
  const auto* ship = OwnedShip();
  if (!ship) return;
  if (ship->shipHpPercent >= 1) return Tip(T("KraMaxHpText"));
  // Captures the guid and not the pointer, which may be out of date by the time the player
  // confirms.
  const auto repair = [guid = ship->shipData->guid] { SeaAreaManager::SendCSKraRepairShip(guid); };
  MessageBoxManager::CreateMessageBoxCostManager(T("KraShipRepairContent"),
                                                 CommonMethod::ParseItemBase(TableConfig::kraRepairShipCost),
                                                 IfConfirmed(repair), node.Parent());
}

void SeaAreaDockPage::OnImproveBtn() {
  if (const auto* ship = OwnedShip()) OpenPage("ShipAddPointPage", ship->shipData);
}

Routine SeaAreaDockPage::GoToSea() {
  const auto* ship = OwnedShip();
  if (!ship) co_return;
  const int64_t guid = ship->shipData->guid;
  const bool isSound = !ship->IsNeedRepair();
  // A sound ship skips the question, and a refusal sends nothing.
  if (isSound ||
      co_await Confirm(
          {.title = T("Tip"), .content = T("KraShipLittleHp"), .destorySame = true, .boxType = BoxType::TwoButtom}))
    SeaAreaManager::SendCSKraGoToSea(guid, 0);
}

void SeaAreaDockPage::OnGetPowerBtn() { SeaAreaManager::SendCSKraGetPower(); }

Routine SeaAreaDockPage::PlayRepair() {
  // Holds on to this icon, as the player may choose another during the hammering.
  const Handle<KraShipIcon> mended = m_selectShip;
  co_await Hammer();
  const auto* now = mended ? Fleet().GetKraShipDataByGuid(mended->kraShipData.shipData->guid) : nullptr;
  if (!now) co_return;
  // Written after the effect, so the health bar changes when the show is over.
  mended->kraShipData = *now;
  mended->UpdateHpSlider();
}

// Hammers over the ship, and then she shines.
Routine SeaAreaDockPage::Hammer() {
  constexpr int hammers = 216, shine = 100134;
  constexpr float usual = 2;
  const Node* ship = shipModel ? shipModel->GetModel() : nullptr;
  // Without a model or camera there is no spot to hammer at; the routine ends at once and
  // PlayRepair goes straight to the new state.
  if (!ship || !camera) co_return;
  UGUIMath::OverlayPosition(*repairAnchor, ship->Position(), *camera);
  repairAnchor->rect->SetAnchored(repairAnchor->rect->Anchored() + Vec2{-55, 95});
  UIEffectManager::PlayEffectImmediate(hammers, repairAnchor);
  shipRepairMarkBg.SetActive(true);
  const float hammering = UIEffect::GetUIEffectDuration(hammers);
  // A duration of 0 or less falls back to 2 seconds.
  co_await Seconds(hammering > 0 ? hammering : usual);
  // Checked again, as the model may have gone during the wait.
  if (shipModel) shipModel->PlayParticle(shine, {}, {}, 28);
  const auto* row = TableParticleBlo::GetTableParticle(shine);
  co_await Seconds(row ? static_cast<float>(row->Duration) : usual);
  shipRepairMarkBg.SetActive(false);
}
