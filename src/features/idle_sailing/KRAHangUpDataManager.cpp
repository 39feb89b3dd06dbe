/*
 * Holds the player's state of idle sailing, sends the requests and turns the server's replies into
 * stored values and events for the pages. A formation request goes out through `Wire`, and its
 * reply updates the edited fleets, and the saved ones too if it was a save. Replies are heard only
 * between the first `Register` and the last `UnRegister`. The flags `isSaving` and `hasSave` link
 * a request to its reply, so they are set before sending. Values from before an update are taken
 * first, because the events afterwards describe the difference.
 */
#include "features/idle_sailing/KRAHangUpDataManager.h"

#include "common/Walks.h"
#include "data/common/Currencies.h"
#include "data/common/Times.h"
#include "data/formations/FormationWire.h"
#include "data/player/PlayerRoleData.h"
#include "features/formations/Events.h"
#include "features/idle_sailing/Events.h"
#include "features/idle_sailing/rewards/SeaHangGetPage.h"
#include "framework/events/EventManager.h"
#include "framework/switches/ModuleEntrance.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"

static const LoginDataEntry<KRAHangUpDataManager> hangUpDataEntry;
static const ModuleEntrance seaHangEntrance{
    "SeaHang", [](const ModuleArguments&) { CommonMethod::AutoGoToNpcAndClick(TableConfig::kraEntranceNPC); }};

static void PopTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

// A visit.

void KRAHangUpDataManager::Initialize() {
  fleetManagement = savedFleetManagement = {};
  curFormationType = FleetManagement::types[0];
  isSaving = hasSave = true;
}

void KRAHangUpDataManager::Sample() {
  auto& data = Instance();
  data.Initialize();
  std::vector<msg::Ref<msg::KraPlaceShipData>> ships;
  for (const auto& ship : Role().GetHaveShipFleets()) {
    ships.push_back(
        msg::KraPlaceShipData{ship->guid, {msg::PropValue{1, 15}, msg::PropValue{2, 120}}, {msg::PropValue{3, 4}}});
  }
  // A main and a second ship are both needed below; with fewer, the fleets stay empty.
  if (ships.size() < 2) return;
  const auto fleet = data.Wire(*Role().GetCurFormationData(), ships[0]->shipGuid, ships[1]->shipGuid);
  data.OnFormations({{msg::KraPlaceFormationData{fleet, 48210, ships}}});
}

void KRAHangUpDataManager::Register() {
  // Pages can lie over each other, so the handlers are added for the first one only. With two
  // pages open the count is 2; closing the upper one leaves 1, and the lower one still hears the
  // server.
  if (registCount++ > 0) return;
  On(&KRAHangUpDataManager::OnInfo);
  On(&KRAHangUpDataManager::OnFormations);
  On(&KRAHangUpDataManager::OnFormationSet);
  On(&KRAHangUpDataManager::OnOneKeyFormation);
  On(&KRAHangUpDataManager::OnStartBattle);
  On(&KRAHangUpDataManager::OnBeginBot);
  On([](const msg::SCKraPlaceGetQuickBotAward& reply) { OnQuickBotAward(reply); });
  On([](const msg::SCKraPlaceGetQuickBotInfo& reply) {
    // A reply without info raises no event, so listeners need not expect null from here.
    if (reply.quickBotInfo) EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_GETBOTINFO, reply.quickBotInfo);
  });
  On([](const msg::SCKraPlaceGetBotAward& reply) {
    EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_GETBOTREWARD, reply.awards, int{reply.botTime});
  });
  On(CommonEvent::ON_SA_HANGUP_SELECT_HERO, &KRAHangUpDataManager::ChangeHero);
}

void KRAHangUpDataManager::UnRegister() {
  // `Reset` puts the count to zero while a page may still be open. That page's later call must not
  // push it below zero, or the next `Register` would add no handlers.
  if (registCount == 0 || --registCount > 0) return;
  handlers.End();
}

void KRAHangUpDataManager::Reset() {
  Initialize();
  // Ends the handlers whatever the count is, so the count has to go to zero with them.
  handlers.End();
  registCount = 0;
  enableSaveSuccessInfo = sweepShowAnim = true;
  chapterId = tollgateId = tollgateState = botChapterId = curBotTime = botTimeMax = 0;
  hasFormation = false;
  botAwardPerHour = nullptr;
  displayInfos.clear();
}

// Questions.

std::optional<int> KRAHangUpDataManager::FleetOf(int heroId) const {
  return fleetManagement.TypeOf([heroId](const Fleet& fleet) { return fleet.ContainHero(heroId); });
}

bool KRAHangUpDataManager::CanFleetFight(int place) const {
  // Places 0 to 2 are added to the first type, which relies on the three types being consecutive
  // numbers. Another place finds no fleet and gives false.
  const auto* fleet = fleetManagement.GetFleet(FleetManagement::types[0] + place);
  return fleet && fleet->CanFleetBattle();
}

