/*
 * Turns a held finger into a voice recording and reports its start, a slide and its end through
 * three callbacks, which Init has to set before the first press. OnDown notes the finger in
 * `held`, and OnFrame starts the recording after half a second. OnUp, OnDisable or the longest
 * length then lead to End, which forgets the finger.
 */
#include "features/chat/VoiceButton.h"

#include "base/Clock.h"
#include "engine/input/PointerEvent.h"
#include "engine/templates/Class.h"
#include "features/town/hud/TownZoom.h"
#include "platform/PlatformSDK.h"
#include "startup/GameMain.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<VoiceButton> voiceButtonEntry{"VoiceButton"};

void VoiceButton::Init(Callback<void()> down, Callback<void(bool)> up, Callback<void(bool)> drag) {
  downAction = std::move(down);
  upAction = std::move(up);
  dragAction = std::move(drag);
  isVoiceRecording = false;
  activeState = true;
}

void VoiceButton::OnDown(PointerEvent& event) {
  const int pointerId = event.pointerId;
  const float height = event.position.y;
  if (!GameMain::isSDKLogin) return Press(pointerId, height);
  // Shared, because the answer may come after this method has returned; only one given during the
  // call counts for this press.
  const auto isGranted = std::make_shared<bool>(false);
  PlatformSDK::GameCheckPermission("RECORD_AUDIO", [isGranted](bool granted) { *isGranted = granted; });
  if (*isGranted) Press(pointerId, height);  // who is asked first has taken the finger off by then
}

void VoiceButton::Press(int pointerId, float height) {
  if (activeState) held = Held{pointerId, height, TheClock().time};
}

void VoiceButton::OnFrame() {
  constexpr double longPress = 0.5;
  if (!activeState || !held) return;
  if (isVoiceRecording) {
    recorded += TheClock().unscaledDelta;
    if (recorded <= TableConfig::VoiceRecordSecondMax) return;
    Tip(T("voiceTooLong"));
    End(false);
  } else if (TheClock().time - held->since >= longPress) {
    isVoiceRecording = true;
    recorded = 0;
    downAction();
  }
}

void VoiceButton::OnUp(PointerEvent& event) {
  if (!held || held->pointerId != event.pointerId || TownZoom::isInScaleMode()) return;
  const bool isTooShort = recorded < TableConfig::VoiceRecordSecondMin;
  // A press too short to become a recording shows no tip, and End then leaves upAction alone.
  if (isVoiceRecording && isTooShort) Tip(T("VoiceRecordSecondMinTip"));
  End(isTooShort || IsCancelledAt(event));
}

void VoiceButton::OnDrag(PointerEvent& event) {
  if (isVoiceRecording && !TownZoom::isInScaleMode()) dragAction(IsCancelledAt(event));
}

bool VoiceButton::IsCancelledAt(const PointerEvent& event) const {
  constexpr float most = 700;  // pixels, squared
  const float up = held ? event.position.y - held->height : 0;
  // Only upward slides cancel, from about 26.5 pixels: 26 squared is 676 and keeps the message, 27
  // squared is 729 and drops it.
  return up > 0 && up * up > most;
}

void VoiceButton::End(bool isCancel) {
  held.reset();
  // The flag is cleared before upAction runs, so a second End, as from OnDisable, reports nothing.
  if (std::exchange(isVoiceRecording, false)) upAction(isCancel);
}

void VoiceButton::OnDisable() { End(false); }
