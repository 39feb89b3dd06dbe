/*
 * Runs the wharf: the list of ships, the model of the chosen one, the panel beside her and her
 * buttons. Content stays hidden until the yard is ready; then the list is built and its first ship
 * chosen. Choosing a ship sets curdata, on which the model, the tabs and the buttons depend.
 * isInScreen and currTabType together tell whether the panel is out and with which tab, and they
 * must change together. News from the server redraws cells and reaches the skill tab just while
 * that is the current one.
 */
#include "features/ships/port/ShipPortPage.h"

#include "common/Nodes.h"
#include "data/Events.h"
#include "data/player/PlayerRoleData.h"
#include "engine/animation/Animator.h"
#include "features/ships/Events.h"
#include "framework/switches/SwitchManager.h"
#include "startup/loading/Curtain.h"
#include "tables/TableShipModel.h"
#include "ui/effects/FightPowerEffectManager.h"

static PageClass<ShipPortPage> shipPortPageEntry{"ShipPortPage"};

using enum ShipPortTabType;

// Where the camera looks at the wharf from, and where it makes room for the panel.
static constexpr Vec3 atWharf{1122.2f, 2.3f, 38.2f}, besidePanel{1124, 2.3f, 38.2f};

void ShipPortPage::DoOpen() {
  ShipBasePage::DoOpen();
  On(CommonEvent::OnSCSyncShipInfo, &ShipPortPage::OnShipsSynced);
  On(CommonEvent::ON_SHIP_LEVEL_UP, &ShipPortPage::OnShipLevelUp);
  On(&ShipPortPage::SCResetShipSkill);
  On(&ShipPortPage::SCReplaceShipSkill);
  content.SetActive(false);
  skipBtn.SetActive(false);
  isInScreen = false;
  currTabType = None;
  tweenPos.SetActive(false);
}

void ShipPortPage::OnYardReady() {
  sceneCtrl->shipCameraTools->SwitchCamera(ShipCameraType::WharfPage, true);
  Show(true);
  InitData();
}

void ShipPortPage::DoClose(bool immediately) {
  skillTab->Hide();
  ShipBasePage::DoClose(immediately);
}

void ShipPortPage::Show(bool isShow) {
  content.SetActive(isShow);
  skipBtn.SetActive(!isShow);
}

// Those that fight and those that rest come first, then what is being built, and last what could or can't be.
static bool ComesBefore(const std::shared_ptr<ShipData>& a, const std::shared_ptr<ShipData>& b) {
  // The state is negated so that higher states come first, and canBuild counts by its distance
  // from 0. A ship in state 2 has -2 and goes before one in state 1 with -1; at equal states a
  // canBuild of 0 goes before -1 or 1.
  const auto rank = [](const ShipData& ship) { return std::tuple(-ship.shipState, std::abs(ship.canBuild)); };
  return rank(*a) < rank(*b);
}

void ShipPortPage::InitData() {
  levelAndSkill.SetActive(!SwitchManager::Instance().IsModuleForceClose("ShipLevelUp"));
  auto fleet = Role().GetShipFleets();
  // Choosing the first cell below needs at least one ship.
  if (fleet.empty()) return Close();
  // Stable, so ships of equal rank keep the order in which the fleet lists them.
  std::ranges::stable_sort(fleet, ComesBefore);
  shipItemPerfab.Show(fleet, [this](ShipIconItem& cell, const auto& ship) {
    cell.SetData(ship, [this](ShipIconItem& clicked) { Run(ClickShip(clicked)); }, TextureType::SHIP_BIAS);
  });
  Choose(*shipItemPerfab.Shown()[0]);
}

void ShipPortPage::OnValueChanged(Vec2 position) {
  // At 0.5 both arrows show. At 1 the upper one goes and at 0 the lower one, with a small margin
  // at either end.
  upArrow.SetActive(position.y < 0.99f);
  downArrow.SetActive(position.y > 0.1f);
}

Routine ShipPortPage::ClickShip(Handle<ShipIconItem> cell) {
  const auto* skills = SkillsTab();
  // Skills that were drawn but not saved would be lost with the change of ship, so the player is
  // asked first. A click on the ship already chosen ends here without a question.
  if (skills && skills->HasDrawn()) {
    if (curdata && cell->GetShipData()->guid == curdata->guid) co_return;
    if (!co_await Confirm({.title = T("Tip"), .content = T("discardShipSkill"), .boxType = BoxType::TwoButtom}))
      co_return;
  }
  // Checked again, because the cell may have gone while the question was open.
  if (cell) Choose(*cell);
}

