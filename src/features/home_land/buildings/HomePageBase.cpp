/*
 * Shared course of the pages that show a single plot. Opening hides the other modules, reads the
 * plot from the page parameter, turns the camera to it and starts two routines for its NPC.
 * Closing leads the home back to its overview unless it is there already.
 */
#include "features/home_land/buildings/HomePageBase.h"

#include "base/Parse.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "framework/core/Singleton_Enjin.h"
#include "scene/objects/GameNpcManager.h"
#include "ui/UIAudioManager.h"

HomePageBaseParam HomePageBase::ParamString(const Any& given) {
  if (!given.Is<std::string>()) return given.GetOr(HomePageBaseParam());
  const auto pieces = text::Split(given.Get<std::string>(), ";");
  // "12;true" splits into two pieces and gives plot 12. "12" alone is one piece and gives 0, as
  // does a first piece that is no number.
  return {.gridId = pieces.size() == 2 ? text::ParseOr(pieces[0], 0) : 0};
}

void HomePageBase::DoOpen() {
  QXPage::DoOpen();
  PageManager::Instance().HideAllModules();
  // Must be set before SetCamera, which reads it.
  gridId = ParamString(Params()).gridId;
  SetCamera();
  ResetNPCHud();
}

void HomePageBase::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  StopAll();
  auto& home = HomeLandData::Instance();
  if (!home.isInOverview) home.OnChangeHomelandView(true);
}

void HomePageBase::SetCamera() { HomeLandData::Instance().OnChangeToHomelandBuildingGridView(gridId); }

void HomePageBase::OnClickClose() {
  if (HomeLandData::Instance().isInOverview) UIAudioManager::Instance().PlayUIAudio("H-zoomout");
  Close();
}

void HomePageBase::HandOver(const char* pageName) {
  // Copied before Close, so that the next page gets the same parameter.
  const Any param = Params();
  Close();
  OpenPage(pageName, param);
}

// The plot's NPC. These routines outlive the page, which may make way for another one of the same plot.

static Routine ShowGridNPC(int npcId) {
  co_await EndOfFrame{};
  HomeLandData::Instance().homeLandCameraController().ShowOnly(npcId);
}

// The displays over the heads follow the player's camera only.
static Routine TurnNpcHud(Handle<Npc> npc) {
  // A vanished NPC also ends the wait, hence the second check before the turn.
  co_await Until{[npc] { return !npc || npc->IsHudLoaded(); }};
  if (npc) npc->ChangeHudRotation(0, 180, 0);
}

Npc* HomePageBase::GetBuildingNPC() const { return GameNpcManager::Instance().FindNpcByNpcId(GetNpcId()); }

void HomePageBase::ResetNPCHud() {
  auto& runner = CoroutineManager::Instance();
  runner.Run(ShowGridNPC(GetNpcId()));
  if (Npc* npc = GetBuildingNPC()) runner.Run(TurnNpcHud(Handle(npc)));
}
