#pragma once
#include <cstdint>

// The tabs of the forge.
enum class RefineTabType {
  Refine,
  Gem,
  Punch,
  Melting,
  Inherit,
  Combine,
  ReIdentify,
  ExpandHole,
  Upgrade,
  Enhance,
  LianHua,
  Promote,
  Resonance,
  GemCrush,
  GemGrind,
  LevelJump
};

// What "RefinePage" opens with.
struct RefinePageParam {
  int64_t equiGuid = -1;  // below 1: the player chooses a piece
  RefineTabType type = RefineTabType::Refine;
  int64_t heroGuid = -1;  // who wears it
  bool isOpenFromFormation = false;
};
