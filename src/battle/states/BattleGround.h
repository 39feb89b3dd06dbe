#pragma once
#include "base/maths/Vectors.h"
#include "engine/routines/Routine.h"

class BattleViewCtrl;
struct TableSceneFight;

// What all states that load a battle do about its scene.
namespace BattleGround {
const TableSceneFight* RowOf(const BattleViewCtrl& battle);  // the first one where its own is missing
std::string SceneNameOf(const TableSceneFight& row);

// To be run on the view manager; ends with the scene showing alone. `isThere` stays false where another scene kept
// loading for too long.
Routine Load(const TableSceneFight& row, bool& isThere);
bool CheckExistScene(std::string_view sceneName);  // and shows it alone

void PlaceAt(Vec3 centre);                                          // the battlefield, the cameras and the shadows
void TakeOver(BattleViewCtrl& battle, const TableSceneFight& row);  // places them, and takes its light and models

// The loading screen's bar, which knows nothing of what is left: up to 70 in seven seconds.
constexpr float ProgressAfter(float seconds) { return std::min(seconds * 0.1f, 0.7f) * 100; }
void ShowRandomTip();
void ShowProgress(float percent);
}
