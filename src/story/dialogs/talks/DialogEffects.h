#pragma once
#include <optional>

#include "framework/effects/CommonEffectManager.h"

class DialogStage;

// An effect that a cell of a talk begins, as its column writes it: id#offset#slot#bone#cells#arguments.
struct DialogCompositePosObjData {
  std::string entityId;
  Vec3 offset;
  std::string anchorId, boneId;  // of an actor, counted from 1; else it is on the stage
  int dialogLifetime = 1;        // in cells
  std::string args;

  static std::optional<DialogCompositePosObjData> TryParse(std::string_view text);
  // Several, with ";" between them. One that is wrong spoils them all.
  static std::optional<std::vector<DialogCompositePosObjData>> TryParseAll(std::string_view text);
  std::string ToDataString() const;
};

// The effects of a talk, each for so many of its cells.
class DialogEffects {
 public:
  void Play(std::string_view effectArgs, DialogStage& stage);
  bool AreShown() const;  // or have failed
  void Age();             // a cell is over
  void Clear();

 private:
  struct Playing {
    CommonEffectManager::Effect effect;
    int cells;
  };
  std::vector<Playing> playing;
};
