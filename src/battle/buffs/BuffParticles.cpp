/*
 * Plays the effects of a buff by the moment they belong to and keeps hold of the lasting ones, so
 * that they can be hidden, shown or ended later. PlayGoing ends those before it plays the effects
 * of the buff's end.
 */
#include "battle/buffs/BuffParticles.h"

void BuffParticles::PlayComing() {
  PlayAll(BuffParticleType::BUFF_ON);
  PlayAll(BuffParticleType::BUFF_LAST);
}

void BuffParticles::PlayGoing() {
  ClearAllLastBuffParticles();
  PlayAll(BuffParticleType::BUFF_OFF);
}

void BuffParticles::PlayAll(BuffParticleType type) {
  for (const BuffParticleCell& cell : buffParticleCells) {
    if (cell.buffParticleType == type) Play(cell);
  }
}

void BuffParticles::Play(const BuffParticleCell& cell) {
  ParticleObj* played = PlayBuffCell(cell);
  if (played && cell.buffParticleType == BuffParticleType::BUFF_LAST) lastBuffObjCache.emplace_back(*played);
}

void BuffParticles::ClearAllLastBuffParticles() {
  // The cache is emptied before the loop; a play whose effect is already gone gives null and is
  // skipped.
  for (const ParticlePlaying& play : std::exchange(lastBuffObjCache, {})) {
    if (ParticleObj* particle = play.Get()) particle->InValid();
  }
}

void BuffParticles::SetLastShown(bool isShown) {
  for (const ParticlePlaying& play : lastBuffObjCache) {
    if (ParticleObj* particle = play.Get()) particle->node.SetActive(isShown);
  }
}

float BuffParticles::Longest(BuffParticleType type) const {
  float longest = 0;
  for (const BuffParticleCell& cell : buffParticleCells) {
    // Loops have no end to wait for, so they do not count.
    if (cell.buffParticleType == type && !cell.isLoop) longest = std::max(longest, cell.lastTime);
  }
  return longest;
}
