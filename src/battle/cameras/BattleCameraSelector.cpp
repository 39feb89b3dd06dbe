/*
 * Loads, swaps and removes the one rig that films the battle. A switch clears the old rig, copies
 * the new one from its template and turns it off if another kind of camera is showing. The getters
 * create the normal rig on demand. Each rig holds one load of its asset, which Clear gives back.
 */
#include "battle/cameras/BattleCameraSelector.h"

#include "assets/AssetManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/units/Battlefield.h"
#include "engine/templates/Template.h"
#include "render/cameras/CameraTools.h"

std::string BattleCameraSelector::GetBattleCameraName(BattleCameraStyle style) {
  static constexpr const char* names[] = {"NormalBattleCamera", "HugeFightBattleCamera", "FixedBattleCamera",
                                          "WarChessBattleCamera", "SimulationFightBattleCamera"};
  // The names follow the order of BattleCameraStyle. A value out of range, even a negative one,
  // which turns huge in the cast, falls back to the first.
  const auto index = static_cast<size_t>(style);
  return names[index < std::size(names) ? index : 0];
}

BattleCameraBase* BattleCameraSelector::CreateBattleCameraObj(BattleCameraStyle style) {
  auto& assets = AssetManager::Instance();
  const std::string path = GetBattleCameraResUrl(style);
  const auto found = assets.LoadAssetImmediately<Template>(path);
  if (!found) return nullptr;
  // A template without a rig component is of no use, so its load is given back before returning
  // nothing.
  if (!found->Root().Get<BattleCameraBase>()) {
    assets.UnloadAsset(path);
    return nullptr;
  }
  Node& rig = Copy(*found, &node);
  // The name doubles as the record of the style: SwitchBattleCameraStyle compares it, and Clear
  // builds the asset path to unload from it. Renaming the node would break both.
  rig.SetName(GetBattleCameraName(style));
  Battlefield::Put(rig, node);
  return rig.Get<BattleCameraBase>();
}

void BattleCameraSelector::SwitchBattleCameraStyle(BattleCameraStyle style) {
  // Asking for the style already in use keeps the rig and its state.
  if (curBattleCameraObj && curBattleCameraObj->node.Name() == GetBattleCameraName(style)) return;
  Clear();
  curBattleCameraObj = CreateBattleCameraObj(style);
  const bool isShown = CameraTools::Instance().CurrentCameraType() == CameraTools::CameraType::BattleCamera;
  if (!isShown) OnBattleCameraSwitch(false);  // a new one would film beside the current camera
}

BattleCameraBase* BattleCameraSelector::GetBattleCameraObj() {
  // If creation fails the handle stays empty, so the next call tries again.
  if (!curBattleCameraObj) curBattleCameraObj = CreateBattleCameraObj(BattleCameraStyle::Normal);
  return curBattleCameraObj;
}

Camera* BattleCameraSelector::GetBattleCamera() {
  auto* rig = GetBattleCameraObj();
  return rig ? rig->GetCurrentCamera() : nullptr;
}

void BattleCameraSelector::OnBattleCameraSwitch(bool isOn) {
  if (!curBattleCameraObj) return;
  curBattleCameraObj->node.SetActive(isOn);
  // This may be a close-up's camera in place of the rig's own.
  Camera* camera = curBattleCameraObj->GetCurrentCamera();
  if (!camera) return;
  camera->SetEnabled(isOn);
  // The tag moves along with the switch, so a search for the main camera does not find one that is
  // off.
  camera->node.SetTag(isOn ? "MainCamera" : "Untagged");
}

void BattleCameraSelector::Clear() {
  // The handle is emptied first, so a Clear reached from within Reset would return at once.
  BattleCameraBase* rig = std::exchange(curBattleCameraObj, nullptr);
  if (!rig) return;
  rig->Reset();
  rig->node.SetActive(false);  // or it would film this frame beside the next camera
  Destroy(&rig->node);
  AssetManager::Instance().UnloadAsset(PATH_PREFIX + rig->node.Name());
}
