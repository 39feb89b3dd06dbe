/*
 * Runs the factory page. A chosen tab loads a list of ships, DealCards makes cards for it bit by
 * bit, and Leaf moves the front, after which SelectFront puts that ship on the stand. Replies of
 * the server first update the player's data, then the front card, and then start a show on
 * sceneCtrl that hides the cards and ends in ReturnToCards. The shows run on sceneCtrl and the
 * skip routine on the page, so stopping everything means stopping both.
 */
#include "features/ships/factory/ShipFactoryPage.h"

#include "base/Find.h"
#include "common/SceneChecks.h"
#include "common/Sounds.h"
#include "data/activities/ActivityStaticData.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/animation/Animator.h"
#include "features/equipment/crafting/workshops/UIMakeLevelUpPage.h"
#include "features/equipment/Events.h"
#include "features/ships/Events.h"
#include "features/shops/NpcShopPageParam.h"
#include "framework/audio/AudioTool.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableLifeSystemMakerBlo.h"
#include "queries/TableShipBlo.h"
#include "startup/loading/Curtain.h"
#include "tables/TableConfig.h"
#include "tables/TableLifeSkillLevel.h"
#include "tables/TableShipModel.h"
#include "ui/effects/UIEffectManager.h"

static PageClass<ShipFactoryPage> shipFactoryPageEntry{"ShipFactoryPage"};

constexpr int shipbuilding = msg::LifeSkillType::LIFE_COMPOSE_SHIP;

void ShipFactoryPage::DoOpen() {
  ShipBasePage::DoOpen();
  On(&ShipFactoryPage::ReceiveShipCombine);
  On(&ShipFactoryPage::ReceiveShip);
  On(CommonEvent::Refresh_ShipLevel, &ShipFactoryPage::UpdateExp);
  On(CommonEvent::ComBine_Ship_Item, &ShipFactoryPage::OnCombined);
  // The cards stay hidden until OnYardReady, which is also the first to use sceneCtrl here.
  content.SetActive(false);
  skipBtn.SetActive(false);
  ControlMask.SetActive(false);
  canLevel = false;
}

void ShipFactoryPage::OnYardReady() {
  sceneCtrl->shipCameraTools->SwitchCamera(ShipCameraType::MainPageCamera, true);
  Show(true);
  RefreshTop();
  // The tabs are made once, while the choice of the first one below is repeated each time the yard
  // is ready.
  if (!tabs->IsInit())
    tabs->InitTab({T("ShipClass_1"), T("ShipClass_2"), T("ShipClass_3")}, {this, &ShipFactoryPage::OnClickTab});
  tabs->SwitchTab(1);
  auto& jumps = Data<ActivityStaticData>();
  // The exchange clears the wish as it is read, so a later visit does not open the parts page
  // again.
  if (std::exchange(jumps.Goto_Ship_Compose, false)) OpenPage("ShipPartsPageNew", 0);
  if (std::exchange(jumps.Goto_Ship_Decompose, false)) OpenPage("ShipPartsPageNew");
}

void ShipFactoryPage::Show(bool isShow) {
  content.SetActive(isShow);
  skipBtn.SetActive(!isShow);
}

// --- what the player has learnt

void ShipFactoryPage::RefreshTop() {
  UpdateEnergy();
  UpdateExp(Me().GetLifeSkillByType(shipbuilding));
}

void ShipFactoryPage::UpdateEnergy() {
  energyHaveText = fmt::format("{}/{}", Coins().GetCoinValue(msg::ItemBaseType::ENERGY), TableConfig::maxEnergy);
}

void ShipFactoryPage::UpdateExp(const msg::Ref<msg::LifeSkill>& lifeSkill) {
  if (!lifeSkill || lifeSkill->skillType != shipbuilding) return;
  const msg::LifeSkill& skill = *lifeSkill;
  // Compared before the shown level is overwritten. 0 means that none was shown yet, so going from
  // 0 to 4 is no rise, but 4 to 5 is.
  canLevel = shipFactoryLevel != 0 && shipFactoryLevel < skill.level;
  shipFactoryLevel = skill.level;
  // Two levels share a title: 1 and 2 give 1, 3 and 4 give 2.
  subLevelText = T(fmt::format("shipAdvitem_{}", (skill.level + 1) / 2));
  levelText = T("numberLv", int{skill.level});
  const auto rowOf = [](int level) { return First(tableLifeSkillLevelDao.GetByTwoIndex(shipbuilding, level)); };
  const bool isHighest = skill.level >= TableLifeSystemMakerBlo::GetMaxLevel(shipbuilding);
  maxLevel.SetActive(isHighest);
  const auto* row = rowOf(skill.level);
  if (!row) return;
  // At the highest level the text repeats the need of the level before as a full count, such as
  // "500/500".
  const auto* last = isHighest ? rowOf(skill.level - 1) : nullptr;
  expText = last ? fmt::format("{0}/{0}", last->exp) : fmt::format("{}/{}", int{skill.exp}, row->exp);
  // A level that needs no experience has a full bar, which also avoids dividing by zero.
  uiSlider = row->exp > 0 ? Clamp01(static_cast<float>(skill.exp) / static_cast<float>(row->exp)) : 1.f;
  // Enough experience alone does not do: the skill must also carry items.
  const bool canAdvance = !skill.items.empty() && skill.exp >= row->exp;
  desc = T(canAdvance ? "ShipFactoryLevelTips2" : "ShipFactoryLevelTips");
  AdvancedBtn.SetActive(canAdvance);
}

