/*
 * Shows the three fleets behind tabs, one at a time, and lets the player change heroes and ships,
 * fill the fleet at a press, and save. The page keeps no fleet data itself: it draws the manager's
 * current fleet and redraws on the formation event, while the other events play effects on what
 * changed. Changes stay unsaved until the player saves, so leaving a tab or the page first asks
 * when `hasSave` is false. The power shown is the total of all three fleets, not of the tab.
 */
#include "features/idle_sailing/fleets/KRAHangUpFormationManagementPage.h"

#include "base/Clock.h"
#include "data/common/Properties.h"
#include "data/common/Qualities.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/formation/SwitchHeroPageParam.h"
#include "features/idle_sailing/Events.h"
#include "features/idle_sailing/fleets/UISwitchShipPage.h"
#include "features/idle_sailing/KRAHangUpDataManager.h"
#include "framework/events/EventManager.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pictures/ShowPicture.h"

using namespace UIEffectResId;

static const PageClass<KRAHangUpFormationManagementPage> kraHangUpFormationManagementPageEntry{
    "KRAHangUpFormationManagementPage", PopUp};

static KRAHangUpDataManager& Fleets() { return KRAHangUpDataManager::Instance(); }

static void Say(const char* key, const char* title = "Tip") {
  MessageBoxManager::CreateDefaultMessageBox({.title = T(title), .content = T(key)});
}
static void AskPlayer(const char* key, Callback<void(int)> answered) {
  MessageBoxManager::CreateDefaultMessageBox(
      {.title = T("Tip"), .content = T(key), .callback = std::move(answered), .boxType = BoxType::TwoButtom});
}

static void PlayAt(int effect, Node& place) {
  UIEffectManager::PlayEffectImmediate(effect, &place, [](Node& made) {
    made.SetLocalPosition({});
    made.SetLocalScale(Vec3::one);
  });
}

// ---- Heroes

void KRAHangUpHeroSolt::SetData(const BattleSlot& slot, Callback<void()> onClick) {
  clickFunc = std::move(onClick);
  // An empty slot gets 0.
  battlePos = slot ? slot->battlePos : 0;
  const auto hero = slot ? slot->battleHero : nullptr;
  addBtnObj.SetActive(!hero);
  heroInfo.SetActive(hero != nullptr);
  if (!hero) return;
  ShowFace(*heroIcon, hero->GetHeroIcon());
  heroLv = T("lv", hero->level);
  spriteKit = CommonMethod::GetHeroQualityFrameName(hero->heroQuality);
  starLvTxt = text::Of(hero->star);
}

// ---- Ships

void KRAHangUpShipSolt::SetData(const Fleet::Ship& ship, const Fleet::Bonus& bonus, Callback<void()> onClick) {
  clickFunc = std::move(onClick);
  for (const auto* shown : {&shipInfo, &shipBuffHeadObj}) shown->SetActive(ship != nullptr);
  for (const auto* shown : {&addImage, &noShipTipObj}) shown->SetActive(!ship);
  // The rows are filled before the check for a ship, so that a place which has lost its ship also
  // loses its old rows.
  std::vector<std::pair<std::string, std::string>> rows;
  for (const auto& [property, value] : bonus.flat) {
    rows.emplace_back(CommonMethod::GetPropertyName(property), "+" + text::Of(value));
  }
  for (const auto& [property, value] : bonus.percent) {
    rows.emplace_back(CommonMethod::GetPropertyName(property), "+" + text::Of(value) + "%");
  }
  propPrefab.Show(rows, [](ShipPropRow& row, const auto& shown) {
    row.title = shown.first;
    row.num = shown.second;
  });
  if (!ship) return;
  ShowPicture(*shipIcon, TextureType::SHIP, ship->shipIcon);
  // Ship levels count from zero, and the player sees them from one: level 0 is shown as 1.
  shipLv = T("lv", ship->level + 1);
}

