#pragma once
#include <vector>

#include "battle/skills/HitParticleCellData.h"

struct FightSkillExport;

// What one target shows of one release.
struct ReleaseEffectCell {
  void ComboNum(int num) { comboNum += num; }
  void OnHit(std::string_view aniName, float norTime, std::vector<std::string> audio, std::span<const float> animPause);
  void OnHitParticle(const HitParticleCellData& cell) { hitParticleCell = cell; }
  void OnHitMaterialTrans(std::string_view transInfo, float duration);
  void OnForce() { isForce = true; }
  void OnDead(const FightSkillExport* curExport);

  std::string hitAnim;
  float hitAnimNormalizeTime = 0;
  std::vector<std::string> hitAudio;
  std::span<const float> hitAnimPause;  // of a row
  HitParticleCellData hitParticleCell;
  std::string materialTransInfo;
  float materailTransDuration = 0;
  bool isForce = false, isDead = false;
  int deadBySkillId = 0;
  int64_t deadByHeroUid = 0;
  int comboNum = 0;
};

// The effect of a hit that shows at a fixed place of the field.
struct ReleaseFieldTask {
  HitParticleCellData hitParticleCell;
  Vec3 pos{}, euler{};
  bool isDone = false;
};
