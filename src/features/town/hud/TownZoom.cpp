/*
 * Watches the camera's scale each frame and fades the town buttons out when it strays from 1, and
 * in again when it returns. The fade waits for a short delay, while the revert button is switched
 * at once.
 */
#include "features/town/hud/TownZoom.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "features/town/buttons/TownAction.h"
#include "render/cameras/CameraController.h"

static Class<TownZoom> townZoomEntry{"TownZoom"};

static constexpr float nearness = 0.1f;  // of the camera's scale to the usual one

void TownZoom::OnRevertScaleClick() { TownAction::Press("revertScale"); }

void TownZoom::ShowWayBack(bool show) {
  if (!instance) return;
  // Only alpha and interaction change here, since OnFrame decides whether the node is active and
  // isInScaleMode reads that.
  auto& group = instance->m_RevertScaleButton->node.GetOrAdd<CanvasGroup>();
  group.SetAlpha(show ? 1 : 0);
  group.SetInteractable(show);
}

void TownZoom::OnFrame() {
  const CameraController* camera = CameraController::Instance();
  if (!camera || m_tweenAlpha->Enabled()) return;
  const float distance = std::abs(camera->vectorScale - 1), alpha = m_tweenAlpha->Value();
  const bool isPassive = camera->isPassiveScaleMode, isAway = distance > nearness && !isPassive;
  const bool mustFade = isAway ? alpha != 0 : alpha != 1;
  // The wish to fade must last over 0.3 seconds without a break, so a brief swing to 1.25 and back
  // starts no fade.
  m_timer = mustFade ? m_timer + TheClock().delta : 0;
  if (mustFade && m_timer > 0.3f) Fade(!isAway);
  if (m_RevertScaleButton->node.Active() != isAway) m_RevertScaleButton.SetActive(isAway);
}

void TownZoom::Fade(bool in) {
  m_timer = 0;
  m_tweenAlpha->Play(in);
  m_tweenAlpha->node.GetOrAdd<CanvasGroup>().SetInteractable(in);
}
