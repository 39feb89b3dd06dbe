/*
 * Reads a hero's lines from the table when the hero changes, and plays one of them on a tap that
 * is not a drag.
 */
#include "render/page_models/HeroSoundEffect.h"

#include "base/Random.h"
#include "base/Text.h"
#include "engine/input/PointerEvent.h"
#include "engine/templates/Class.h"
#include "framework/audio/AudioTool.h"
#include "tables/TableHero.h"

static Class<HeroSoundEffect> heroSoundEffectEntry{"HeroSoundEffect"};

void HeroSoundEffect::PlaySound(int heroId) {
  if (std::exchange(_heroId, heroId) == heroId) return;
  _sounds.clear();
  const auto* hero = heroId > 0 ? tableHeroDao.GetById(heroId) : nullptr;
  if (!hero) return;
  for (const std::string_view name : text::Split(hero->normalSound, ",")) {
    // A name listed twice could otherwise follow itself.
    if (!name.empty() && std::ranges::find(_sounds, name) == _sounds.end()) _sounds.emplace_back(name);
  }
}

void HeroSoundEffect::OnClick(PointerEvent& event) {
  if (_sounds.empty() || event.dragging) return;
  // The line played last sits in front, so drawing from 1 onwards leaves it out. A single line
  // simply repeats.
  if (_sounds.size() > 1) std::swap(_sounds.front(), _sounds[Random::Int(1, static_cast<int>(_sounds.size()))]);
  AudioTool::Instance().StopEffectMusic();
  AudioTool::Instance().LoadAndPlayAudioEffect(_sounds.front());
}
