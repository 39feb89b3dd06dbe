/*
 * Runs the shared formation page from whatever the mode has put into NormalFormationData: its
 * type, picker mode, allowed heroes, extra buttons and waiting callbacks. The type decides which
 * save buttons appear and whether a ship can be chosen. Callbacks queued for a save run in OnSaved
 * and are dropped in OnNotSaved, which closing the page calls as well.
 */
#include "features/formations/modes/NormalFormationPage.h"

#include "common/Formations.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "features/biography/BiographyChallenges.h"
#include "features/formations/Events.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/raid.h"
#include "ui/GlobalLazyMessageManager.h"

using enum msg::CommonFormationType;

static PageClass<NormalFormationPage> normalFormationPageEntry{"NormalFormationPage"};

template <size_t n>
static bool IsOneOf(const int (&types)[n]) {
  return std::ranges::count(types, NormalFormationData::Instance().CommonFormationType) > 0;
}

void NormalFormationPage::OnCreate() {
  ModeFormationPage::OnCreate();
  // It is hooked up once at creation; in DoOpen another handler would be added at each opening.
  extraPanel->saveBtn->onClick.Add({this, &NormalFormationPage::OnClickArrayButton});
}

void NormalFormationPage::DoOpen() {
  // The panel is filled before the base opens the page, because UpdateBottomInfo asks it whether
  // it is empty.
  extraPanel->Init(NormalFormationData::Instance().ExtraParam);
  ModeFormationPage::DoOpen();
  if (!curFormation) return;
  On(CommonEvent::NORMAL_ON_FORMATION_CHANGE, &NormalFormationPage::OnFormationAdjustUpdate);
  On([](const msg::SCSaillogFastFight& reply) { BiographyChallenges::ShowSweep(reply); });
  ShowShip();
}

// What still waits for a save must not begin by the next mode's.
void NormalFormationPage::DoClose(bool immediately) {
  ModeFormationPage::DoClose(immediately);
  OnNotSaved();
}

void NormalFormationPage::ChooseHero(const BattleSlot& slot) {
  const auto& holder = NormalFormationData::Instance();
  // Demo heroes open the picker even when the player has no free hero; the slot must have room in
  // either case.
  if ((!Role().GetDemoHeroList().empty() || HasFreeHero()) && HasRoomFor(slot))
    OpenPicker({.curType = holder.SwitchType, .heroData = slot, .heroList = holder.allowedHeroes});
}

bool NormalFormationPage::SavesPreviews() const { return Account().isClassicServer; }

void NormalFormationPage::OnSaved() {
  auto& waiting = NormalFormationData::Instance().OnFormationArrayChangeCallback;
  while (!waiting.empty()) {
    // Each callback is taken off the queue before it runs, so it may add to the queue or clear it
    // without upsetting the loop. One that is added meanwhile runs in the same pass.
    const auto next = std::move(waiting.front());
    waiting.pop_front();
    next();
  }
}

void NormalFormationPage::OnNotSaved() { NormalFormationData::Instance().OnFormationArrayChangeCallback.clear(); }

// Some modes save with their fight, so they need no button for it.
void NormalFormationPage::UpdateBottomInfo() {
  constexpr int savedWithFight[] = {
      CRAWL_TOWER_FORMATION,       EXERCISE_FORMATION_1,      EXERCISE_FORMATION_2,
      EXERCISE_FORMATION_3,        EXERCISE_FORMATION_4,      CLASSIC_SERVER_ROLE_BIOGRAPHY,
      CLASSIC_SERVER_ARENA_ATTACK, CLASSIC_SERVER_SWEEP_RAID, CLASSIC_SERVER_WORLD_BOSS};
  ModeFormationPage::UpdateBottomInfo();
  const bool isMain = curArrayType == CenterArrayType::Main;
  const auto& putIntoUse = bottomInfoPanel->arrayOnBtn;
  // The base has just decided whether this button shows, and that tells a preview from the layout
  // in use. It must be read before the next line hides the button, or a preview in those modes
  // would pass for the layout in use.
  const bool isPreview = putIntoUse->node.Active();
  if (IsOneOf(savedWithFight)) putIntoUse.SetActive(false);
  const bool canSave = !isPreview && IsOneOf({CURRENT_FORMATION});
  extraPanel->saveBtn.SetActive(canSave);
  // For CURRENT_FORMATION in the main view and outside a preview, canSave alone brings the panel
  // up, even with no functions given. During a preview it needs at least one function, and for
  // ARENA_FORMATION a preview hides it altogether.
  extraPanel.SetActive(isMain && !(isPreview && IsOneOf({ARENA_FORMATION})) && (canSave || !extraPanel->IsEmpty()));
}

