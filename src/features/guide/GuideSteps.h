#pragma once
#include "engine/routines/Routine.h"

class GuideMaskQx;
struct TableGuideStep;
struct TableGuideStepExtra;

// Carries out one step of a guide, and ends with it: prepares what the step's environment asks for, then waits for what
// its kind waits for. A row that names neither is passed over, and whatever does not turn up in time ends the step.
Routine PlayGuideStep(const TableGuideStep& row);

// One that is under way, for the functions of the kinds.
struct GuideStep {
  const TableGuideStepExtra& look;
  GuideMaskQx& mask;
  float m_OutTimeTimer = 16;  // seconds

  bool TickTime();     // once a frame of waiting: true when there is no time left
  void Cover() const;  // takes all taps, unless a fight has the screen
};

// The kinds, each ending when the player has done it.
Routine PlayClickStep(GuideStep& step);         // presses a control (GuideClickStep.cpp)
Routine PlaySelect3DAreaStep(GuideStep& step);  // presses something in the world

// The environments (GuideStepEnvironments.cpp). Answers none for a name without a row.
using GuideEnvironment = Routine (*)(GuideStep& step, std::string parameter);
GuideEnvironment FindGuideEnvironment(std::string_view name, std::string& parameter);
bool IsTalkOpen(int npcId, int dialogId);  // with that NPC

void StopPlayer();  // and whatever leads them on
