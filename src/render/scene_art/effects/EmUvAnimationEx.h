#pragma once
#include "engine/animation/Curve.h"
#include "engine/looks/EffectBase.h"

// Scrolls the main texture of the renderer beside it. A curve weighs the speed over each length of the texture; one
// without keys holds that axis still.
class EmUvAnimationEx : public EffectBase {
 public:
  void OnUpdateEffectSpeed(float rate, bool runtime) override;
  void OnResetEffectSpeed(float rate, bool runtime) override;
  void OnUpdateToolData() override;
  void ResetStage() override;
  void ResetAnimation() override;
  void SetFixedTileSize(bool value) { m_bFixedTileSize = value; }

  Setting<float> m_fDelayTime{this, "m_fDelayTime"};  // the renderer is hidden meanwhile
  Setting<float> m_fScrollSpeedX{this, "m_fScrollSpeedX", 1.f}, m_fScrollSpeedY{this, "m_fScrollSpeedY"};
  Setting<Curve> m_acStrengthX{this, "m_acStrengthX", Curve{.keys = {}}};
  Setting<Curve> m_acStrengthY{this, "m_acStrengthY", Curve{.keys = {}}};
  Setting<float> m_fTilingX{this, "m_fTilingX", 1.f}, m_fTilingY{this, "m_fTilingY", 1.f};
  Setting<float> m_fOffsetX{this, "m_fOffsetX"}, m_fOffsetY{this, "m_fOffsetY"};
  Setting<bool> m_bUseSmoothDeltaTime{this, "m_bUseSmoothDeltaTime"};
  Setting<bool> m_bFixedTileSize{this, "m_bFixedTileSize"};  // the tiling follows the node's scale
  Setting<bool> m_bRepeat{this, "m_bRepeat", true}, m_bAutoDestruct{this, "m_bAutoDestruct"};
  Setting<Vec3> m_OriginalScale{this, "m_OriginalScale"};
  Setting<Vec2> m_OriginalTiling{this, "m_OriginalTiling"};

  void OnStart() override { Begin(); }
  void OnFrame() override;

 private:
  struct ScrollAxis {
    int index;
    float speed;
    const Curve& strength;
    float &tiling, &offset;
  };

  std::array<ScrollAxis, 2> Axes();
  bool HasTexture() const;
  void Begin();
  bool IsDue();
  bool Scroll(const ScrollAxis& axis);  // whether it has come to its end

  std::optional<float> m_fStartTime;
  Vec2 m_EndOffset, m_RepeatOffset;
  Handle<Renderer> m_Renderer;
};