bool KRAHangUpDataManager::GetTollgateState() const {
  using enum msg::KraPlaceTollgateStateEnum;
  switch (tollgateState) {
    case KRA_PLACE_TOLLGATE_STATE_BATTLE: return true;
    case KRA_PLACE_TOLLGATE_STATE_TO_NEXT:
    case KRA_PLACE_TOLLGATE_STATE_PASSED: PopTip("SeaHangChapterHasPassed"); break;
    case KRA_PLACE_TOLLGATE_STATE_THE_END: PopTip("SeaHangToBeContinue"); break;
    case KRA_PLACE_TOLLGATE_STATE_NOT_OPEN: PopTip("SeaHangChapterNotOpen"); break;
    default: break;
  }
  return false;
}

void KRAHangUpDataManager::Revert() {
  // A plain copy would share the formation objects, and later edits would then change the saved
  // fleets as well.
  fleetManagement = savedFleetManagement.Clone();
  isSaving = hasSave = true;
}

// Formations.

msg::CommonFormationData KRAHangUpDataManager::Wire(const FormationData& formation, int64_t mainShip,
                                                    int64_t secondShip) const {
  return {.formationType = curFormationType,
          .playerFormation = ToWire(formation),
          .shipGuid = mainShip,
          .shipGuid1 = secondShip};
}

void KRAHangUpDataManager::SendCSKraPlaceSetFormation(const FormationData& formation, int64_t mainShip,
                                                      int64_t secondShip, bool isSet) {
  // Even a save counts as unsaved until its reply arrives. `isSaving` remembers the kind of the
  // latest request, and `OnFormationSet` goes by it when the reply comes.
  hasSave = false;
  isSaving = isSet;
  Ask(msg::CSKraPlaceSetFormation{Wire(formation, mainShip, secondShip), isSet});
}

void KRAHangUpDataManager::SaveFleet(bool isSet) {
  const Fleet& fleet = CurFleet();
  SendCSKraPlaceSetFormation(*fleet.formationData, fleet.ShipGuid(0), fleet.ShipGuid(1), isSet);
}

void KRAHangUpDataManager::SendCSKraPlaceOneKeyFormation() {
  const Fleet& fleet = CurFleet();
  Ask(msg::CSKraPlaceOneKeyFormation{Wire(*fleet.formationData, fleet.ShipGuid(0), fleet.ShipGuid(1))});
}

void KRAHangUpDataManager::ChangeHero(const std::shared_ptr<FormationData>& changed) {
  // Only the heroes differ, so the ships are sent as they are. It goes out as an edit, and the
  // fleet itself changes when the reply comes.
  SendCSKraPlaceSetFormation(*changed, CurFleet().ShipGuid(0), CurFleet().ShipGuid(1), false);
}

void KRAHangUpDataManager::TellNewHeroes(const Fleet& before, const msg::CommonFormationData& now) {
  if (!now.playerFormation) return;
  for (const auto& item : now.playerFormation->formationItems) {
    // A hero who merely moved to another position is not new and raises no event. This is why
    // callers must run it before they update the fleet.
    if (!before.ContainHero(item->heroId))
      EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_HEROUPDATE, int{item->battlePos});
  }
}

void KRAHangUpDataManager::OnFormations(const msg::SCKraPlaceGetFormation& told) {
  for (const auto& data : told.formationDatas) {
    if (!data->formationData) continue;
    // What the server tells here is the stored state, so both copies take it. Each `Update` builds
    // its own formation object, so the copies do not come to share one.
    for (auto* fleets : {&fleetManagement, &savedFleetManagement}) {
      if (auto* fleet = fleets->GetFleet(data->formationData->formationType)) fleet->Update(*data);
    }
  }
  EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_FORMATION_UPDATE);
}

void KRAHangUpDataManager::OnFormationSet(const msg::SCKraPlaceSetFormation& reply) {
  if (!reply.formationData || !reply.formationData->formationData) return;
  const auto& told = *reply.formationData->formationData;
  Fleet* fleet = fleetManagement.GetFleet(told.formationType);
  if (!fleet) return;
  TellNewHeroes(*fleet, told);
  // Power and ships must be read before `Update` overwrites them; afterwards there would be
  // nothing left to compare with.
  const int64_t powerBefore = FightPower();
  const bool isOtherShip[] = {fleet->ShipGuid(0) != told.shipGuid, fleet->ShipGuid(1) != told.shipGuid1};
  fleet->Update(*reply.formationData);
  if (isSaving) {
    // Both copies hold the same types, and this type was found above, so the pointer is not null.
    savedFleetManagement.GetFleet(told.formationType)->Update(*reply.formationData);
    hasSave = true;
    if (!hasFormation) SendCSKraPlaceGetInfo();  // the first fleet opens the mode
  }
  // An edit has left `hasSave` false, so it passes without a tip; only a completed save is
  // announced.
  if (hasSave && enableSaveSuccessInfo) PopTip("SaveSuccess");
  for (int slot = 0; slot < 2; ++slot) {
    if (isOtherShip[slot]) EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_SHIPUPDATE, slot);
  }
  // The power event goes before the formation event: the management page starts its rolling number
  // on the first, and on the second leaves the text alone while it rolls. In the other order the
  // final number would flash up before the roll.
  EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_FIGHTPOWERUPDATE, powerBefore);
  EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_FORMATION_UPDATE);
}