// The ship. A press takes the next one.

void NormalFormationPage::ShowShip() {
  constexpr int withShip[] = {ARENA_FORMATION,
                              CRAWL_TOWER_FORMATION,
                              EXERCISE_FORMATION_1,
                              EXERCISE_FORMATION_2,
                              EXERCISE_FORMATION_3,
                              EXERCISE_FORMATION_4,
                              CLASSIC_SERVER_ROLE_BIOGRAPHY,
                              CLASSIC_SERVER_ARENA_ATTACK,
                              CLASSIC_SERVER_SWEEP_RAID,
                              CLASSIC_SERVER_WORLD_BOSS,
                              CLASSIC_BOUNTY_HUNT,
                              CLASSIC_SERVER_ISLAND_TRAINING,
                              MAIN_STORY_ACTIVITY_FORMATION,
                              SHIPGROUPTRIAL_FORMATION,
                              CELEBRATION_PERSON_TRIAL_FORMATION1,
                              CELEBRATION_PERSON_TRIAL_FORMATION2,
                              CELEBRATION_PERSON_TRIAL_FORMATION3,
                              177};  // which has no name yet
  // All three must hold: a listed type, a classic server account and the switch for ships.
  const bool hasShip =
      IsOneOf(withShip) && Account().isClassicServer && SwitchManager::Instance().GetSwitchStates("ShipSystem");
  // A guid that matches no ship hides the icon and shows the text for having none.
  const auto ship = Role().GetShipDataByGuid(Holder().shipGuid);
  shipItem.SetActive(hasShip);
  shipIcon.SetActive(bool(ship));
  shipIcon = ship ? ship->shipIcon : "";
  shipName = ship ? std::string(ship->shipName) : T("Formation_NoShip");
}

void NormalFormationPage::OnClickSwitchShip() {
  const auto ships = Role().GetAllHaveShipData();
  if (ships.empty()) return;
  const auto now = std::ranges::find(ships, Holder().shipGuid, &ShipData::guid);
  // The choice wraps round: with ships A, B and C, B leads to C and C to A. A guid that is not in
  // the list leads to A. A single ship follows itself and is still committed.
  Holder().shipGuid = (now == ships.end() || now + 1 == ships.end() ? ships.front() : *(now + 1))->guid;
  ShowShip();
  FormationCommit();
}

NormalFormationPage::Parameter NormalFormationPage::Sample() {
  auto& holder = NormalFormationData::Instance();
  holder.CommonFormationType = CURRENT_FORMATION;
  holder.SwitchType = SwitchType::Common_Normal;
  holder.ExtraParam = {.clickFightFunc = [] { Tip("Fight"); }, .clickDescFunc = [] { Tip("Rules"); }};
  // The holder needs its type, picker mode and extras as well as the formation, since the page
  // reads them from there and not from its parameters.
  holder.InitCurrentFormation(msg::CommonFormationData{
      .formationType = CURRENT_FORMATION,
      .playerFormation = ToWire(*Role().GetCurFormationData(), {.assists = WireOptions::Open})});
  return {.formationData = holder.GetCurrentFormation()};
}