void KRAHangUpShipSolt::PlayBuffEffect() {
  // Starts from the beginning even if the last run is still going, so a quick second change is
  // seen too.
  shipBuffTweener->ResetToBeginning();
  shipBuffTweener->PlayForward();
  PlayAt(EffectId_SeaAreaHangUp_Formation_ShipProp, *shipBuffEffect);
}

// ---- The page

void KRAHangUpFormationManagementPage::Sample() { KRAHangUpDataManager::Sample(); }

void KRAHangUpFormationManagementPage::DoOpen() {
  QXPage::DoOpen();
  using Page = KRAHangUpFormationManagementPage;
  Fleets().enableSaveSuccessInfo = true;
  Fleets().Register();
  for (int i = 0; i < fleetTabs.Count(); ++i) {
    auto& press = fleetTabs[static_cast<size_t>(i)].fleetBtn->onClick;
    // The buttons can outlive one opening of the page; without this, each opening would add
    // another handler to the same press.
    press.RemoveAll();
    press.Add([this, i] { OnClickFleetTab(i); });
  }
  On(CommonEvent::ON_SA_HANGUP_FORMATION_UPDATE, &Page::UpdatePage);
  On(CommonEvent::ON_SA_HANGUP_SHIPUPDATE, &Page::PlayBuffEffect);
  On(CommonEvent::ON_SA_HANGUP_HEROUPDATE, &Page::PlayHeroEffect);
  On(CommonEvent::ON_SA_HANGUP_FIGHTPOWERUPDATE, &Page::PlayFightPowerEffect);
  UpdatePage();
}

void KRAHangUpFormationManagementPage::DoClose(bool immediately) {
  Fleets().UnRegister();
  QXPage::DoClose(immediately);
  // Whoever listens below draws the fleets again, including the case where edits were reverted on
  // leaving.
  EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_FORMATION_UPDATE);
}

void KRAHangUpFormationManagementPage::UpdatePage() {
  const Fleet& fleet = Fleets().CurFleet();
  const int shown = Fleets().curFormationType - FleetManagement::types[0];
  for (int i = 0; i < fleetTabs.Count(); ++i) fleetTabs[static_cast<size_t>(i)].selectMask.SetActive(i == shown);
  // Without a known layout the list is empty and no hero cells are shown.
  const auto layout = Role().GetArrayDataById(fleet.formationData->curArrayId);
  heroSolts.Show(layout ? layout->battlePosList : std::vector<int>(), [&](KRAHangUpHeroSolt& cell, int position) {
    const auto slot = fleet.formationData->GetHeroByBattlePos(position);
    cell.SetData(slot, [this, slot] { SwitchHero(slot); });
  });
  for (size_t i = 0; i < shipSolts.size(); ++i) {
    shipSolts[i].SetData(fleet.ships[i], fleet.bonuses[i], [this, i] { SwitchShip(static_cast<int>(i)); });
  }
  // While the number rolls, writing here would make it jump to the end; the roll sets the final
  // value itself.
  if (rolling.Done()) fightPowerTxt = text::Of(Fleets().FightPower());
}

void KRAHangUpFormationManagementPage::OnClickFleetTab(int index) {
  if (FleetManagement::types[0] + index == Fleets().curFormationType) return;
  if (Fleets().hasSave) return ShowFleet(index);
  // The answer comes later, when the page may be gone, so a handle is held and checked instead of
  // relying on `this`.
  AskPlayer("SeaHangLeaveFormationTab", IfConfirmed([page = Handle(this), index] {
              if (!page) return;
              // Read before `Revert`, because undoing the edits can change the total, and the roll
              // needs its starting point.
              const int64_t before = Fleets().FightPower();
              Fleets().Revert();
              page->ShowFleet(index);
              // Comes after `ShowFleet`, which may write the final number at once; the roll then
              // starts again from the old one.
              page->PlayFightPowerEffect(before);
            }));
}

void KRAHangUpFormationManagementPage::ShowFleet(int index) {
  Fleets().curFormationType = FleetManagement::types[0] + index;
  UpdatePage();
}

