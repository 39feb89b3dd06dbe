/*
 * Draws the mission as a card and then shows the one mark that fits its state; only CANACCEPT
 * brings the button, which opens the mission's page for more than display.
 */
#include "features/expeditions/lists/AcceptableCell.h"

#include "features/expeditions/ExpeditionPage.h"

void AcceptableCell::SetData(const Expedition::Mission& mission) {
  using enum msg::NewExpeditionState;
  ShowMission(mission);
  const int state = mission->state;
  detailBtn.SetActive(state == CANACCEPT);
  acceped.SetActive(state == DOING);
  finished.SetActive(state == FINISH || state == REWERD);
  giveUp.SetActive(state == DROPED);
}

void AcceptableCell::OnDetailBtn() { ShownOn().OpenMission(missionInfo, false); }
