/*
 * Switches the ready-made models of one decoration plot on and off. Two ids carry the state:
 * dressId is what the home data says is placed, with 0 for an empty plot, and tempDressId is what
 * the player looks at instead. Refresh drops the second and reads the first again, while
 * SetTempDress and SetLook work on the second. Init must come first, since it sets the plot and
 * the parent under which the models are found.
 */
#include "features/home_land/decorations/HomeDressEntity.h"

#include "features/home_land/decorations/HomeDressUI.h"
#include "features/home_land/decorations/PreviewLook.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "framework/events/EventManager.h"
#include "queries/TableHomeLandBlo.h"
#include "scene/SceneBase.h"
#include "scene/SceneManager.h"
#include "scene/world_ui/SceneUIManager.h"
#include "story/Events.h"
#include "ui/effects/UIEffectManager.h"

static Class<HomeDressEntity> homeDressEntityEntry{"HomeDressEntity"};

void HomeDressEntity::Init(int itsGridId, Node* models) {
  dressGridId = itsGridId;
  parent = models;
  if (const auto* row = TableHomeLandBlo::GetDressGridInfo(dressGridId)) {
    UIRoot->SetLocalPosition({row->UIPosX, row->UIPosY, row->UIPosZ});
  }
  sceneUI = dynamic_cast<HomeDressUI*>(SceneUIManager::Instance().OpenUI(UIRoot, true, "HomeDressUI"));
  // The cast gives null if no such UI was opened, so each use of sceneUI checks it.
  if (sceneUI) {
    sceneUI->dressGridId = dressGridId;
    sceneUI->SetVisible(false);
  }
  Refresh();
  On(CommonEvent::HOME_LAND_DRESS_SHOW_DEFAULT_MODEL, &HomeDressEntity::OnCameraMoves);
}

void HomeDressEntity::UnInit() {
  if (sceneUI) sceneUI->Close();
  look->End();
}

Node* HomeDressEntity::ModelOf(int id) const {
  const auto* row = TableHomeLandBlo::GetDressInfo(id);
  // Null for an id without a row or model path, or without a parent; ShowModel then does nothing.
  return row && parent && !row->modelPath.empty() ? parent->Find(row->modelPath) : nullptr;
}
void HomeDressEntity::ShowModel(int id, bool isShown) const {
  if (Node* model = ModelOf(id)) model->SetActive(isShown);
}
void HomeDressEntity::ShowLock(bool isShown) const {
  const auto* row = TableHomeLandBlo::GetDressGridInfo(dressGridId);
  Node* model = row && parent && !row->lockModelPath.empty() ? parent->Find(row->lockModelPath) : nullptr;
  if (model) model->SetActive(isShown);
}
void HomeDressEntity::ShowPlaced(bool isShown) const {
  // An empty plot is represented by its lock model.
  if (dressId > 0) return ShowModel(dressId, isShown);
  ShowLock(isShown);
}

void HomeDressEntity::Refresh() {
  look->End();
  // If the model looked at is the placed one, it stays on.
  if (tempDressId > 0 && tempDressId != dressId) ShowModel(tempDressId, false);
  tempDressId = 0;
  const auto placed = HomeLandData::Instance().GetGridDressInfo(dressGridId);
  const int now = placed ? int{placed->dressId} : 0;
  if (now != dressId) {
    // Must run before dressId changes, because ShowPlaced picks the model by that id.
    ShowPlaced(false);
    dressId = now;
  }
  ShowLock(dressId == 0);
  ShowPlaced(true);
  SetAirBox();
}

void HomeDressEntity::SetAirBox() const {
  const auto* row = dressId > 0 ? TableHomeLandBlo::GetDressInfo(dressId) : nullptr;
  // An empty plot triggers no stories, nor does a home seen as an enemy's.
  if (!row || HomeLandData::Instance().Camp == HomelandCamp::Enemy) return;
  for (const auto& story : row->airBoxEventId) {
    EventManager::TriggerEvent(CommonEvent::On_GameTriggerStory, std::string(story));
  }
}

void HomeDressEntity::SetTempDress(int id, bool isPreview) {
  // The first look starts from the placed decoration, so that the step below switches it off. With
  // 5 placed and 8 wanted, tempDressId becomes 5, model 5 goes off, and 8 takes its place.
  if (tempDressId == 0) tempDressId = dressId;
  if (tempDressId != id) {
    look->End();
    ShowModel(tempDressId, false);
    tempDressId = id;
  }
  ShowModel(id, true);
  SetLook(isPreview);
  ShowLock(false);
}

void HomeDressEntity::HideDress(int id) { ShowModel(id, false); }

void HomeDressEntity::SetLook(bool isPreview) {
  const int id = tempDressId > 0 ? tempDressId : dressId;
  if (id <= 0) {
    // ShowDefault comes back here through SetTempDress, but with an id above 0, so it does not go
    // round again.
    if (isPreview) ShowDefault();
    return;
  }
  tempDressId = id;
  Node* model = ModelOf(id);
  if (!model) return;
  // Only a decoration that the player doesn't own gets the special look.
  if (isPreview && !HomeLandData::Instance().IsHaveDress(id)) {
    look->Begin(*model);
  } else {
    look->End();
  }
  // On an occupied plot the model's visibility is left alone. On an empty one the model shows only
  // during a preview, and otherwise the lock model returns.
  if (dressId > 0) return;
  model->SetActive(isPreview);
  ShowLock(!isPreview);
}

void HomeDressEntity::SetSelectEffect(bool isOn) {
  if (sceneUI) sceneUI->SetVisible(isOn);
  SetLook(isOn);
}

// On an empty plot: what would suit this scene.
void HomeDressEntity::ShowDefault() {
  const auto& scene = SceneManager::Instance().currentScene;
  const int id = scene ? TableHomeLandBlo::GetDefaultDressId(dressGridId, scene->SceneID) : 0;
  if (id > 0) SetTempDress(id, true);
}

void HomeDressEntity::OnCameraMoves(bool showsButton) {
  if (sceneUI) sceneUI->SetVisible(showsButton);
  // An occupied plot goes back to what is placed; an empty one shows the scene's default, whatever
  // showsButton says.
  if (dressId > 0) {
    Refresh();
  } else {
    ShowDefault();
  }
}

void HomeDressEntity::PlayDressEffect(int id) {
  const auto* row = TableHomeLandBlo::GetDressInfo(id);
  if (row && row->buyEffectId > 0) UIEffectManager::PlayEffectImmediate(row->buyEffectId, &node);
}
