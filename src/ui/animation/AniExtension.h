#pragma once
#include "engine/animation/Animator.h"

// What an animator can show, also for those that may have none.
namespace AniExtension {
inline float GetAniLength(const Animator* animator, std::string_view aniName) {  // 0 for an unknown one
  return animator ? animator->ClipLength(aniName) : 0;
}
inline bool IsAniClipExist(const Animator* animator, std::string_view aniName) {
  return animator && animator->Controller() && animator->Controller()->FindClip(aniName);
}
}
