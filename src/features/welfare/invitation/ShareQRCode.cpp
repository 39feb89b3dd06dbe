/*
 * Draws the text held in a static string as a QR code and keeps the picture in step with it.
 * OnFrame compares that string with the one drawn last and draws again when they differ; a reset
 * of the login data empties it, which hides the picture.
 */
#include "features/welfare/invitation/ShareQRCode.h"

#include <bit>

#include "data/LoginData.h"
#include "engine/templates/Class.h"
#include "render/capture/ScreenShotTool.h"
#include "ui/widgets/TransformUtility.h"

static Class<ShareQRCode> shareQRCodeEntry{"ShareQRCode"};

namespace {
// The next player has an invitation of their own.
struct ToldInvitation : LoginData {
  void Reset() override {
    ShareQRCode::isReceivedCodeInfo = false;
    ShareQRCode::QRCodeInfo.clear();
  }
};
const LoginDataEntry<ToldInvitation> toldInvitationEntry;
}

// Rounds to the nearer power of two, and up on a tie: 300 lies 44 above 256 and 212 below 512, so
// it gives 256, while 3 gives 4. The clamp turns a length of 0 into 1, which would otherwise stay
// 0.
static float ClosestPowerOfTwo(float length) {
  const auto whole = static_cast<uint32_t>(std::clamp(length, 1.f, 4096.f));
  const uint32_t above = std::bit_ceil(whole), below = std::bit_floor(whole);
  return static_cast<float>(above - whole <= whole - below ? above : below);
}

Vec2 ShareQRCode::Resolution() const {
  // With the flag off the set size is used, otherwise the size on the screen.
  if (!usefixedResolution) return fixedResolution;
  const Area shown = TransformUtility::AreaOnScreen(*QRIamge->node.rect).value_or(Area());
  return {ClosestPowerOfTwo(shown.width), ClosestPowerOfTwo(shown.height)};
}

// It may be told only after the picture has come up.
void ShareQRCode::OnFrame() {
  if (drawn != QRCodeInfo) Draw();
}

void ShareQRCode::Draw() {
  // Noted before the check below, or a text that is not shown would be drawn anew each frame.
  drawn = QRCodeInfo;
  const bool isShown = !QRCodeInfo.empty() && !QRCodeInfo.contains("WillNotShow");
  QRIamge.SetActive(isShown);
  if (!isShown) return;
  const Vec2 size = Resolution();
  ScreenShotTool::GenQRCode(static_cast<int>(size.x), static_cast<int>(size.y), QRCodeInfo, margin,
                            [this](std::shared_ptr<Surface> picture) {
                              // If no picture could be made, the earlier one stays.
                              if (picture) QRIamge = std::move(picture);
                            });
}
