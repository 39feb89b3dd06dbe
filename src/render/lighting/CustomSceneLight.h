/*
 * Holds the settings of one light in two groups, for figures and for particles, which the lights
 * manager turns into shader globals while this light is in use. The switches in each group decide
 * which of its values are sent at all.
 */
#pragma once
#include "engine/looks/Texture.h"
#include "engine/templates/Ui.h"

// A light for figures and particles alone. Of the enabled ones, that of the highest priority is used.
//   +CustomSceneLight priority=2 look={_EnableCharacterFillLight=true, _CharacterFillLightColor=#FFE0C0FF}
class CustomSceneLight : public Component {
 public:
  struct Look {
    bool _EnableCharacterCustomNoShadowMainLight{};
    // In degrees, to either side of level: 30 lets the pitch be 0 to 30 or 330 to 360.
    float _MainLightEulerAngleLimit{};
    Color _CustomCharMainLightColor{};
    float _CustomCharMainLightDensity{};
    float _CustomCharMainLightLerpValue{};
    bool _EnableCharacterFillLight{};
    Color _CharacterFillLightColor{};
    float _CharacterFillLightRange{};
    float _CharacterFillLightDensity{};
    Color _CustomGIColor{};
    float _CustomGILerpValue{};
    // It is its own switch: while null, the keyword is off and the power isn't sent.
    std::shared_ptr<Surface> _CustomEnvironmentCubemap{};
    float _CustomIBLPower{};
    float _ShadowFullMask{};
    float _ShadowInMask{};
    float _CharacterShadowStrength{};
  };
  struct ParticleLook {
    bool _EnableParticleCustomNoShadowMainLight{};
    Color _CustomParticleMainLightColor{};
    float _CustomParticleMainLightIntensity{};
  };
  Setting<Look> look{this, "look"};
  Setting<ParticleLook> particles{this, "particles"};
  Setting<int> priority{this, "priority"};
  Setting<Vec3> _MainLightEulerAngleOffset{this, "_MainLightEulerAngleOffset"};

  // Priority and angle offset are not copied, so this light keeps its rank among the others.
  void SetCustomSceneLightRuntime(const CustomSceneLight& from) { look = from.look, particles = from.particles; }
  Vec3 CalculateCustomMainLightDir() const;
  Color CalculateParticleCustomMainLightColor() const;
  void CutsceneSetCustomLight(Vec3 offset);
  void CutsceneResetCustomLight();

  void OnEnable() override;
  void OnLateFrame() override;
  void OnDisable() override;

 private:
  // Filled only between a cutscene's first change and its reset.
  std::optional<Vec3> cacheOffsetWhenCutsceneChange;
};