void ShipFactoryPage::OnLevelUp() { OpenPage("UIMakeShipLevelUpPage", UIMakeLevelUpParam{.type = shipbuilding}); }

// --- the cards

ShipDetailItem* ShipFactoryPage::CardAt(int place) const {
  const auto cards = shipIetmPerfab.Shown();
  return At(cards, place).Get();
}

void ShipFactoryPage::OnClickTab(int tabType) {
  front = 0;
  ships = TableShipBlo::GetShipListBySubLevel(tabType);
  // Showing an empty list first drops the cards of the last class. Otherwise DealCards would count
  // them as dealt and leave their old ships in place.
  shipIetmPerfab.Show(std::vector<TableShip*>(), [](ShipDetailItem&, const TableShip*) {});
  DealCards();
  SelectFront();
}

// As far as the player has leafed, and the next two: only the neighbours of the one in front can be seen.
void ShipFactoryPage::DealCards() {
  const int dealt = static_cast<int>(shipIetmPerfab.Shown().size());
  // With front 0 and no cards, three are dealt. At front 1 those three are one too few, so a
  // fourth follows. Leafing back to 0 then finds four and returns here.
  if (front + 2 < dealt) return;
  shipIetmPerfab.Show(ships | std::views::take(front + 3), [&](ShipDetailItem& card, const TableShip* ship, int i) {
    // Cards dealt earlier are left alone, since filling them again would turn them to their
    // building face and cut their movement short.
    if (i < dealt) return;
    card.SetData(*ship);
    card.scroll->ChangeIndex(i - front, true);
    card.node.SetIndex((*shipIetmPerfab).Index() + 1);  // below those before it
  });
}

void ShipFactoryPage::Leaf(int by) {
  if (!CardAt(front + by)) return;
  front = front + by;
  // The new card must exist before the slots are given out below. Slots count from the front: with
  // front 2, card 0 goes to slot -2 and card 3 to slot 1.
  DealCards();
  for (int i = 0; const auto& card : shipIetmPerfab.Shown()) card->scroll->ChangeIndex(i++ - front, false);
  SelectFront();
}

// Goes one step at a time because each step deals the card that a later one needs. It stops at the
// last card if the wanted place lies beyond it.
void ShipFactoryPage::LeafTo(int card) {
  while (front < card && CardAt(front + 1)) Leaf(1);
}

void ShipFactoryPage::SelectFront() {
  leftArrow.SetActive(CardAt(front - 1));
  rightArrow.SetActive(CardAt(front + 1));
  // Every card is told, not only the new front one, because the one just left has to shrink and
  // take its shadow.
  for (int i = 0; const auto& card : shipIetmPerfab.Shown()) card->SetCanDragScrollRect(i++ == front);
  ShipDetailItem* card = CardAt(front);
  if (!card) return;
  card->buildPanel->SyncItemNum();
  const ShipPlace view{&TableShipModel::ShipFactoryOffset, &TableShipModel::ShipFactoryScale,
                       &TableShipModel::ShipFactoryEuler};
  // The angle is set back only when ShowShip reports true.
  if (ShowShip(card->ShipId(), sceneCtrl->shipFactoryModelTrans, view)) SetModeTransAngle(0);
}

void ShipFactoryPage::OnCombined(const msg::ItemBase&) {
  // The cards behind need nothing now: SelectFront brings their counts up to date when they come
  // forward.
  if (auto* card = CardAt(front)) card->buildPanel->SyncItemNum();
}

// --- building and receiving

void ShipFactoryPage::ReceiveShipCombine(const msg::SCShipCombine& reply) {
  UpdateEnergy();
  if (!reply.shipInfo || !sceneCtrl) return;
  // Must come before the card's Refresh, which reads the ship from the player's data.
  Role().UpdateShipData(*reply.shipInfo);
  // Ends a show still under way, so that two of them never move the camera at once.
  sceneCtrl->StopAll();
  sceneCtrl->Run(PlayBuilding(reply.shipInfo->shipId));
  if (auto* card = CardAt(front)) card->buildPanel->Refresh(card->ShipId());
}

