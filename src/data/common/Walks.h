/*
 * Takes requests to walk to an NPC or a sea area and only hands a description to NOT_BUILT; the
 * arrive callback is not called.
 */
#pragma once
#include "base/Callback.h"
#include "base/Log.h"

namespace CommonMethod {
inline void AutoGoToNpc(int /*npcId*/, Callback<void()> /*arriveCallback*/) { NOT_BUILT("walks to an NPC"); }
inline void AutoGoToNpcAndClick(int /*npcId*/) { NOT_BUILT("walks to an NPC"); }
inline void AutoGotoNearestNpcOfTypeAndClick(int /*npcType*/) { NOT_BUILT("walks to an NPC"); }
inline void AutoGotoSceneArea(int /*sceneArea*/) { NOT_BUILT("walks to a sea area"); }
}
