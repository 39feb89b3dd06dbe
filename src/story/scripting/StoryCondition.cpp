/*
 * Makes a condition listen afresh for each wait, and stops it before it reports.
 */
#include "story/scripting/StoryCondition.h"

void StoryCondition::SetConditionReachedCallback(Reached callback) {
  Release();
  reached = std::move(callback);
  Listen();
}

void StoryCondition::Report() {
  Release();
  reached(*this);
}