// Whether a proposal of the server leaves the fleet as it was. One with free places never counts as saved.
static bool IsSame(const Fleet& fleet, const msg::CommonFormationData& told) {
  constexpr size_t full = 5;
  if (!told.playerFormation || told.playerFormation->formationItems.size() != full) return false;
  return fleet.formationData->GetBattleHeroCount() == int{full} && fleet.ShipGuid(0) == told.shipGuid &&
         fleet.ShipGuid(1) == told.shipGuid1 &&
         std::ranges::all_of(told.playerFormation->formationItems, [&](const auto& item) {
           // Heroes are compared position by position, so the same five in other places count as a
           // change and still have to be saved.
           const auto slot = fleet.formationData->GetHeroByBattlePos(item->battlePos);
           return slot && slot->GetHeroId() == item->heroId;
         });
}

void KRAHangUpDataManager::OnOneKeyFormation(const msg::SCKraPlaceOneKeyFormation& reply) {
  if (!reply.formationData || !reply.formationData->formationData) return;
  Fleet& fleet = CurFleet();
  const auto& told = *reply.formationData->formationData;
  // Both comparisons need the fleet as it was, so they come before `Update`. The proposal goes
  // into the edited fleets only; unless it equals what was there, the player still has to save it.
  hasSave = IsSame(fleet, told);
  TellNewHeroes(fleet, told);
  const int64_t powerBefore = FightPower();
  fleet.Update(*reply.formationData);
  EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_FIGHTPOWERUPDATE, powerBefore);
  EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_FORMATION_UPDATE);
}

// The voyage.

void KRAHangUpDataManager::OnInfo(const msg::SCKraPlaceGetInfo& told) {
  chapterId = told.chapterId;
  tollgateState = told.tollgateState;
  tollgateId = told.tollgateId;
  curBotTime = told.currBotTime;
  hasFormation = told.hasFormation;
  botAwardPerHour = told.botAwardPerHour;
  botChapterId = told.botChapterId;
  botTimeMax = told.botTimeMax;
  EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_MAINPAGE_UPDATE);
}

void KRAHangUpDataManager::OnStartBattle(const msg::SCKraPlaceStartBattle& reply) {
  // Stored even without `confirm`, and before the event, so that whoever starts the fight finds
  // the opponents already there.
  displayInfos = reply.displayInfos;
  if (reply.confirm) EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_BEGINBATTLE);
}

void KRAHangUpDataManager::OnBeginBot(const msg::SCKraPlaceBeginBot& reply) {
  botChapterId = reply.botChapterId;
  // Without rewards a tip takes the place of the reward page; the animation and the new request
  // follow in both cases.
  if (reply.awards.empty()) {
    PopTip("SeaHangNoHangUpRewards");
  } else {
    GetPageParamForKRAHangUp extra;
    extra.botTime = CommonMethod::TimeClockFormat(reply.botTime);
    SeaHangGetPage::Show(reply.awards, std::move(extra));
  }
  EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_STARTHANGUPANIM);
  SendCSKraPlaceGetInfo();  // each chapter has its own wages
}

void KRAHangUpDataManager::OnQuickBotAward(const msg::SCKraPlaceGetQuickBotAward& reply) {
  GetPageParamForKRAHangUp extra;
  extra.showRemainTimes = extra.showSpeedUpBtn = true;
  // Describes the next round, not the one just paid out. Without it, or without a cost, the page
  // keeps the defaults of these fields.
  if (const auto& next = reply.quickBotInfo) {
    extra.remainTimes = next->remainTimes;
    if (next->cost) {
      extra.costNum = text::Of(int64_t{next->cost->num});
      extra.coinUIName = CommonMethod::GetCoinUIIcon(next->cost->type, next->cost->id);
    }
  }
  // Continuing sends the same request again, and its reply comes back to this method with a fresh
  // page.
  extra.continueCallback = &KRAHangUpDataManager::SendCSKraPlaceGetQuickBotAward;
  SeaHangGetPage::Show(reply.awards, std::move(extra));
}
