/*
 * Lights a star and, if it was dark before, adds sparks and triggers an event with the episode and
 * the star.
 */
#include "features/copies/chapters/StarConditionCell.h"

#include "base/Find.h"
#include "features/copies/Events.h"
#include "framework/events/EventManager.h"
#include "ui/widgets/Spawn.h"

static Class<StarConditionCell> starConditionCellEntry{"StarConditionCell"};

void StarConditionCell::PlayEffectStar(int EpisodeId, const ChapterPageParam::Stars& starIsPass, int i) {
  const auto stars = starIsPass.find(EpisodeId);
  // Only a recorded 0 counts as dark: an episode that isn't in the map, or an index out of range,
  // gives no sparks.
  const bool wasDark = stars != starIsPass.end() && i >= 0 && i < std::ssize(stars->second) && stars->second[i] == 0;
  SetLit(true);
  if (!wasDark) return;
  if (Node* sparks = Spawn("particles/02_ui/zhanchang/jiesuan_xing", *starOff)) sparks->SetLocalScale({0.6f, 0.6f, 1});
  EventManager::TriggerEvent(CommonEvent::ON_StarEffectPlayed, EpisodeId, i);
}

template ClassInfo& ClassInfo::Of<StarConditionCell>();