void ShipPortPage::Choose(ShipIconItem& cell) {
  for (const auto& each : shipItemPerfab.Shown()) each->IsSelect(each == &cell);
  // Set before the calls below, which read the ship from here.
  curdata = cell.GetShipData();
  chosenGuid = curdata->guid;
  shipTitle = std::string(curdata->shipName);
  LoadShipModel();
  IsInFight();
  btnRoot.SetActive(curdata->IsGet());
  infoTab->Hide();
  skillTab->Hide();
  // Both tabs were hidden above. With the panel out, the current one is shown again and filled
  // with the new ship; otherwise they stay hidden until a button opens one.
  if (isInScreen) OnClickTab(currTabType);
}

void ShipPortPage::ChooseShip(int64_t guid) {
  // Compares guids rather than cells, so the ship is found again after the list has been rebuilt
  // in another order.
  const auto same = Find(shipItemPerfab.Shown(), [=](const auto& cell) { return cell.GetShipData()->guid == guid; });
  if (same) Choose(*same);
}

void ShipPortPage::LoadShipModel() {
  SetModeTransAngle(128);
  ShowShip(curdata->shipId, sceneCtrl->shipWharfModelTrans,
           {&TableShipModel::WharfOffset, &TableShipModel::WharfScale, &TableShipModel::WharfEuler});
}

void ShipPortPage::IsInFight() {
  if (curdata->IsGet()) fightImage = curdata->IsFight() ? "chuanwu_chuzhan13" : "chuanwu_chuzhan1";
}

// --- the panel

ShipPortTabBase* ShipPortPage::GetCurrTab() {
  if (currTabType == Info) return infoTab;
  return currTabType == ResetShipSkill ? skillTab.Get() : nullptr;
}

ShipTabSkill* ShipPortPage::SkillsTab() {
  // Null also when the panel is away, so replies that come after it has closed are dropped by the
  // callers.
  return isInScreen && currTabType == ResetShipSkill ? skillTab.Get() : nullptr;
}

void ShipPortPage::OnClickTab(ShipPortTabType type) {
  // Must come first, as GetCurrTab goes by it.
  currTabType = type;
  auto* tab = GetCurrTab();
  for (ShipPortTabBase* each :
       {static_cast<ShipPortTabBase*>(infoTab.Get()), static_cast<ShipPortTabBase*>(skillTab.Get())})
    if (each != tab) each->Hide();  // also one that left with the panel
  if (!tab) return;
  tab->Show();
  // Shown first and filled second; SetData runs the tab's own InitData.
  tab->SetData(curdata);
}

void ShipPortPage::ShowTab(ShipPortTabType type) {
  if (curdata && content->Active() && type != currTabType) OnClickTabBtn(type);
}

void ShipPortPage::OnClickTabBtn(ShipPortTabType type) {
  // Three cases: with the panel out, another tab just swaps the contents; the same tab again sends
  // the panel away; and with the panel away, the tab is filled before it slides in.
  if (isInScreen && type != currTabType) return OnClickTab(type);
  if (isInScreen) {
    // The tab is told before currTabType is cleared, since GetCurrTab finds nothing afterwards.
    if (auto* tab = GetCurrTab()) tab->OnMoveRight();
    currTabType = None;
  } else {
    OnClickTab(type);
  }
  // MoveCamera flips isInScreen, and PlayPanel then reads the new value. From false, the camera
  // moves forward, isInScreen turns true and the panel slides in; swapped, the two would go
  // opposite ways.
  MoveCamera(!isInScreen);
  PlayPanel(isInScreen);
}

void ShipPortPage::MoveCamera(bool isForward) {
  isInScreen = isForward;
  UGUITweenPosition::Begin(sceneCtrl->shipCameraTools->shipCamera->node, 0.5f, isForward ? besidePanel : atWharf);
}

void ShipPortPage::PlayPanel(bool isForward) {
  // A slide still under way is stopped first, or its end could hide a panel that has just been
  // called back.
  sliding.Stop();
  sliding = Run(SlidePanel(isForward));
}

Routine ShipPortPage::SlidePanel(bool isForward) {
  tweenPos.SetActive(true);
  tweenPos->Play(isForward);
  co_await tweenPos->Ended();
  // The panel must be active to slide, so going out it is hidden only once the tween has ended.
  tweenPos.SetActive(isForward);
}