Routine ShipFactoryPage::PlayBuilding(int shipId) {
  ShowInHall(shipId);
  Show(false);
  sceneCtrl->shipCameraTools->PlayShipAnim("ship_build");
  CommonMethod::PlayUIAudio("Shipyard_Building");
  if (Node* smoke = ShipSceneCtrl::Part("Models/shuizhidu_obj_206/root"))
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_BuildingShip_Yan, smoke);
  co_await Seconds(9);
  ReturnToCards();
}

bool ShipFactoryPage::ShowInHall(int shipId) {
  const ShipPlace view{&TableShipModel::ShipBuildCompleteOffset, &TableShipModel::ShipBuildCompleteScale};
  return ShowShip(shipId, sceneCtrl->shipCompleteModelTrans, view);
}

void ShipFactoryPage::ReceiveShip(const msg::SCReceiveShip& reply) {
  // Ship and skill are stored first, because RefreshTop and the card read them from the player's
  // data and not from the reply.
  if (reply.shipInfo) Role().UpdateShipData(*reply.shipInfo);
  if (reply.lifeSkill) Me().lifeSkillData.SetLifeSkill(reply.lifeSkill);
  RefreshTop();
  if (!reply.shipInfo || !sceneCtrl) return;
  if (auto* card = CardAt(front)) card->buildPanel->Refresh(card->ShipId());
  sceneCtrl->StopAll();
  sceneCtrl->Run(PlayReceived(reply.shipInfo->shipId));
}

Routine ShipFactoryPage::PlayReceived(int shipId) {
  using namespace UIEffectResId;
  ControlMask.SetActive(true);
  if (ShowInHall(shipId)) {
    const ShipModelKit& ship = *sceneCtrl->shipModelKit;
    // A failed load ends the wait as well, or the mask would stay up for good.
    co_await Until([&] { return ship.LoadComplete() || ship.LoadErrored(); });
  }
  ControlMask.SetActive(false);
  Show(false);
  sceneCtrl->shipCameraTools->PlayShipAnim("ship_go");
  CommonMethod::PlayUIAudio("Shipyard_Complete");
  const auto* row = TableShipBlo::GetTableShip(shipId);
  const auto* look = row ? TableShipBlo::GetTableShipModel(row->modelId) : nullptr;
  const bool isNamed = look && !look->ShipBuildCompleteAniName.empty();
  // Without a model row, or with no animation named in it, "standfight" is played.
  if (sceneCtrl->shipChuanwuAnim)
    sceneCtrl->shipChuanwuAnim->Play(isNamed ? look->ShipBuildCompleteAniName : "standfight", 0, 0);
  if (Node* hall = ShipSceneCtrl::Part("Models/wujian/400_chuanwu_002/root"))
    UIEffectManager::PlayEffectImmediate(EffectId_BuildShip_Root, hall);
  co_await Seconds(3);
  UIEffectManager::PlayEffectImmediate(EffectId_Get_Ship);
  co_await Seconds(3);
  ReturnToCards();
  co_await Seconds(0.2f);
  // Cleared as it is read, so one rise is celebrated once. A show that was skipped does not get
  // this far.
  if (std::exchange(canLevel, false)) UIEffectManager::PlayEffectImmediate(EffectId_ShipFactory_LevelUp);
}

void ShipFactoryPage::ReturnToCards() {
  if (sceneCtrl->shipChuanwuAnim) sceneCtrl->shipChuanwuAnim->Play("rest");
  sceneCtrl->shipCameraTools->SwitchCamera(ShipCameraType::MainPageCamera, true);
  // Puts the front card's ship on show again after the hall had its turn.
  SelectFront();
  Show(true);
}

// Starts no routine that ends by itself: the skip button, which Show(false) brings up, leads back.
void ShipFactoryPage::OnClickShip() {
  Show(false);
  sceneCtrl->shipCameraTools->PlayShipAnim("ship_preview");
}

void ShipFactoryPage::OnClickSkipBtn() {
  AudioTool::Instance().StopUIAudio();
  sceneCtrl->StopAll();
  // Must precede Run, or it would stop the new routine too. It also ends an earlier EndShow after
  // a second press.
  StopAll();
  Run(EndShow());
}

Routine ShipFactoryPage::EndShow() {
  LowerCurtainFor(1);
  co_await Seconds(1);
  ReturnToCards();
}

// --- other ways

void ShipFactoryPage::OnShopBtn() {
  constexpr int shipShop = 20;
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {shipShop}, .pageNames = {T("ShipShop")}});
}

void ShipFactoryPage::OnShipPortBtn() {
  if (!SwitchManager::Instance().GetSwitchStates("ShipSystem"))
    return Tip(CommonMethod::SwitchTipsCreate("ShipSystem"));
  SwitchTo("ShipPortPage");
}