void KRAHangUpFormationManagementPage::SwitchHero(const BattleSlot& slot) {
  if (!slot) return;
  OpenPage("UISwitchHeroPage",
           SwitchHeroPageParam{
               .curType = SwitchType::KRAHangUp, .heroData = slot, .curFormation = Fleets().CurFleet().formationData});
}

void KRAHangUpFormationManagementPage::SwitchShip(int slot) {
  // The second ship can be chosen only once there is a main one.
  if (slot == 1 && !Fleets().CurFleet().ships[0]) return Say("SeaHangUpMainShipFirst");
  OpenPage<UISwitchShipPage>({.switchType = SwitchShipType::KRAHangUp, .shipIndexInFleet = slot});
}

void KRAHangUpFormationManagementPage::PlayHeroEffect(int battlePos) {
  for (const auto& solt : heroSolts) {
    if (solt->BattlePos() == battlePos) PlayAt(EffectId_SeaAreaHangUp_Formation_Hero, solt->EffectPlace());
  }
}

void KRAHangUpFormationManagementPage::PlayFightPowerEffect(int64_t lastFightPower) {
  // An edit that leaves the total as it was plays neither the roll nor the effect.
  if (Fleets().FightPower() == lastFightPower) return;
  // Two rolls at once would write to the same text by turns.
  rolling.Stop();
  rolling = Run(RollFightPower(static_cast<double>(lastFightPower)));
  PlayAt(EffectId_SeaAreaHangUp_Formation_FightPower, *fightPowerTrans);
}

Routine KRAHangUpFormationManagementPage::RollFightPower(double before) {
  const auto power = static_cast<double>(Fleets().FightPower());
  // `left` falls from 1 to 0 in one second of real time, even if the game's time is slowed. From
  // 1000 to 1500, at 0.4 left, the text is 1500 - 500 * 0.4 = 1300.
  for (float left = 1; left > 0; left -= TheClock().unscaledDelta) {
    fightPowerTxt = text::Of(static_cast<int64_t>(std::floor(power + (before - power) * left)));
    co_await NextFrame();
  }
  // The loop ends without drawing the state at zero, so the exact total is written here.
  fightPowerTxt = text::Of(Fleets().FightPower());
}

// ---- Saving

bool KRAHangUpFormationManagementPage::TryToSave() {
  // The fleet needs at least three heroes and a main ship. True means that the save was sent, not
  // that the server has answered.
  const bool canBattle = Fleets().CurFleet().CanFleetBattle();
  if (canBattle) {
    Fleets().SaveFleet();
  } else {
    Say("KRAHangUpCantSaveContent", "KRAHangUpTitle");
  }
  return canBattle;
}

void KRAHangUpFormationManagementPage::OnCloseBtn() {
  if (Fleets().hasSave) return Close();
  AskPlayer("SeaHangLeaveFormationEdit", {this, &KRAHangUpFormationManagementPage::CloseAfterAnswer});
}

void KRAHangUpFormationManagementPage::CloseAfterAnswer(int answer) {
  constexpr int confirmed = 1;
  // Any answer but the confirming one drops the edits and closes. Confirming saves first, and if
  // the fleet cannot fight, the page stays open with the edits kept.
  if (answer != confirmed) {
    Fleets().Revert();
  } else if (!TryToSave()) {
    return;
  }
  Close();
}

void KRAHangUpFormationManagementPage::OneKeySetFormation() { Fleets().SendCSKraPlaceOneKeyFormation(); }

void KRAHangUpFormationManagementPage::OpenFormationPage() {
  if (!Fleets().CurFleet().CanFleetBattle()) return Say("SeaHangFormationCondition");
  // The layout page saves with each move and loads the stored fleets on opening, so open edits
  // must be settled before it.
  if (!Fleets().hasSave) return Say("SeaHangSaveFormationFirst");
  OpenPage("FormationGNHangUpOperatePage");
}
