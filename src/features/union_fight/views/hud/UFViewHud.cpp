/*
 * Joins loaded parts into one display: the root goes to the HudManager with its bone, then name
 * and title are hung below it. Without a root nothing is joined, but a missing name or title is
 * just left out.
 */
#include "features/union_fight/views/hud/UFViewHud.h"

#include "scene/hud/HudManager.h"
#include "scene/hud/HudName.h"
#include "scene/hud/HudTags.h"

void UFViewHud::PrepareLoad() {
  resLoadingCount = 0;
  // Each path that is set adds 1, as true counts as 1.
  for (const auto* path : {&HudPath, &HudNamePath, &HudTitlePath, &HudHpPath}) resLoadingCount += !path->empty();
}

void UFViewHud::OnLoadFinish() {
  hud = HudPath.empty() || !HudRootObj ? nullptr : HudRootObj->Get<Hud>();
  if (!hud) return;
  HudManager::Instance().AddHud(*hud, bindBone);
  name = HudNamePath.empty() || !HudNameObj ? nullptr : HudNameObj->Get<HudName>();
  title = HudTitlePath.empty() || !HudTitleObj ? nullptr : HudTitleObj->Get<HudTitle>();
  if (name) hud->AddHudChild(*name);
  if (!title) return;
  title->Height = 0.3f;
  hud->AddHudChild(*title);
}

void UFViewHud::Show() {
  if (HudRootObj) HudRootObj->SetActive(true);
}

void UFViewHud::Hide() {
  if (HudRootObj) HudRootObj->SetActive(false);
}
