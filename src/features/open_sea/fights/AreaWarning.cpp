/*
 * Draws the circles that warn where an announced skill will land, then the strike itself. Each
 * circular scope with a usable centre gets its own warning effect, scaled to its radius, and
 * passes on a second effect as follow-up. Other shapes are skipped.
 */
#include "features/open_sea/fights/AreaWarning.h"

#include "framework/effects/CommonEffectManager.h"
#include "protocol/scene.h"
#include "queries/TableSeaAreaBlo.h"
#include "scene/PointTool.h"

static CommonEffectManager::Effect PlayOver(int effect, Vec3 place, float radius, CommonEffect::Notice then) {
  auto& effects = CommonEffectManager::Instance();
  const auto spread = [=](Node* made) {
    made->SetPosition(place);
    made->SetLocalScale(Vec3::one * radius);
  };
  return effects.PlayEffectImmediate(CommonEffectResId{effect}, effects.SceneRoot(), spread, std::move(then));
}

void AreaWarning::Show(const msg::SCUseSkill& announced) {
  const auto* skill = TableSeaAreaBlo::GetASkillById(announced.skillDictId);
  if (!skill || skill->warningEffect <= 0) return;
  for (const auto& scope : announced.scopeInfos) {
    const auto center = PointTool::Checked(scope->centerPos);
    if (scope->type != msg::AScopeTypeEnum::SCOPE_TYPE_CIRCLE || !center) continue;
    // Everything is captured by value, because this runs after the loop and the message are done
    // with.
    const auto strike = [place = *center, radius = +scope->radius, effect = skill->warningEndEffect](Node*) {
      if (effect > 0) PlayOver(effect, place, radius, {});
    };
    // The delay comes in milliseconds: 1500 keeps the circle for 1.5 seconds.
    PlayOver(skill->warningEffect, *center, scope->radius, strike)
        ->SetDuration(static_cast<float>(announced.delayTime) / 1000);
  }
}
