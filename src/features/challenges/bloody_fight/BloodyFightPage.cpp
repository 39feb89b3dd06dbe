/*
 * Shows either the choice of raids or the stages of the chosen one, and decides between them from
 * the shared run data alone. Opening asks the server for that data or draws what is already held,
 * and each data change event draws again through AutoSwitchPannel. Notices about covering pages go
 * on to the stage panel only while it is active.
 */
#include "features/challenges/bloody_fight/BloodyFightPage.h"

#include "common/PageShortcuts.h"
#include "features/challenges/bloody_fight/BFMethod.h"
#include "features/challenges/bloody_fight/BloodyFightData.h"
#include "features/challenges/Events.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<BloodyFightPage> bloodyFightPageEntry{"BloodyFightPage"};

void BloodyFightPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_BF_DATA_CHANGE, &BloodyFightPage::AutoSwitchPannel);
  BloodyFight().FormationPageIsOpen = false;
  // Read and cleared in one step, so the flag spares the request for a single opening.
  if (!std::exchange(BloodyFight().ChangeFormationPageIsOpen, false)) {
    BloodyFight().CSBloodyFightGetData();
  } else {
    AutoSwitchPannel();
  }
}

void BloodyFightPage::AutoSwitchPannel() {
  // Both must hold: with a raid still selected but the event over, the raid cards are shown, all
  // of them as closed.
  const bool isRunning = BloodyFight().EventIsOpen() && BloodyFight().selectedRaidId != 0;
  bg.SetActive(isRunning);
  raidPannel.SetActive(!isRunning);
  tollgatePannel.SetActive(isRunning);
  if (!isRunning) return raidPannel->Show(BloodyFight().EventIsOpen());
  ShowPicture(*bg, TextureType::BG_PICTURE, BFMethod::GetTollgatePannelBgName(BloodyFight().selectedRaidId));
  tollgatePannel->Show(*bg);
}

void BloodyFightPage::NotifyCoverPageOpen(const std::string& coverPageName) {
  QXPage::NotifyCoverPageOpen(coverPageName);
  if (tollgatePannel->IsActive()) tollgatePannel->NotifyCoverPageOpen(coverPageName);
}

void BloodyFightPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  if (tollgatePannel->IsActive()) tollgatePannel->NotifyCoverPageRemove();
}

// Before the first fight the player only goes back to the choice of the raid, unless the server refuses that.
void BloodyFightPage::ManualClose() {
  if (BloodyFight().CanReturnToMainManual()) {
    Run(BackToRaids());
  } else {
    Close();
  }
}

Routine BloodyFightPage::BackToRaids() {
  // Success leaves the page open; only a refusal closes it.
  if (!co_await BloodyFightData::LeaveRaid()) Close();
}

void BloodyFightPage::OnClickDetail() { CommonMethod::OpenExplainPage(ExplainType::BloodyFight); }
