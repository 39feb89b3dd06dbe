/*
 * Scrolls a texture by moving its offset in the renderer's material. Begin finds the renderer and
 * prepares the tiling and the progress of both axes; OnFrame then waits out the delay, advances
 * each axis through Scroll and writes the result to the material. Axes hands out references into
 * the settings, so Scroll changes the stored tiling and offset directly. Without repeat, the first
 * axis to finish ends the effect for both.
 */
#include "render/scene_art/effects/EmUvAnimationEx.h"

#include "render/tools/ShaderPropertyBinding.h"

static Class<EmUvAnimationEx> uvAnimationEntry{"EmUvAnimationEx"};

// Negative values wrap upwards: -0.25 gives 0.75.
static float FractionOf(float value) { return value - std::floor(value); }

void EmUvAnimationEx::OnUpdateEffectSpeed(float rate, bool) {
  m_fScrollSpeedX.Change() *= rate;
  m_fScrollSpeedY.Change() *= rate;
}

void EmUvAnimationEx::OnResetEffectSpeed(float rate, bool) {
  // A factor of 0 cannot be divided out again, so the speeds stay as they are.
  if (rate == 0) return;
  m_fScrollSpeedX.Change() /= rate;
  m_fScrollSpeedY.Change() /= rate;
}

void EmUvAnimationEx::OnUpdateToolData() {
  m_OriginalScale = node.WorldScale();
  m_OriginalTiling = Vec2{m_fTilingX, m_fTilingY};
}

void EmUvAnimationEx::ResetStage() {
  ResetAnimation();
  EffectBase::ResetStage();
}

void EmUvAnimationEx::ResetAnimation() {
  SetEnabled(true);
  Begin();
}

std::array<EmUvAnimationEx::ScrollAxis, 2> EmUvAnimationEx::Axes() {
  return {{{0, m_fScrollSpeedX, m_acStrengthX, m_fTilingX.Change(), m_fOffsetX.Change()},
           {1, m_fScrollSpeedY, m_acStrengthY, m_fTilingY.Change(), m_fOffsetY.Change()}}};
}

bool EmUvAnimationEx::HasTexture() const {
  const auto material = m_Renderer ? m_Renderer->SharedMaterial() : nullptr;
  return material && material->Has(ShaderPropertyBinding::_MainText) &&
         material->Texture(ShaderPropertyBinding::_MainText);
}

void EmUvAnimationEx::Begin() {
  m_fStartTime = EngineTime();
  m_Renderer = node.Get<Renderer>();
  // This covers a missing renderer too, so the lines below may use it.
  if (!HasTexture()) return SetEnabled(false);
  m_Renderer->Material()->SetTextureScale(ShaderPropertyBinding::_MainText, {m_fTilingX, m_fTilingY});
  Own(m_Renderer->Material());
  for (const ScrollAxis& axis : Axes()) {
    // A tiling of 1.25 and an offset of 0.5 start the progress at 0.75; the end offset is 1 - 0.25
    // = 0.75.
    m_RepeatOffset[axis.index] = FractionOf(axis.tiling + axis.offset);
    m_EndOffset[axis.index] = 1 - FractionOf(axis.tiling);
  }
  EffectBase::ResetStage();  // a timer that ran on would never show the renderer again
  if (m_fDelayTime > 0) {
    m_Renderer->SetEnabled(false);
  } else {
    StartTimer();
  }
}

bool EmUvAnimationEx::IsDue() {
  if (IsTimerStarted()) return true;
  if (EngineTime() < *m_fStartTime + m_fDelayTime) return false;
  StartTimer();
  if (m_fDelayTime != 0) m_Renderer->SetEnabled(true);
  return true;
}

bool EmUvAnimationEx::Scroll(const ScrollAxis& axis) {
  const int i = axis.index;
  // The tiling grows with the scale: 2, recorded at a scale of 1, becomes 6 at a scale of 3. A
  // recorded scale of 0 cannot be a divisor and leaves the tiling alone.
  if (m_bFixedTileSize && axis.speed != 0 && (*m_OriginalScale)[i] != 0) {
    axis.tiling = (*m_OriginalTiling)[i] * node.WorldScale()[i] / (*m_OriginalScale)[i];
  }
  // The curve is read at the fraction of the length covered: a speed of 0.5 after 3 seconds reads
  // it at 0.5.
  const float speed = axis.speed * axis.strength.At(FractionOf(TimerTime() * std::abs(axis.speed)));
  axis.offset += speed * (m_bUseSmoothDeltaTime ? SmoothDelta() : TimerDelta());
  if (m_bRepeat) return false;
  const float progress = m_RepeatOffset[i] += speed * TimerDelta();
  if (progress >= 0 && progress <= 1) return false;
  axis.offset = m_EndOffset[i];
  return true;
}

void EmUvAnimationEx::OnFrame() {
  if (!m_fStartTime || !HasTexture() || !IsDue()) return;
  bool hasEnded = false;
  // The operator does not short-circuit, so the second axis still moves in the frame in which the
  // first one ends.
  for (const ScrollAxis& axis : Axes()) hasEnded |= Scroll(axis);
  const auto material = m_Renderer->Material();
  if (m_bFixedTileSize) material->SetTextureScale(ShaderPropertyBinding::_MainText, {m_fTilingX, m_fTilingY});
  material->SetTextureOffset(ShaderPropertyBinding::_MainText, {m_fOffsetX, m_fOffsetY});
  if (!hasEnded) return;
  SetEnabled(false);
  End();
  if (m_bAutoDestruct) Destroy(&node);
}
