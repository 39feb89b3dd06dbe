/*
 * Records what one target has to show for a hit: animation, sounds, material change and death.
 */
#include "battle/skills/ReleaseEffectCell.h"

#include "battle/exports/FightSkillExport.h"

void ReleaseEffectCell::OnHit(std::string_view aniName, float norTime, std::vector<std::string> audio,
                              std::span<const float> animPause) {
  hitAnim = aniName;
  hitAnimNormalizeTime = norTime;
  hitAudio = std::move(audio);
  // Only the view is stored, so the floats behind it must outlive this cell.
  hitAnimPause = animPause;
}

void ReleaseEffectCell::OnHitMaterialTrans(std::string_view transInfo, float duration) {
  materialTransInfo = transInfo;
  materailTransDuration = duration;
}

void ReleaseEffectCell::OnDead(const FightSkillExport* curExport) {
  isDead = true;
  // A death without an export still counts, but names no killer.
  if (!curExport) return;
  deadBySkillId = curExport->skill.skillId;
  deadByHeroUid = curExport->hero.uid;
}