// --- the ship's buttons

void ShipPortPage::OnClickFightBtn() {
  if (!curdata) return;
  if (curdata->IsFight()) return Tip(T("ShipFightingTip"));
  if (curdata->IsGet()) Run(Fight());
}

Routine ShipPortPage::Fight() {
  // Lives until the routine ends, and so spans both the request and the effect.
  const FightPowerHold hold;
  const bool isSet = bool(co_await Ask(msg::CSSetShipState{.guid = curdata->guid, .state = msg::ShipState::FIGHTING}));
  if (isSet) co_await PlayFightEffect();
}

Routine ShipPortPage::PlayFightEffect() {
  // The animator may be missing, in which case the effects play without it. It is kept in a local,
  // so the same one is sent back to rest two seconds later.
  const auto rears = sceneCtrl->shipFightAnim;
  if (rears) rears->Play("ShipFight", 0, 0);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Chuanwu_Chuzhan);
  if (Node* ship = sceneCtrl->ShipModel())
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Sce_Chuan_chuzhan, ship);
  co_await Seconds(2);
  if (rears) rears->Play("rest");
}

void ShipPortPage::OnClickReform() { OpenPage("ShipAddPointPage", curdata); }

void ShipPortPage::OnShipBagBtn() {
  if (curdata) OpenPage("ShipChangePage", curdata->shipId);
}

void ShipPortPage::OnClickDisplayBtn() {
  Show(false);
  ShipCameraTools& cameras = *sceneCtrl->shipCameraTools;
  // The animation starts even without a place for the model; just the fitting of the cameras to
  // the ship is skipped then.
  cameras.PlayShipAnim("ship_display");
  if (!sceneCtrl->shipWharfModelTrans) return;
  cameras.node.SetPosition(sceneCtrl->shipWharfModelTrans->Position());
  cameras.node.SetRotation(sceneCtrl->shipWharfModelTrans->Rotation());
  if (const Node* ship = sceneCtrl->ShipModel()) cameras.node.SetLocalScale(ship->LocalScale());
}

void ShipPortPage::OnClickSkipBtn() {
  // Before Run, or it would stop the new routine as well.
  StopAll();
  Run(EndDisplay());
}

Routine ShipPortPage::EndDisplay() {
  LowerCurtainFor(1);
  // The cameras and the panel jump back a second after the curtain is called, and the content
  // returns after that.
  co_await Seconds(1);
  ResetForDetail();
  Show(true);
}

void ShipPortPage::ResetForDetail() {
  // Undoes the position, rotation and scale that the display gave the camera node.
  CommonMethod::ResetTransform(sceneCtrl->shipCameraTools->node);
  sceneCtrl->shipCameraTools->SwitchCamera(ShipCameraType::WharfPage, true);
  if (auto* tab = GetCurrTab()) tab->OnMoveRight();
  currTabType = None;
  // Set directly instead of through MoveCamera, so the panel and its state go at once, without a
  // slide.
  isInScreen = false;
  tweenPos.SetActive(false);
}

void ShipPortPage::OnClickShipFactoryBtn() {
  const auto& switches = SwitchManager::Instance();
  constexpr auto ships = ModuleSwitchType::Switch_ShipSystem;
  if (switches.GetSwitchStatesBySwitchType(ships)) {
    SwitchTo("ShipFactoryPage");
  } else {
    switches.SwitchConditionLimitPopTip(ships);
  }
}

// --- news

void ShipPortPage::OnShipsSynced() {
  // Each cell is handed the ship it already holds, so this redraws the fight marks but neither
  // adds ships nor sorts the list again.
  for (const auto& cell : shipItemPerfab.Shown()) cell->Refresh(cell->GetShipData());
  if (curdata) IsInFight();
}

void ShipPortPage::OnShipLevelUp() {
  // The levels in the list change whichever tab is open; the skill tab hears of it just while it
  // is the current one.
  for (const auto& cell : shipItemPerfab.Shown()) cell->SetLevel();
  if (auto* skills = SkillsTab()) skills->OnLevelUp();
}

void ShipPortPage::SCResetShipSkill(const msg::SCResetShipSkill& reply) {
  if (auto* skills = SkillsTab()) skills->OnSkillReset(reply);
}
void ShipPortPage::SCReplaceShipSkill(const msg::SCReplaceShipSkill& reply) {
  if (auto* skills = SkillsTab()) skills->OnSkillSave(reply);
}
