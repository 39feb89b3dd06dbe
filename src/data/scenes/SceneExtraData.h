#pragma once
#include <cstdint>

// How near to the player the things of a scene are shown. Between the two distances each stays as it is.
class SceneExtraData {
 public:
  static inline int64_t SceneEntityShowDistance = 0, SceneEntityHideDistance = 0;  // squares of thousandths of a unit
  static inline bool GlobalDisableEntityCull = false;                              // hides them all

  static void Init();
  static void NormalEntityShowDistance();
  static void OnEnterSeaAreaBoundChange();  // one sees farther at sea
  static void OnExistSeaAreaBoundChange() { NormalEntityShowDistance(); }
};
